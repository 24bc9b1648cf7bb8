import { Graphics } from 'pixi.js';
import { Component } from '../scene/Component.ts';
import type { Box, Point } from '../scene/space.ts';

/** Draws simple shapes in the node's coordinates. */
export class Drawing extends Component {
  static override readonly className: string = 'Drawing';

  readonly #shapes = new Graphics();

  circle({ x, y }: Point, radius: number, fill: number, line?: { width: number; color: number }) {
    this.#shapes.circle(x, 0 - y, radius).fill(fill);
    if (line) this.#shapes.stroke(line);
  }

  rectangle(
    { x, y, width, height }: Box,
    fill: number,
    line?: { width: number; color: number },
    /** Radius of the corners. */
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
