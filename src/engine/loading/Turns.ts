/** Lets so many work at once; all others wait in the order in which they came. */
export class Turns {
  #busy = 0;
  readonly #waiting: (() => void)[] = [];
  readonly #most: number;

  constructor(most: number) {
    this.#most = most;
  }

  get areFree() {
    return this.#busy === 0;
  }

  /** Does the work when it has its turn, or as the next one. */
  async take<Result>(work: () => Result, isNext = false): Promise<Awaited<Result>> {
    if (this.#busy === this.#most) {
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
