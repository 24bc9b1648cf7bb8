import { Graphics } from 'pixi.js';
import { Component } from '../scene/Component.ts';
import { contains, type Point } from '../scene/space.ts';

/**
 * Shows its node and all descendants only inside the node's rectangle. If `round` is true, uses an ellipse instead. If
 * `inverted` is true, hides the inside.
 */
export class Mask extends Component {
  static override readonly className: string = 'Mask';

  readonly #shape = new Graphics();

  constructor(
    readonly inverted = false,
    readonly round = false,
  ) {
    super();
    // drawn with a size of 100 and then scaled to the node, because a very small circle would have visible corners
    if (round) this.#shape.circle(50, 50, 50);
    else this.#shape.rect(0, 0, 100, 100);
    this.#shape.fill(0xffffff);
  }

  override onAdded() {
    this.onBox();
  }

  override onBox() {
    const { x, y, width, height } = this.node.box;
    this.#shape.position.set(x, 0 - y - height);
    this.#shape.scale.set(width / 100, height / 100);
  }

  override onEnable() {
    const { node, inverted } = this;
    node.addView(this.#shape);
    node.container.setMask({ mask: this.#shape, inverse: inverted });
    node.cutsOff = (point) => this.#covers(point) === inverted;
  }

  #covers(point: Point) {
    const { box } = this.node;
    if (!this.round) return contains(box, point);
    const [x, y] = [(point.x - box.x) / box.width - 0.5, (point.y - box.y) / box.height - 0.5];
    return Math.hypot(x, y) <= 0.5;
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
