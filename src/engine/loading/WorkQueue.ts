/** Runs at most `limit` tasks at once. The other tasks wait in the order in which they were added. */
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

  /**
   * Runs a task as soon as fewer than `limit` others are running. With `isNext`, it starts before all waiting tasks.
   */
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
