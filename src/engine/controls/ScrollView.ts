import { cubicOut } from '../actions/easings.ts';
import { Component } from '../scene/Component.ts';
import { SceneNode } from '../scene/SceneNode.ts';
import type { Touch } from '../touch/Touch.ts';
import { Mask } from './Mask.ts';
import { clamp, drift, pulledFor, stretched } from './scrolling.ts';

/** Maximum movement of a tap, in design units. A touch that moves further scrolls the list. */
const DRAG_DISTANCE = 10;
/** The speed of a swipe is measured over this time, just before the finger lifts. */
const RECENT_MILLISECONDS = 80;
/** Cells can be tapped while the list is slower than this, in design units per second. Otherwise, taps only stop it. */
const FAST_SPEED = 300;

/**
 * Scrolls its `content` up and down inside `view`. `offset` is 0 at the top and grows towards the end. The node emits
 * 'scroll' when `offset` changes.
 */
export class ScrollView extends Component {
  static override readonly className: string = 'ScrollView';

  /** The visible area. Content outside it is cut off. */
  view!: SceneNode;
  /** The node that is scrolled. Its anchor is at its top edge. */
  content!: SceneNode;

  #touch: Touch | null = null;
  /** The offset that a finger asks for, or null while no finger drags the list. */
  #pulled: number | null = null;
  /** The finger's last positions, in the coordinates of `view`. */
  #recentPoints: { y: number; time: number }[] = [];
  #speed = 0;
  #scrollAnimation: { from: number; to: number; seconds: number; passed: number } | null = null;
  readonly #listeners = {
    'capture-touchstart': this.#start,
    'capture-touchmove': this.#move,
    'capture-touchend': this.#end,
    'capture-touchcancel': this.#end,
    touchstart: this.#stopPropagation,
    touchmove: this.#stopPropagation,
    touchend: this.#stopPropagation,
    touchcancel: this.#stopPropagation,
    wheel: this.#wheel,
  };

  /** Creates a node with a component of this class, and the nodes "view" and "content" inside it. */
  static build<Kind extends ScrollView>(this: new () => Kind, width: number, height: number): Kind {
    const scroll = new this();
    const node = new SceneNode('scroll');
    const view = new SceneNode('view');
    const content = new SceneNode('content');
    for (const each of [node, view, content]) each.setSize(width, height);
    content.setAnchor(0.5, 1);
    content.y = height / 2;
    content.isLayer = true;
    view.addComponent(new Mask());
    view.addChild(content);
    node.addChild(view);
    scroll.view = view;
    scroll.content = content;
    return node.addComponent(scroll);
  }

  /** How far the content's top edge is above the view's top edge. */
  get offset() {
    return this.#topOf(this.content) + this.content.y - this.#topOf(this.view);
  }

  get end() {
    return Math.max(this.content.height - this.view.height, 0);
  }

  #topOf({ box }: SceneNode) {
    return box.y + box.height;
  }

  stop() {
    this.#speed = 0;
    this.#scrollAnimation = null;
  }

  scrollTo(offset: number, seconds = 0) {
    this.stop();
    const to = clamp(offset, this.end);
    // a finger that is dragging the list continues from the new offset
    if (this.#pulled !== null) this.#pulled = to;
    if (seconds > 0) this.#scrollAnimation = { from: this.offset, to, seconds, passed: 0 };
    else this.#moveTo(to);
  }

  scrollToTop(seconds = 0) {
    this.scrollTo(0, seconds);
  }

  scrollToEnd(seconds = 0) {
    this.scrollTo(this.end, seconds);
  }

  override onEnable() {
    for (const [event, listener] of Object.entries(this.#listeners)) this.node.on(event, listener, this);
  }

  override onDisable() {
    for (const [event, listener] of Object.entries(this.#listeners)) this.node.off(event, listener, this);
    this.#forgetTouch();
    this.stop();
  }

  override update(dt: number) {
    // the touch can end without an event if the touched node was destroyed
    if (this.#touch?.over) this.#forgetTouch();
    if (this.#touch) return;
    if (this.#scrollAnimation) {
      const { from, to, seconds } = this.#scrollAnimation;
      this.#scrollAnimation.passed += dt;
      const share = Math.min(this.#scrollAnimation.passed / seconds, 1);
      if (share === 1) this.#scrollAnimation = null;
      this.#moveTo(from + (to - from) * cubicOut(share));
      return;
    }
    const { offset } = this;
    if (this.#speed === 0 && offset === clamp(offset, this.end)) return;
    const next = drift({ offset, speed: this.#speed }, this.end, this.view.height, dt);
    this.#speed = next.speed;
    this.#moveTo(next.offset);
  }

  #moveTo(offset: number) {
    const way = offset - this.offset;
    if (way === 0) return;
    this.content.y += way;
    this.node.emit('scroll');
  }

  #start(touch: Touch) {
    const wasFast = Math.abs(this.#speed) > FAST_SPEED;
    this.stop();
    this.#touch = touch;
    this.#recentPoints = [];
    if (wasFast) this.#drag(touch);
  }

  #move(touch: Touch) {
    this.#touch = touch;
    if (this.#pulled === null) {
      if (Math.abs(touch.y - touch.start.y) > DRAG_DISTANCE && this === innermost(touch.node))
        this.#drag(touch);
      return;
    }
    const y = this.view.toLocal(touch).y;
    this.#pulled += y - (this.#recentPoints.at(-1)?.y ?? y);
    this.#follow(touch);
    const { end, view } = this;
    const edge = clamp(this.#pulled, end);
    this.#moveTo(edge + stretched(this.#pulled - edge, view.height));
  }

  /** Starts to drag the list. The touched node receives 'touchcancel'. */
  #drag(touch: Touch) {
    const { offset, end, view } = this;
    const edge = clamp(offset, end);
    this.#pulled = edge + pulledFor(offset - edge, view.height);
    this.#follow(touch);
    touch.takeOver(this.node);
  }

  #follow(touch: Touch) {
    const { y } = this.view.toLocal(touch);
    const { time } = touch;
    // keeps the last point even if it is old, because slow devices report few moves
    const recent = this.#recentPoints.filter(
      (point, i, { length }) => i === length - 1 || time - point.time < RECENT_MILLISECONDS,
    );
    this.#recentPoints = [...recent, { y, time }];
  }

  #end({ time }: Touch) {
    const [first] = this.#recentPoints;
    const last = this.#recentPoints.at(-1);
    // if the finger rests before it lifts, the list stays where it is
    const isFlung = first && last && last.time > first.time && time - last.time < RECENT_MILLISECONDS;
    this.#speed = isFlung ? ((last.y - first.y) / (time - first.time)) * 1000 : 0;
    this.#forgetTouch();
  }

  #forgetTouch() {
    this.#touch = null;
    this.#pulled = null;
    this.#recentPoints = [];
  }

  /** While a touch drags the list, the list's ancestors don't receive it. */
  #stopPropagation(touch: Touch) {
    if (touch.node === this.node) touch.stopPropagation();
  }

  /** Scrolls the list with the mouse wheel. */
  #wheel(turn: { distance: number }) {
    const from = this.#scrollAnimation?.to ?? this.offset;
    const to = clamp(from + turn.distance, this.end);
    if (Math.abs(to - from) < 1) return;
    turn.distance = 0;
    this.scrollTo(to, 0.2);
  }
}

/** Returns the innermost scroll view around a node. Ignores scroll views whose content is too short to scroll. */
function innermost(from: SceneNode) {
  for (let node: SceneNode | null = from; node; node = node.parent) {
    const scroll = node.getComponent(ScrollView);
    if (scroll && scroll.end > 0) return scroll;
  }
  return null;
}
