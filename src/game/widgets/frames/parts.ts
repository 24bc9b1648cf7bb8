/**
 * What panels are made of. Each call makes one thing, adds it to its parent at a place in design units (y up, from
 * the parent's anchor point), and gives its component back.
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

/** A frame of any loaded atlas; the editor offers those that the art has under their own names. */
export type FrameName = PictureName | (string & {});

export const frame = (name: FrameName) => KyAtlasCached.GetSpriteFrame(name) ?? null;

/** A node that shows nothing itself. */
export function group(parent: SceneNode, x = 0, y = 0, width = 0, height = 0, name = ''): SceneNode {
  const node = new SceneNode(name);
  node.setPosition(x, y);
  node.setSize(width, height);
  return parent.addChild(node);
}

export interface PictureOptions extends SpriteOptions {
  /** Given a size, a part of the interface stretches as it is meant to, and any other picture as a whole. */
  width?: number;
  height?: number;
  anchor?: readonly [x: number, y: number];
}

/** Without a name it waits for the frame that code gives it. */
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

/** A thin line across a page, between things that don't belong together. */
export function divider(parent: SceneNode, y: number, width: number): SceneNode {
  const node = group(parent, 0, y, width, 2, 'divider');
  node.addComponent(new Drawing()).rectangle(node.box, CREASE);
  return node;
}

type StyleName = Extract<LabelOptions['style'], string>;

export interface TextOptions extends LabelOptions {
  /** By default the text begins, ends or has its middle at its place, as `align` says. */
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

/** In a style of the art, or with options of its own. */
export const text = (
  parent: SceneNode,
  content: string | number,
  x = 0,
  y = 0,
  look: StyleName | TextOptions = 'body',
) => addText(Label, parent, content, x, y, look);

/** The same for a text that is markup. */
export const richText = (
  parent: SceneNode,
  markup: string | number,
  x = 0,
  y = 0,
  look: StyleName | TextOptions = 'body',
) => addText(RichText, parent, markup, x, y, look);

/** A text that gets smaller when it needs more than `width`, now and whenever it changes. */
export function shrinking<Kind extends Label>(label: Kind, width: number): Kind {
  const { node } = label;
  const fit = () => {
    node.scale = Math.min(width / node.width, 1);
  };
  node.on('box', fit);
  fit();
  return label;
}
