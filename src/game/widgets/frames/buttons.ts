import { Button, type Component, type SceneNode } from '../../../engine/index.ts';
import { type FrameName, frame, group, picture, richText } from './parts.ts';
import { TextButton } from './TextButton.ts';

/** Gold is for the one thing that a player is meant to do. */
export type Tone = 'gold' | 'sky' | 'mint' | 'coral';

const captions = { gold: 'buttonGold', sky: 'buttonSky', mint: 'buttonMint', coral: 'buttonCoral' } as const;
/** Large is for the start button alone, medium for the main one of a window, small for rows and boxes. */
const sizes = {
  large: { height: 124, letters: 72 },
  medium: { height: 96, letters: 42 },
  small: { height: 72, letters: 34 },
} as const;

/** Narrower, a button looks like a key. */
const SLIMMEST = 1.6;
/** Left and right of the caption, as a share of the height. */
const MARGIN = 0.45;
/** A finger is this wide. */
const FINGER = 88;
/** The lip at the lower edge moves the middle of the face up, as a share of the height. */
const LIFT = 0.045;

/** A component, the name of its method, and the text that the method gets after the button. */
export type Click<Method extends string> = readonly [
  target: Component & Record<Method, (sender: Button, text: string) => unknown>,
  method: Method,
  text?: string,
];

export interface ButtonOptions<Method extends string> {
  /** By default as wide as the caption needs. */
  width?: number;
  click?: Click<Method>;
}

function bind<Method extends string>(button: Button, click?: Click<Method>) {
  if (click) button.addClick(...click);
}

/** Lays the picture over a touch area that no finger misses. */
function touchable(parent: SceneNode, face: FrameName, x: number, y: number, width: number, height: number) {
  const node = group(parent, x, y, Math.max(width, FINGER), Math.max(height, FINGER), 'button');
  return { node, face: picture(node, face, 0, 0, { width, height }) };
}

/** `look` is the name of the family, as in "round" for "round-gold" and "round-down-gold". */
const looksOf = (look: string, tone: Tone) => ({
  normal: frame(`${look}-${tone}`),
  pressed: frame(`${look}-down-${tone}`),
  disabled: frame(`${look}-off`),
});

/** The caption is markup. */
export function button<Method extends string = never>(
  parent: SceneNode,
  tone: Tone,
  size: keyof typeof sizes,
  caption: string,
  x = 0,
  y = 0,
  { width, click }: ButtonOptions<Method> = {},
): TextButton {
  const { height, letters } = sizes[size];
  const look = `button-${size}`;
  const { node, face } = touchable(parent, `${look}-${tone}`, x, y, width ?? SLIMMEST * height, height);
  const style = size === 'large' ? 'start' : captions[tone];
  const label = richText(node, caption, 0, LIFT * height, { style, size: letters });
  if (!width) {
    face.node.width = Math.max(face.node.width, label.node.width + 2 * MARGIN * height);
    node.width = Math.max(face.node.width, FINGER);
  }
  const made = new TextButton(label, face);
  made.frames = looksOf(look, tone);
  node.addComponent(made);
  bind(made, click);
  return made;
}

/** A round button with an icon, by default 88 wide. */
export function iconButton<Method extends string = never>(
  parent: SceneNode,
  tone: Tone,
  icon: FrameName,
  x = 0,
  y = 0,
  { width = 88, click }: ButtonOptions<Method> = {},
): Button {
  const { node, face } = touchable(parent, `round-${tone}`, x, y, width, width);
  const made = new Button();
  made.label = picture(node, icon, 0, LIFT * width, { width: width * 0.62, height: width * 0.62 }).node;
  made.face = face;
  made.frames = looksOf('round', tone);
  node.addComponent(made);
  bind(made, click);
  return made;
}

/** Any picture as a button, which gets a little smaller under the finger. */
export function pictureButton<Method extends string = never>(
  parent: SceneNode,
  name: FrameName,
  x = 0,
  y = 0,
  { click }: Pick<ButtonOptions<Method>, 'click'> = {},
): Button {
  const made = picture(parent, name, x, y).node.addComponent(new Button());
  made.pressScale = 0.94;
  bind(made, click);
  return made;
}
