import { Component } from '../../engine/index.ts';

/** A label that counts from its current number to a new one, in steps. Not used in the game yet. */
export abstract class RollingLabel extends Component {
  static override readonly className: string = 'RollingLabel';

  /** The last number that was set. */
  finalNum = '';
  isChanggingAction = false;
  /** Amount by which the number changes in each step. */
  onceChangeNum = 0;
  /** Seconds between two steps. */
  onceTime = 0.1;
  /** Number of steps in which the label reaches a new number. */
  changeTimes = 11;
  /** True if the label also rolls when its number gets smaller. If false, smaller numbers appear at once. */
  hasReduceAnimation = false;

  protected abstract get shownText(): string;
  protected abstract show(text: string): void;

  SetChangeString(final: string | number) {
    this.#end();
    this.finalNum = String(final);
    const way = Number(final) - this.#shown;
    // texts that aren't numbers are shown at once, because the label can't count to them
    const isJump = way === 0 || (way < 0 && !this.hasReduceAnimation) || Number.isNaN(Number(final));
    if (isJump) this.show(this.finalNum);
    if (isJump || Number.isNaN(way)) return;
    // for small decreases, `Math.ceil` returns 0, and the label would count forever
    this.onceChangeNum = Math.ceil(way / this.changeTimes) || -1;
    this.isChanggingAction = true;
    this.schedule(this.#step, this.onceTime);
  }

  get #shown() {
    return Number.parseFloat(this.shownText);
  }

  readonly #step = () => {
    const next = this.#shown + this.onceChangeNum;
    const isLast = Math.abs(Number(this.finalNum) - next) < Math.abs(this.onceChangeNum);
    this.show(isLast ? this.finalNum : String(next));
    if (isLast) this.#end();
  };

  #end() {
    this.unschedule(this.#step);
    this.isChanggingAction = false;
  }
}
