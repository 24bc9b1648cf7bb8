import { Component } from '../../engine/index.ts';

/** Shows a new number in steps, on the way from the one that it shows. */
export abstract class RollingLabel extends Component {
  static override readonly className: string = 'RollingLabel';

  /** Where the present roll ends, or the last one did. */
  finalNum = '';
  isChanggingAction = false;
  /** Added in each step. */
  onceChangeNum = 0;
  /** Seconds from step to step. */
  onceTime = 0.1;
  /** So many steps take the label to its new number. */
  changeTimes = 11;
  /** Otherwise a smaller number is shown at once. */
  hasReduceAnimation = false;

  protected abstract get shownText(): string;
  protected abstract show(text: string): void;

  SetChangeString(final: string | number) {
    this.#end();
    this.finalNum = String(final);
    const way = Number(final) - this.#shown;
    // a text that is no number can't be reached in steps
    const isJump = way === 0 || (way < 0 && !this.hasReduceAnimation) || Number.isNaN(Number(final));
    if (isJump) this.show(this.finalNum);
    if (isJump || Number.isNaN(way)) return;
    // rounded up, a short way down would never end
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
