import { Component, fadeTo, opacityAtOnce, type RunningAction, sequence } from '../../engine/index.ts';

const flash = sequence(opacityAtOnce(255), fadeTo(0.2, 90));

/** Lets the bright copy of a picture flash. */
export class ShaderTime extends Component {
  static override readonly className: string = 'ShaderTime';

  #flash: RunningAction | null = null;

  /** From the start. */
  ResetTime() {
    if (this.#flash) this.node.stopAction(this.#flash);
    this.#flash = this.node.runAction(flash);
  }
}
