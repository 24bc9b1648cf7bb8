import { Component } from '../scene/Component.ts';
import type { Touch } from '../touch/Touch.ts';

const EVENTS = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];
const keep = (touch: Touch) => touch.stopPropagation();

/** Blocks all touches on its node's area. Draws nothing. */
export class Blocker extends Component {
  static override readonly className: string = 'Blocker';

  override onEnable() {
    for (const event of EVENTS) this.node.on(event, keep, this);
  }

  override onDisable() {
    for (const event of EVENTS) this.node.off(event, keep, this);
  }
}
