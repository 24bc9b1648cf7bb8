import {
  Component,
  fadeTo,
  opacityAtOnce,
  type RunningAction,
  Sprite,
  sequence,
} from '../../engine/index.ts';
import { ShaderHelper } from './ShaderHelper.ts';

const flash = sequence(opacityAtOnce(255), fadeTo(0.2, 90));

/** Plays the effect of its node's sprite once. Without an effect, the node flashes. */
export class ShaderTime extends Component {
  static override readonly className: string = 'ShaderTime';

  #flash: RunningAction | null = null;
  #passed = 0;

  /** Plays the effect from the start. */
  ResetTime() {
    this.#passed = 0;
    if (this.#effect) return;
    if (this.#flash) this.node.stopAction(this.#flash);
    this.#flash = this.node.runAction(flash);
  }

  get #effect() {
    return this.node.getComponent(ShaderHelper)?.effect;
  }

  override update(dt: number) {
    const effect = this.#effect;
    const sprite = effect && this.node.getComponent(Sprite);
    if (!sprite) return;
    this.#passed += dt;
    sprite.filled = this.#passed / effect.seconds;
  }
}
