/** Short functions to build the pages of the gallery from the game's own parts. */

import { type LabelOptions, loader, type SceneNode } from '../src/engine/index.ts';
import { KyAtlasCached } from '../src/framework/resources/KyAtlasCached.ts';
import * as parts from '../src/game/widgets/frames/index.ts';

const atlases = ['interface', 'surfaces', 'ZbImage/zaderuve_common_ui'].map((path) =>
  loader.load('atlas', path),
);
for (const { frames } of await Promise.all(atlases)) {
  for (const [name, frame] of frames) KyAtlasCached.mapSpriteFrames.set(name, frame);
}

export { frame, group as add } from '../src/game/widgets/frames/index.ts';

/** Adds a picture. With a width and a height, the picture is stretched to that size, except for its borders. */
export const picture = (parent: SceneNode, name: string, x: number, y: number, width = 0, height = 0) =>
  parts.picture(parent, name, x, y, { width, height }).node;

type Style = Extract<LabelOptions['style'], string>;

export const text = (parent: SceneNode, content: string, x: number, y: number, style: Style = 'body') =>
  parts.text(parent, content, x, y, style);

export const caption = (parent: SceneNode, content: string, x: number, y: number) =>
  text(parent, content, x, y, 'minor');

interface ButtonOptions {
  tone?: parts.Tone;
  size?: 'large' | 'medium' | 'small';
  width?: number;
  click?: () => void;
}

export function button(
  parent: SceneNode,
  content: string,
  x: number,
  y: number,
  { tone = 'sky', size = 'small', width = 160, click }: ButtonOptions = {},
) {
  const made = parts.button(parent, tone, size, content, x, y, { width });
  if (click) made.onClick(click);
  return made;
}
