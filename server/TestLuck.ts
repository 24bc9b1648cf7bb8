import { seededRandom } from '../math/index.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { Luck } from './Luck.ts';

/** Lets tests decide what is otherwise left to chance. Only used if the server is started with `--test`. */
export class TestLuck extends Luck {
  /** The next `sureKills` hits are certain to destroy their targets. */
  sureKills = 0;
  /** If true, all hits fail except the `sureKills`. */
  bulletproof = false;
  /** Items that the next destroyed target drops in addition to its prize. */
  extraDrops: ItemCount[] = [];
  /** Index of the prize at which the prize wheel stops next time. */
  nextDraw: number | undefined;

  seed(seed: number) {
    this.random = seededRandom(seed);
  }

  override dropsOfHit(killChance: number, prize: () => ItemCount): ItemCount[] {
    const drops = super.dropsOfHit(this.#fixedChance() ?? killChance, prize);
    return drops.length > 0 ? [...drops, ...this.extraDrops.splice(0)] : [];
  }

  #fixedChance(): number | undefined {
    if (this.sureKills > 0) {
      this.sureKills--;
      return 1;
    }
    return this.bulletproof ? 0 : undefined;
  }

  override spinWheel(weights: readonly number[]): number {
    const planned = this.nextDraw;
    this.nextDraw = undefined;
    return planned ?? super.spinWheel(weights);
  }
}
