import { host } from '../host.ts';
import type { Frame } from '../pictures/Frame.ts';
import { Sprite } from '../pictures/Sprite.ts';
import { Component } from '../scene/Component.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Touch } from '../touch/Touch.ts';
import { topmost } from '../touch/topmost.ts';
import { type Handler, Handlers, type Hearer } from './Handlers.ts';

/** Pictures for the states of a button. States without a picture show `normal`. */
export interface ButtonFrames {
  normal: Frame | null;
  hover?: Frame | null;
  pressed?: Frame | null;
  disabled?: Frame | null;
}

/** Distance by which the label moves down while the button is pressed, in design units. */
const SINK = 6;

/** Longest time between the two taps of a double tap, in seconds. */
export const DOUBLE_TAP_SECONDS = 0.4;
/** Width of a fingertip, in design units. Buttons should be at least this large. */
export const FINGER_WIDTH = 88;

let lastClick: { button: Button; touch: Touch } | undefined;

/**
 * True if this tap was probably meant for a button that has just disappeared from this spot. `shownAt` is the time at
 * which the control under the tap appeared.
 */
export function isAccidentalTap({ x, y, time }: Touch, shownAt = 0) {
  if (!lastClick) return false;
  const { start, node, time: pressed } = lastClick.touch;
  return (
    time < Math.max(pressed, shownAt) + DOUBLE_TAP_SECONDS * 1000 &&
    Math.hypot(x - start.x, y - start.y) < FINGER_WIDTH &&
    topmost(start) !== node
  );
}

/** Calls its handlers when it is tapped. While pressed, it can change its size (`pressScale`) or picture (`frames`). */
export class Button extends Component {
  static override readonly className: string = 'Button';

  pressScale = 1;
  /**
   * True for close and back buttons. These buttons accept quick taps in one spot, so that players can close several
   * panels in a row.
   */
  isCloseButton = false;
  /** True for switches. They ignore the second tap of a double tap, because it would undo the first. */
  isToggle = false;
  /** The button's caption or icon. Moves down while the button is pressed. */
  label: SceneNode | null = null;
  /** Sprite that shows `frames`. By default, the sprite on the button's own node. */
  face: Sprite | null = null;

  #frames: ButtonFrames | null = null;
  #interactable = true;
  #isHovered = false;
  /** True from the start of a touch until its end, even while the finger is outside the button. */
  #isHeld = false;
  #isDown = false;
  #shownAt = 0;
  #size = { x: 1, y: 1 };
  readonly #clicks = new Handlers<Button>();
  readonly #listeners = {
    touchstart: this.#start,
    touchmove: this.#move,
    touchend: this.#end,
    touchcancel: this.#cancel,
    hoverstart: () => this.#hover(true),
    hoverend: () => this.#hover(false),
  };

  /** Adds a click handler: a method of a component, called with the button and `text`. */
  addClick<Method extends string>(target: Hearer<Button, Method>, method: Method, text = '') {
    this.#clicks.addMethod(target, method, text);
  }

  /** Replaces all click handlers with this one. */
  setClick<Method extends string>(target: Hearer<Button, Method>, method: Method, text = '') {
    this.#clicks.clear();
    this.addClick(target, method, text);
  }

  onClick(handler: Handler<Button>) {
    this.#clicks.add(handler);
  }

  click() {
    this.#clicks.call(this);
  }

  get interactable() {
    return this.#interactable;
  }

  /** A disabled button still blocks touches. */
  set interactable(interactable: boolean) {
    this.#interactable = interactable;
    this.#release();
  }

  get frames() {
    return this.#frames;
  }

  set frames(frames: ButtonFrames | null) {
    this.#frames = frames;
    this.#show();
  }

  override onAdded() {
    this.#show();
  }

  override onEnable() {
    for (const [event, listener] of Object.entries(this.#listeners)) this.node.on(event, listener, this);
    this.#shownAt = host.steady();
    this.#show();
  }

  override onDisable() {
    for (const [event, listener] of Object.entries(this.#listeners)) this.node.off(event, listener, this);
    this.#isHovered = false;
    this.#release();
  }

  #start(touch: Touch) {
    touch.stopPropagation();
    if (!this.#interactable || !this.#isIntended(touch)) return;
    this.#isHeld = true;
    this.#press(true);
  }

  #isIntended(touch: Touch) {
    if (lastClick?.button === this)
      return !this.isToggle || touch.time >= lastClick.touch.time + DOUBLE_TAP_SECONDS * 1000;
    return (this.isCloseButton && lastClick?.button.isCloseButton) || !isAccidentalTap(touch, this.#shownAt);
  }

  #move(touch: Touch) {
    touch.stopPropagation();
    if (this.#isHeld) this.#press(touch.isInside);
  }

  #end(touch: Touch) {
    touch.stopPropagation();
    const isClick = this.#isHeld;
    this.#release();
    if (!isClick) return;
    lastClick = { button: this, touch };
    this.click();
  }

  #cancel(touch: Touch) {
    touch.stopPropagation();
    this.#release();
  }

  #hover(isHovered: boolean) {
    this.#isHovered = isHovered;
    this.#show();
  }

  #release() {
    this.#isHeld = false;
    this.#press(false);
    this.#show();
  }

  #press(isDown: boolean) {
    if (isDown === this.#isDown) return;
    this.#isDown = isDown;
    const { node, label, pressScale } = this;
    if (label && this.#frames) label.y += isDown ? -SINK : SINK;
    if (pressScale !== 1) {
      if (isDown) this.#size = { x: node.scaleX, y: node.scaleY };
      const share = isDown ? pressScale : 1;
      node.scaleX = this.#size.x * share;
      node.scaleY = this.#size.y * share;
    }
    this.#show();
  }

  #show() {
    const sprite = this.#frames && (this.face ?? this.node?.getComponent(Sprite));
    if (!sprite || !this.#frames) return;
    const { normal, hover, pressed, disabled } = this.#frames;
    let frame: Frame | null | undefined;
    if (!this.#interactable || !this.enabled) frame = disabled;
    else if (this.#isDown) frame = pressed;
    else if (this.#isHovered) frame = hover;
    sprite.frame = frame ?? normal;
  }
}
