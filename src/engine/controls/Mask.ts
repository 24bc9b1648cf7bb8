import { Graphics } from 'pixi.js';
import { Component } from '../scene/Component.ts';
import { contains } from '../scene/space.ts';

/**
 * Shows what is on and under its node only inside the node's rectangle or, inverted, only outside of it. What it
 * cuts off can't be touched either.
 */
export class Mask extends Component {
  static override readonly className: string = 'Mask';

  readonly #shape = new Graphics().rect(0, 0, 1, 1).fill(0xffffff);

  constructor(readonly inverted = false) {
    super();
  }

  override onAdded() {
    this.onBox();
  }

  override onBox() {
    const { x, y, width, height } = this.node.box;
    this.#shape.position.set(x, 0 - y - height);
    this.#shape.scale.set(width, height);
  }

  override onEnable() {
    const { node, inverted } = this;
    node.addView(this.#shape);
    node.container.setMask({ mask: this.#shape, inverse: inverted });
    node.cutsOff = (point) => contains(node.box, point) === inverted;
  }

  override onDisable() {
    const { node } = this;
    node.container.mask = null;
    node.removeView(this.#shape);
    node.cutsOff = null;
  }

  override onDestroy() {
    this.#shape.context.unload();
  }
}
