import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import type { FishRow } from '../src/game/targets/SingleFishInfo.ts';
import type { Luck } from './Luck.ts';
import { missilePrice } from './tables.ts';

export const PRIZE_TICKETS = 40;
/** Gold that a missile wins, in percent of its price. */
const MISSILES = { least: 80, most: 120 };

/** What the shots of a treasure run cost and won, in gold. */
export interface RunShots {
  cost: number;
  won: number;
}

/**
 * Returns a factor for the chance that a hit destroys its target in a treasure run. The factor is high while the player
 * has lost gold in this run, so hardly any run ends in a loss.
 */
function killFactorOf({ cost, won }: RunShots) {
  if (won < cost) return 10;
  return won < 1.8 * cost ? 1.5 : 1;
}

/** Returns the average prize of a shot, as a share of the shot's cost. */
const payoutAt = (bet: number) => (bet < 1000 ? 1 : 0.95);

const mean = (one: number, other: number) => (one + other) / 2;

/** Returns the prize for a hit, or an empty list if the target isn't destroyed. `run` is set only in treasure runs. */
export function prizeOf(target: FishRow, bet: number, luck: Luck, run?: RunShots): ItemCount[] {
  const factor = run ? killFactorOf(run) : payoutAt(bet);
  const { RealScore_0: least, RealScore_1: most } = target;
  if (target.type === PRIZE_TICKETS) {
    return luck.dropsOfHit(factor / mean(target.BaseScore_0, target.BaseScore_1), () => ({
      item_id: ITEM_ID.TICKET,
      item_count: bet * target.FISH_GOLD_VALUE,
    }));
  }
  return luck.dropsOfHit(factor / mean(least, most), () => ({
    item_id: ITEM_ID.GOLD,
    item_count: bet * luck.between(least, most),
  }));
}

export function missilePrizeOf(count: number, luck: Luck): number {
  const [least, most] = [MISSILES.least, MISSILES.most].map((share) => (missilePrice * share) / 100);
  let gold = 0;
  for (let missile = 0; missile < count; missile++) gold += luck.between(least, most);
  return gold;
}
