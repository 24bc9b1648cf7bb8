import { type Clip, Component, easeOut, host, Sprite } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

/** Opacity of a coin at the end of its flight. The coin then fades out completely. */
const DIM_OPACITY = 150;
const FADE_SECONDS = 0.2;
const CLIP_SPEED = 2;

export interface BurstCoin {
  /** Rotation of the picture in degrees. */
  angle: number;
  delay: number;
  /** End of the flight, relative to the center of the burst. */
  x: number;
  y: number;
  /** Duration of the flight. Coins that fly longer are also larger. */
  seconds: number;
}

/** A coin of a burst. The burst moves it by calling `ShowAt` in each frame. */
export class FishDeadBoomNodeLogic extends Component {
  static override readonly className: string = 'FishDeadBoomNodeLogic';

  readonly #sprite = new Sprite(KyAtlasCached.GetSpriteFrame('fishing_drop_icon_1_0'));
  /** Random start of the clip, so that the coins don't all turn alike. */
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
