import { Component, type SceneNode } from '../../engine/index.ts';

/** Where the ground shows the shadow. */
const SHADOW_OFFSET = { x: 75, y: -100 };

/**
 * Carries a target, with its shadow, from each point of its track to the next. It moves sixty of them all the time, so
 * it makes nothing anew.
 *
 * Frames come when they like, and a step is made in the first one after it was due. So the way begins at that time and
 * not with the frame: otherwise each target would be seen to stutter.
 */
export class Glide extends Component {
  static override readonly className: string = 'Glide';

  /** Seconds from when the step that is being made was due to the beginning of the frame. As a rule it is negative. */
  static late = 0;

  readonly #body: SceneNode;
  readonly #shadow: SceneNode;
  /** Seconds since the step was due, and those that it lasts. */
  #elapsed = 0;
  #duration = 0;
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
    this.to(x, y, angle, 0);
    this.#set(1);
  }

  /** From the last point, wherever it is on the way there. */
  to(x: number, y: number, angle: number, duration: number) {
    this.#fromX = this.#x;
    this.#fromY = this.#y;
    this.#fromAngle = this.#angle;
    this.#x = x;
    this.#y = y;
    this.#angle = angle;
    this.#elapsed = Glide.late;
    this.#duration = duration;
  }

  stop() {
    this.#duration = 0;
  }

  override update(dt: number) {
    if (this.#duration === 0) return;
    this.#elapsed += dt;
    const share = Math.min(Math.max(this.#elapsed / this.#duration, 0), 1);
    if (share === 1) this.stop();
    this.#set(share);
  }

  #set(share: number) {
    const x = this.#fromX + (this.#x - this.#fromX) * share;
    const y = this.#fromY + (this.#y - this.#fromY) * share;
    const angle = this.#fromAngle + (this.#angle - this.#fromAngle) * share;
    this.node.setPosition(x, y);
    this.#body.angle = angle;
    this.#shadow.setPosition(x + SHADOW_OFFSET.x, y + SHADOW_OFFSET.y);
    this.#shadow.angle = angle;
  }
}
