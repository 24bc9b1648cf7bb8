import { host } from '../host.ts';
import type { Frame } from '../pictures/Frame.ts';
import { Sprite } from '../pictures/Sprite.ts';
import { Component } from '../scene/Component.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Touch } from '../touch/Touch.ts';
import { topmost } from '../touch/topmost.ts';
import { type Handler, Handlers, type Hearer } from './Handlers.ts';

/** Without one of its own, a state shows `normal`. */
export interface ButtonFrames {
  normal: Frame | null;
  /** Under a mouse that isn't pressed. */
  hover?: Frame | null;
  pressed?: Frame | null;
  disabled?: Frame | null;
}

/** How far the label goes down with the face of a pressed button. */
const SINK = 6;

/** Seconds in which the second half of a double tap comes. Who taps on in one spot, twice a second, means each. */
export const DOUBLE_TAP_SECONDS = 0.4;
/** A finger is this wide. */
export const FINGER_WIDTH = 88;

/** What the player has pressed last, and how. */
let lastClick: { button: Button; touch: Touch } | undefined;

/**
 * Where the player has just pressed a button which is gone or covered by now. He can't mean what he touches there before
 * he has seen it.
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

/**
 * Calls its handlers when a touch that began on it ends on it. A press is shown by nothing, by `pressScale`, or
 * by `frames`.
 */
export class Button extends Component {
  static override readonly className: string = 'Button';

  /** Size while pressed, as a share. */
  pressScale = 1;
  /** Closes something: who closes one thing after the other taps fast, and in one spot. */
  isCloseButton = false;
  /** What one tap opens or switches on, the next one undoes: the second half of a double tap shall not. */
  isToggle = false;
  /** Lies on the button's face and moves with it. */
  label: SceneNode | null = null;
  /** Shows the frames in place of the node's own sprite, so that the touch area can be larger than the picture. */
  face: Sprite | null = null;

  #frames: ButtonFrames | null = null;
  #interactable = true;
  #isHovered = false;
  /** Between the start of a touch and its end. */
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

  /** Adds a method of a component to those that a click calls, with the button and `text`. */
  addClick<Method extends string>(target: Hearer<Button, Method>, method: Method, text = '') {
    this.#clicks.addMethod(target, method, text);
  }

  /** The same in place of all that were there. */
  setClick<Method extends string>(target: Hearer<Button, Method>, method: Method, text = '') {
    this.#clicks.clear();
    this.addClick(target, method, text);
  }

  onClick(handler: Handler<Button>) {
    this.#clicks.add(handler);
  }

  /** What a tap does. */
  click() {
    this.#clicks.call(this);
  }

  get interactable() {
    return this.#interactable;
  }

  /** One that isn't still takes touches, so that nothing under it is pressed by mistake. */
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
