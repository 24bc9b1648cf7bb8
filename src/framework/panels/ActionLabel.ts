import { BoldLabel } from './BoldLabel.ts';

const FRAMES_A_SECOND = 60;

/** A number that counts up to its final value. */
export class ActionLabel extends BoldLabel {
  static override readonly className: string = 'ActionLabel';

  /** How often the number changes in 60 frames. */
  secondChangeTimes = 20;
  /** True to let the number count up. */
  enableActionUpdate = false;
  /** Amount by which the shown number grows each time it changes. 0 while it is not counting up. */
  durationNum = 0;

  #framesPerChange = 0;
  #frames = 0;
  #final = 0;

  RunScrollNumAction(duration: number, begin: number, final: number) {
    this.durationNum = Math.ceil((final - begin) / (duration * this.secondChangeTimes));
    this.#framesPerChange = Math.ceil(FRAMES_A_SECOND / this.secondChangeTimes);
    this.#final = final;
    this.text = 0;
  }

  override update() {
    const shown = this.text === '' ? Number.NaN : Number(this.text);
    if (!this.enableActionUpdate || this.durationNum === 0 || Number.isNaN(shown)) return;
    if (this.#frames++ <= this.#framesPerChange) return;
    this.#frames -= this.#framesPerChange;
    const next = shown + this.durationNum;
    this.text = Math.min(next, this.#final);
    if (next > this.#final) this.durationNum = 0;
  }
}
