import type { SceneNode } from './SceneNode.ts';
import { timers } from './timers.ts';

/** Base class for everything that a node does or shows. */
export class Component {
  /** Name by which `getComponent` finds the component. The class's own name changes when the code is minified. */
  static readonly className: string = 'Component';

  /** Set when the component is added to a node. Undefined for components that are used without a node. */
  node!: SceneNode;
  /** False as soon as the component is destroyed. */
  isValid = true;

  #enabled = true;
  /** State of the component's life cycle, managed by `life.ts`. */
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

  /** Called first, when the component is added to its node. Pictures and texts set the node's size here. */
  onAdded() {}
  /** Called after `onAdded` and when `enabled` changes, even if the node is inactive. */
  onSwitched() {}
  /** Called when the node's size or anchor has changed. */
  onBox() {}
  /** Called when the property `drawn` of the node or of one of its ancestors has changed. */
  onDrawn(_drawn: boolean) {}
  /** Called once, when the node becomes active in the running scene for the first time. */
  onLoad() {}
  /** Called after `onLoad`, and each time the component becomes active again. */
  onEnable() {}
  /** Called once, before the first `update`. */
  start() {}
  /** Called once per frame while the component is active. `dt` is in seconds. */
  update(_dt: number) {}
  onDisable() {}
  /** Called once, at the end of the frame in which the component was destroyed. */
  onDestroy() {}

  /** Calls `callback` every `interval` seconds. Scheduling the same function again replaces its timer. */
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

  destroy() {
    this.node?.removeComponent(this);
  }
}

export type ComponentClass<Kind extends Component = Component> = (abstract new (
  ...values: never[]
) => Kind) & {
  readonly className: string;
};
