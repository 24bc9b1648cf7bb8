import { type Clip, Component, easeOut, host, Sprite } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

/** On the way out it turns dim, and then it goes. */
const DIM_OPACITY = 150;
const FADE_SECONDS = 0.2;
/** How much faster than its clip it turns. */
const CLIP_SPEED = 2;

export interface BurstCoin {
  /** Degrees by which its picture is turned. */
  angle: number;
  delay: number;
  /** How far it flies. */
  x: number;
  y: number;
  /** The longer it flies, the larger it is. */
  seconds: number;
}

/** One coin of a burst. A burst has fifty, so the burst moves them, and each only knows where it is at a time. */
export class FishDeadBoomNodeLogic extends Component {
  static override readonly className: string = 'FishDeadBoomNodeLogic';

  readonly #sprite = new Sprite(KyAtlasCached.GetSpriteFrame('fishing_drop_icon_1_0'));
  /** They don't all turn alike. */
  readonly #phase = host.random();
  readonly #flight: number;

  constructor(readonly coin: BurstCoin) {
    super();
    this.#flight = coin.seconds + 0.3;
  }

  get duration() {
    return this.coin.delay + this.#flight + FADE_SECONDS;
  }

  override onAdded() {
    this.node.addComponent(this.#sprite);
    this.node.angle = this.coin.angle;
  }

  ShowAt(time: number, { frames = [], rate = frames.length }: Partial<Clip>) {
    const { node } = this;
    const { delay, x, y, seconds } = this.coin;
    const passed = time - delay;
    const share = Math.min(passed / this.#flight, 1);
    if (passed < 0 || time >= this.duration) {
      node.opacity = 0;
      return;
    }
    const way = easeOut(share);
    node.setPosition(x * way, y * way);
    node.scale = seconds * (2 - 0.5 * share);
    const gone = (passed - this.#flight) / FADE_SECONDS;
    node.opacity =
      gone > 0 ? DIM_OPACITY * (1 - gone) : 255 - (255 - DIM_OPACITY) * easeOut(Math.max(2 * share - 1, 0));
    if (frames.length === 0) return;
    this.#sprite.frame = frames[Math.floor((this.#phase + passed) * rate * CLIP_SPEED) % frames.length];
  }
}
