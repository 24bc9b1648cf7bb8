/** What the pages of the gallery are made of: the parts of the interface under their names in the art. */

import { Button, Label, type LabelOptions, loader, SceneNode, Sprite } from '../src/engine/index.ts';

const atlases = await Promise.all(
  ['interface', 'ZbImage/zaderuve_common_ui'].map((path) => loader.load('atlas', path)),
);

export const frame = (name: string) =>
  atlases.find(({ frames }) => frames.has(name))?.frames.get(name) ?? null;

export function add(parent: SceneNode, x: number, y: number, width = 0, height = 0) {
  const node = new SceneNode();
  node.setPosition(x, y);
  node.setSize(width, height);
  return parent.addChild(node);
}

/** With a size of its own the picture stretches as its slices say. */
export function picture(parent: SceneNode, name: string, x: number, y: number, width = 0, height = 0) {
  const node = add(parent, x, y, width, height);
  node.addComponent(new Sprite(frame(name), { kind: width ? 'sliced' : 'simple' }));
  return node;
}

export function text(
  parent: SceneNode,
  content: string,
  x: number,
  y: number,
  style: LabelOptions['style'] = 'body',
) {
  return add(parent, x, y).addComponent(new Label(content, { style }));
}

export const caption = (parent: SceneNode, content: string, x: number, y: number) =>
  text(parent, content, x, y, 'minor');

const TONES = { gold: 'buttonGold', sky: 'buttonSky', mint: 'buttonMint', coral: 'buttonCoral' } as const;
const SIZES = { large: [124, 48], medium: [96, 42], small: [72, 34] } as const;

/** A button as everywhere in the game. */
export function button(
  parent: SceneNode,
  content: string,
  x: number,
  y: number,
  options: { tone?: keyof typeof TONES; size?: keyof typeof SIZES; width?: number; click?: () => void } = {},
) {
  const { tone = 'sky', size = 'small', width = 160, click } = options;
  const [height, letters] = SIZES[size];
  const node = picture(parent, `button-${size}-${tone}`, x, y, width, height);
  const made = node.addComponent(new Button());
  made.frames = {
    normal: frame(`button-${size}-${tone}`),
    pressed: frame(`button-${size}-down-${tone}`),
    disabled: frame(`button-${size}-off`),
  };
  made.label = add(node, 0, 4);
  made.label.addComponent(new Label(content, { style: TONES[tone], size: letters }));
  if (click) made.onClick(click);
  return made;
}
