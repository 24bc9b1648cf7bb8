import { randomInt } from 'node:crypto';
import { type Random, seededRandom } from '../math/index.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';

/** Whatever chance decides. Tests lend it a hand. */
export class Luck {
  #random: Random;
  /** So many hits from now on kill in any case. */
  sureKills = 0;
  /** All others kill nothing. */
  bulletproof = false;
  /** What the next kill drops besides. */
  extraDrops: ItemCount[] = [];
  /** Where the next draw ends. */
  nextDraw: number | undefined;

  /** The same seed always brings the same luck. */
  constructor(seed = randomInt(2 ** 32)) {
    this.#random = seededRandom(seed);
  }

  seed(seed: number) {
    this.#random = seededRandom(seed);
  }

  kills(chance: number): boolean {
    if (this.sureKills > 0) {
      this.sureKills--;
      return true;
    }
    return !this.bulletproof && this.#random.next() < chance;
  }

  /** A whole number; both ends can come. */
  between(lowest: number, highest: number): number {
    return lowest + Math.floor(this.#random.next() * (highest - lowest + 1));
  }

  /** The place of one of the rates: the higher, the more often. */
  draw(rates: readonly number[]): number {
    const planned = this.nextDraw;
    this.nextDraw = undefined;
    const drawn = this.pick(rates);
    return planned ?? drawn;
  }

  /** As `draw`, but no test plans it. */
  pick(rates: readonly number[]): number {
    let left = this.#random.next() * rates.reduce((sum, rate) => sum + rate, 0);
    return rates.findIndex((rate) => {
      left -= rate;
      return left < 0;
    });
  }

  takeExtraDrops(): ItemCount[] {
    return this.extraDrops.splice(0);
  }
}
