import type { SceneNode } from './SceneNode.ts';
import { timers } from './timers.ts';

/** Something that a node does or shows. */
export class Component {
  /** The name under which the class is found; written down, so that minifying doesn't change it. */
  static readonly className: string = 'Component';

  /** Set before `onLoad`; none for one that was made without a node. */
  node!: SceneNode;
  /** False from the call on that destroys it. */
  isValid = true;

  #enabled = true;
  /** Steps of its life, kept by the scene. */
  readonly life = { loaded: false, shown: false, started: false, frame: 0 };

  get className() {
    return (this.constructor as typeof Component).className;
  }

  get name() {
    return `${this.node?.name ?? ''}<${this.className}>`;
  }

  get enabled() {
    return this.#enabled;
  }

  set enabled(enabled: boolean) {
    if (enabled === this.#enabled) return;
    this.#enabled = enabled;
    this.node?.componentSwitched(this);
  }

  /** In the call that adds it to its node, before anything else: what it shows gives the node its size. */
  onAdded() {}
  /** After `onAdded`, and when `enabled` has changed, whether the node is active or not: it shows its picture or not. */
  onSwitched() {}
  /** The node's size or anchor has changed. */
  onBox() {}
  /** `drawn` of its node, or of one above it, has changed. */
  onDrawn(_drawn: boolean) {}
  /** Once, inside the call that first makes the node active in the running scene. */
  onLoad() {}
  /** After `onLoad`, and each time the node becomes active again. */
  onEnable() {}
  /** Before the first update. */
  start() {}
  /** Once a frame while the node is active; `dt` in seconds. */
  update(_dt: number) {}
  onDisable() {}
  /** Once, at the end of the frame in which it was destroyed. */
  onDestroy() {}

  /**
   * Calls `callback` each time `interval` seconds have passed, `repeat` times after the first (for ever, if not
   * given), the first time after `delay` seconds. Scheduling the same function again replaces the earlier one.
   */
  schedule(
    callback: (passed: number) => void,
    interval = 0,
    repeat = Number.POSITIVE_INFINITY,
    delay = interval,
  ) {
    timers.add({ owner: this, callback, interval, repeat, delay });
  }

  scheduleOnce(callback: (passed: number) => void, delay = 0) {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: (passed: number) => void) {
    timers.remove(this, callback);
  }

  unscheduleAll() {
    timers.removeAll(this);
  }

  getComponent<Kind extends Component>(kind: ComponentClass<Kind> | string) {
    return this.node.getComponent(kind);
  }

  /** Takes the component off its node. */
  destroy() {
    this.node?.removeComponent(this);
  }
}

export type ComponentClass<Kind extends Component = Component> = (abstract new (
  ...values: never[]
) => Kind) & {
  readonly className: string;
};
