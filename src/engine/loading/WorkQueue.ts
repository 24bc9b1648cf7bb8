/** Lets so many work at once; all others wait in the order in which they came. */
export class WorkQueue {
  #busy = 0;
  readonly #waiting: (() => void)[] = [];
  readonly #limit: number;

  constructor(limit: number) {
    this.#limit = limit;
  }

  get isIdle() {
    return this.#busy === 0;
  }

  /** Does the work when it has its turn, or as the next one. */
  async run<Result>(work: () => Result, isNext = false): Promise<Awaited<Result>> {
    if (this.#busy === this.#limit) {
      await new Promise<void>((resolve) =>
        isNext ? this.#waiting.unshift(resolve) : this.#waiting.push(resolve),
      );
    } else this.#busy++;
    try {
      return await work();
    } finally {
      const next = this.#waiting.shift();
      if (next) next();
      else this.#busy--;
    }
  }
}
