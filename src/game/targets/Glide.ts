import { Component, type SceneNode } from '../../engine/index.ts';

/** As long as a step of the logic takes. */
const SECONDS = 0.05;
/** A step can come a frame late. Whoever stood still for that frame would be seen to stutter. */
const LONGEST = SECONDS + 1 / 55;
/** Where the ground shows the shadow. */
const SHADOW = { x: 75, y: -100 };

/**
 * Carries a target, with its shadow, from each point of its track to the next. It moves sixty of them all the time, so
 * it makes nothing anew.
 */
export class Glide extends Component {
  static override readonly className: string = 'Glide';

  readonly #body: SceneNode;
  readonly #shadow: SceneNode;
  #passed = LONGEST;
  #fromX = 0;
  #fromY = 0;
  #fromAngle = 0;
  #x = 0;
  #y = 0;
  #angle = 0;

  constructor(body: SceneNode, shadow: SceneNode) {
    super();
    this.#body = body;
    this.#shadow = shadow;
  }

  /** At once. */
  place(x: number, y: number, angle: number) {
    this.stop();
    this.#set(x, y, angle);
  }

  /** Replaces the way that is still running. */
  to(x: number, y: number, angle: number) {
    this.#fromX = this.node.x;
    this.#fromY = this.node.y;
    this.#fromAngle = this.#body.angle;
    this.#x = x;
    this.#y = y;
    this.#angle = angle;
    this.#passed = 0;
  }

  stop() {
    this.#passed = LONGEST;
  }

  override update(dt: number) {
    if (this.#passed >= LONGEST) return;
    this.#passed = Math.min(this.#passed + dt, LONGEST);
    const share = this.#passed / SECONDS;
    this.#set(
      this.#fromX + (this.#x - this.#fromX) * share,
      this.#fromY + (this.#y - this.#fromY) * share,
      this.#fromAngle + (this.#angle - this.#fromAngle) * share,
    );
  }

  #set(x: number, y: number, angle: number) {
    this.node.setPosition(x, y);
    this.#body.angle = angle;
    this.#shadow.setPosition(x + SHADOW.x, y + SHADOW.y);
    this.#shadow.angle = angle;
  }
}
