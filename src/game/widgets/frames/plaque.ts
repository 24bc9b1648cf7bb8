import type { RichText, SceneNode } from '../../../engine/index.ts';
import { picture, richText, shrinking } from './parts.ts';

const HEIGHT = 84;
/** Space left and right of the title, in total. */
const MARGIN = 122;
const WING = { width: 108, height: 71 };

/**
 * Adds a title on a coral plaque. The title shrinks if the plaque would be wider than `widest`. Set `wings` for windows
 * with rewards.
 */
export function plaque(
  parent: SceneNode,
  title: string,
  { widest = 540, wings: hasWings = false }: { widest?: number; wings?: boolean } = {},
): RichText {
  const wings = (hasWings ? ['wing-left', 'wing-right'] : []).map(
    (name) => picture(parent, name, 0, 16, WING).node,
  );
  const ground = picture(parent, 'title', 0, 0, { width: widest, height: HEIGHT }).node;
  const label = shrinking(richText(parent, title, 0, 4, 'title'), widest - MARGIN);
  const fit = () => {
    ground.width = label.node.width * label.node.scale + MARGIN;
    for (const [i, wing] of wings.entries()) wing.x = (i - 0.5) * (ground.width + 60);
  };
  label.node.on('box', fit);
  fit();
  return label;
}
