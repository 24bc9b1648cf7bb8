import { randomInt } from 'node:crypto';
import { type Random, seededRandom } from '../math/index.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';

/** Decides everything that is left to chance. The same seed always gives the same results. */
export class Luck {
  protected random: Random;

  constructor(seed = randomInt(2 ** 32)) {
    this.random = seededRandom(seed);
  }

  /** Decides at random whether a hit destroys its target. Returns the prize if it does, or else an empty list. */
  dropsOfHit(killChance: number, prize: () => ItemCount): ItemCount[] {
    return this.random.next() < killChance ? [prize()] : [];
  }

  /** Returns a whole number from `lowest` to `highest`, both included. */
  between(lowest: number, highest: number): number {
    return lowest + Math.floor(this.random.next() * (highest - lowest + 1));
  }

  /** Returns a random index of `weights`. Higher weights are picked more often. */
  pick(weights: readonly number[]): number {
    let left = this.random.next() * weights.reduce((sum, weight) => sum + weight, 0);
    return weights.findIndex((weight) => {
      left -= weight;
      return left < 0;
    });
  }

  /** Returns the index of the prize at which the prize wheel stops. */
  spinWheel(weights: readonly number[]): number {
    return this.pick(weights);
  }
}
