/**
 * Parts of panels. Each function adds a node to `parent` and returns its component. Positions are in design units,
 * relative to the parent's anchor point, and y goes up.
 */

import type { PictureName } from '../../../../art/pictures.ts';
import {
  Drawing,
  Label,
  type LabelOptions,
  RichText,
  SceneNode,
  Sprite,
  type SpriteOptions,
} from '../../../engine/index.ts';
import { KyAtlasCached } from '../../../framework/resources/KyAtlasCached.ts';

/** Name of a picture in any loaded atlas. The type lets code editors suggest the known names. */
export type FrameName = PictureName | (string & {});

export const frame = (name: FrameName) => KyAtlasCached.GetSpriteFrame(name) ?? null;

/** Adds a node without a picture. */
export function group(parent: SceneNode, x = 0, y = 0, width = 0, height = 0, name = ''): SceneNode {
  const node = new SceneNode(name);
  node.setPosition(x, y);
  node.setSize(width, height);
  return parent.addChild(node);
}

export interface PictureOptions extends SpriteOptions {
  /** Size to stretch the picture to. Pictures with a `slice` keep the shape of their corners. */
  width?: number;
  height?: number;
  anchor?: readonly [x: number, y: number];
}

/** Adds a picture. Without a name, the node stays empty until `frame` is set. */
export function picture(
  parent: SceneNode,
  name: FrameName | null,
  x = 0,
  y = 0,
  { width = 0, height = 0, anchor = [0.5, 0.5], ...options }: PictureOptions = {},
): Sprite {
  const shown = name === null ? null : frame(name);
  const kind = shown?.slice && (width || height) ? 'sliced' : 'simple';
  const node = group(parent, x, y, width || shown?.width, height || shown?.height, name ?? 'picture');
  node.setAnchor(...anchor);
  return node.addComponent(new Sprite(shown, { kind, ...options }));
}

const CREASE = 0xe9d3a8;

/** Adds a thin horizontal line across a page. */
export function divider(parent: SceneNode, y: number, width: number): SceneNode {
  const node = group(parent, 0, y, width, 2, 'divider');
  node.addComponent(new Drawing()).rectangle(node.box, CREASE);
  return node;
}

type StyleName = Extract<LabelOptions['style'], string>;

export interface TextOptions extends LabelOptions {
  /** Anchor point of the text. By default, `align` determines it. */
  anchor?: readonly [x: number, y: number];
}

const sides = { left: 0, center: 0.5, right: 1 };

function addText<Kind extends Label>(
  Kind: new (text: string | number, options: LabelOptions) => Kind,
  parent: SceneNode,
  content: string | number,
  x: number,
  y: number,
  look: StyleName | TextOptions,
): Kind {
  const { anchor, ...options } = typeof look === 'string' ? { style: look, anchor: undefined } : look;
  const node = group(parent, x, y, 0, 0, 'text');
  node.setAnchor(...(anchor ?? [sides[(options as LabelOptions).align ?? 'center'], 0.5]));
  return node.addComponent(new Kind(content, options));
}

/** Adds a text. `look` is the name of a text style or a set of options. */
export const text = (
  parent: SceneNode,
  content: string | number,
  x = 0,
  y = 0,
  look: StyleName | TextOptions = 'body',
) => addText(Label, parent, content, x, y, look);

export const richText = (
  parent: SceneNode,
  markup: string | number,
  x = 0,
  y = 0,
  look: StyleName | TextOptions = 'body',
) => addText(RichText, parent, markup, x, y, look);

/** Shrinks a text whenever it is wider than `width`. */
export function shrinking<Kind extends Label>(label: Kind, width: number): Kind {
  const { node } = label;
  const fit = () => {
    node.scale = Math.min(width / node.width, 1);
  };
  node.on('box', fit);
  fit();
  return label;
}
