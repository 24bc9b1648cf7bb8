import {
  Button,
  type Component,
  FINGER_WIDTH,
  fadeTo,
  forever,
  type SceneNode,
  type Sprite,
  scaleTo,
  sequence,
} from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';
import { type FrameName, frame, group, picture, richText, text } from './parts.ts';
import { TextButton } from './TextButton.ts';

/** Colors of buttons. Gold is for the main button of a screen. */
export type Tone = 'gold' | 'sky' | 'mint' | 'coral';

const captions = { gold: 'buttonGold', sky: 'buttonSky', mint: 'buttonMint', coral: 'buttonCoral' } as const;
/** Large is only for the start button, medium for the main button of a window, small for rows and message boxes. */
const sizes = {
  large: { height: 124, letters: 72 },
  medium: { height: 96, letters: 42 },
  small: { height: 72, letters: 34 },
} as const;

/** Minimum width of a button, as a multiple of its height. */
const SLIMMEST = 1.6;
/** Space on each side of the caption, as a share of the height. */
const MARGIN = 0.45;
/** Captions are moved up by this share of the button's height, because buttons have a thick lower edge. */
const LIFT = 0.045;

/** What a tap calls: a component, the name of its method, and a text to pass. */
export type Click<Method extends string> = readonly [
  target: Component & Record<Method, (sender: Button, text: string) => unknown>,
  method: Method,
  text?: string,
];

export interface ButtonOptions<Method extends string> {
  /** By default, the button is as wide as its caption needs. */
  width?: number;
  click?: Click<Method>;
}

function bind<Method extends string>(button: Button, click?: Click<Method>) {
  if (click) button.addClick(...click);
}

/** Makes a button's node, which is large enough for a finger even if the picture is small. */
function touchable(parent: SceneNode, face: FrameName, x: number, y: number, width: number, height: number) {
  const node = group(parent, x, y, Math.max(width, FINGER_WIDTH), Math.max(height, FINGER_WIDTH), 'button');
  return { node, face: picture(node, face, 0, 0, { width, height }) };
}

/** Pictures for the states of a button. Their names begin with `look`, for example "round". */
const looksOf = (look: string, tone: Tone) => ({
  normal: frame(`${look}-${tone}`),
  pressed: frame(`${look}-down-${tone}`),
  disabled: frame(`${look}-off`),
});

/** Makes a button with a caption, which can contain markup. */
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
    node.width = Math.max(face.node.width, FINGER_WIDTH);
  }
  const made = new TextButton(label, face);
  made.frames = looksOf(look, tone);
  node.addComponent(made);
  bind(made, click);
  return made;
}

const START = { width: 416, height: 124 };
const WING = { width: 172, height: 112 };

/** Makes the large button with wings that starts the game. */
export function startButton<Method extends string = never>(
  parent: SceneNode,
  y: number,
  click: Click<Method>,
): TextButton {
  const side = START.width / 2 + WING.width / 2 - 44;
  picture(parent, 'wing-left', 0 - side, y, WING);
  picture(parent, 'wing-right', side, y, WING);
  return button(parent, 'gold', 'large', '开始游戏', 0, y, { width: START.width, click });
}

/** A slowly pulsing group with a halo, for the main button of a screen. */
export function glowing(parent: SceneNode, color: number): SceneNode {
  const node = group(parent);
  const glow = picture(node, 'halo', 0, 0, { width: 720, height: 300 }).node;
  glow.color = color;
  if (KyAppDefine.bEffectOpen) {
    node.runAction(forever(sequence(scaleTo(0.9, 1.035), scaleTo(0.9, 1))));
    glow.runAction(forever(sequence(fadeTo(0.9, 120), fadeTo(0.9, 255))));
  }
  return node;
}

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
  made.isCloseButton = icon === 'icon-close' || icon === 'icon-left';
  node.addComponent(made);
  bind(made, click);
  return made;
}

/**
 * Turns any picture into a button, which shrinks a little while it is pressed. With `size`, the picture is stretched,
 * and the touch area is large enough for a finger.
 */
export function pictureButton<Method extends string = never>(
  parent: SceneNode,
  name: FrameName,
  x = 0,
  y = 0,
  {
    size,
    click,
  }: { size?: readonly [width: number, height: number] } & Pick<ButtonOptions<Method>, 'click'> = {},
): Button {
  const { node } = size ? touchable(parent, name, x, y, ...size) : picture(parent, name, x, y);
  const made = node.addComponent(new Button());
  made.pressScale = 0.94;
  bind(made, click);
  return made;
}

/** Distance of the red dot from the icon's middle, to the right and up, as a share of the icon's size. */
const POINT_PLACE = 0.4;
/** Distance from the lower edge of an icon to the middle of its caption. */
const CAPTION_GAP = 16;

export interface MenuButton {
  node: SceneNode;
  button: Button;
  icon: Sprite;
  /** Red dot that tells players to open the button's panel. Hidden at first. */
  redPoint: SceneNode;
}

/** Makes a button from an icon with a caption below it, as in the menus of the hall. */
export function menuButton<Method extends string = never>(
  parent: SceneNode,
  name: FrameName | null,
  caption: string,
  x = 0,
  y = 0,
  { size = 74, click }: { size?: number } & Pick<ButtonOptions<Method>, 'click'> = {},
): MenuButton {
  const node = group(parent, x, y, Math.max(size + 20, FINGER_WIDTH), size + 34, caption);
  const icon = picture(node, name, 0, 14, { width: size, height: size });
  text(node, caption, 0, 14 - size / 2 - CAPTION_GAP, { style: 'caption', size: 23 });
  const place = POINT_PLACE * size;
  const redPoint = picture(node, 'dot', place, 14 + place).node;
  redPoint.active = false;
  const button = node.addComponent(new Button());
  button.pressScale = 0.92;
  bind(button, click);
  return { node, button, icon, redPoint };
}

const DISC = 116;

/**
 * Position of a round button in a room. These buttons form a column above the switch for automatic fire. Place 0 is the
 * lowest.
 */
export const discAt = (place: number): [x: number, y: number] => [73, 268 + 150 * place];

/** Makes a round button for a room: an icon on a dark disc, with a caption below it. */
export function discButton<Method extends string = never>(
  parent: SceneNode,
  kind: 'rage' | 'storm' | 'missile' | 'draw',
  icon: FrameName,
  caption: string,
  x = 0,
  y = 0,
  { click }: Pick<ButtonOptions<Method>, 'click'> = {},
): { button: Button; icon: Sprite } {
  const button = pictureButton(parent, `skill-${kind}`, x, y, { click });
  text(button.node, caption, 0, 0 - DISC / 2 - CAPTION_GAP, { style: 'caption', size: 24 });
  return { button, icon: picture(button.node, icon, 0, 0, { width: 72, height: 72 }) };
}
