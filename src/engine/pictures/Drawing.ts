import { Graphics } from 'pixi.js';
import { Component } from '../scene/Component.ts';
import type { Box, Point } from '../scene/space.ts';

/** Simple shapes in the node's own space, to see what is otherwise invisible. */
export class Drawing extends Component {
  static override readonly className: string = 'Drawing';

  readonly #shapes = new Graphics();

  /** Without `line` there is no outline. */
  circle({ x, y }: Point, radius: number, fill: number, line?: { width: number; color: number }) {
    this.#shapes.circle(x, 0 - y, radius).fill(fill);
    if (line) this.#shapes.stroke(line);
  }

  rectangle(
    { x, y, width, height }: Box,
    fill: number,
    line?: { width: number; color: number },
    /** Of the corners. */
    radius = 0,
  ) {
    this.#shapes.roundRect(x, 0 - y - height, width, height, radius).fill(fill);
    if (line) this.#shapes.stroke(line);
  }

  clear() {
    this.#shapes.clear();
  }

  override onSwitched() {
    if (this.enabled) this.node.addView(this.#shapes);
    else this.node.removeView(this.#shapes);
  }

  override onDestroy() {
    this.#shapes.context.unload();
  }
}
