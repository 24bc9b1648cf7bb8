import { Component, type SceneNode } from '../../engine/index.ts';

const SHADOW_OFFSET = { x: 75, y: -100 };

/**
 * Moves a target and its shadow smoothly from one point of its track to the next. `update` allocates no memory, because
 * about sixty targets fly at the same time.
 */
export class Glide extends Component {
  static override readonly className: string = 'Glide';

  static late = 0;

  readonly #body: SceneNode;
  readonly #shadow: SceneNode;
  /** Seconds since the movement should have begun. The game can start it slightly too late. */
  #elapsed = 0;
  /** Seconds that the movement takes, or 0 if the target stands still. */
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

  /** Moves the target to a point at once. */
  place(x: number, y: number, angle: number) {
    this.to(x, y, angle, 0);
    this.#set(1);
  }

  /** Starts to move the target to a point, in `duration` seconds. */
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
