/** Limits how often something may happen: `reserve` times at once, and `perSecond` times a second on average. */
export class RateLimit {
  readonly #reserve: number;
  readonly #perSecond: number;
  #left: number;
  #counted = performance.now();

  constructor(reserve: number, perSecond: number) {
    this.#reserve = reserve;
    this.#perSecond = perSecond;
    this.#left = reserve;
  }

  take(perSecond = this.#perSecond): boolean {
    const now = performance.now();
    const regained = ((now - this.#counted) / 1000) * perSecond;
    this.#left = Math.min(this.#reserve, this.#left + regained);
    this.#counted = now;
    if (this.#left < 1) return false;
    this.#left--;
    return true;
  }
}
