import { DuDoreingRoomType } from '../src/game/core/DuDoreingRoomType.ts';
import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import type { FishRow } from '../src/game/targets/SingleFishInfo.ts';
import type { Luck } from './Luck.ts';
import { missilePrice } from './tables.ts';

const PRIZE_TICKETS = 40;
/** Of their value, in percent. */
const MISSILES = { least: 80, most: 120 };

/**
 * How much more likely a hit kills. A run in the timed room is a prize and costs star maps: with the odds of all other
 * rooms most players would come home with less gold than they took along.
 */
const favourIn = (room: number) => (room === DuDoreingRoomType.ROOM_STAR_TREASURE ? 1.5 : 1);

const mean = (one: number, other: number) => (one + other) / 2;

/**
 * What a bullet wins that hits a target: nothing, unless it kills. In the long run coin targets pay out what was
 * staked on them, but for the timed room, where they pay more.
 */
export function prizeOf(target: FishRow, bet: number, luck: Luck, room: number): ItemCount[] {
  const favour = favourIn(room);
  const { RealScore_0: least, RealScore_1: most } = target;
  if (target.type === PRIZE_TICKETS) {
    if (!luck.kills(favour / mean(target.BaseScore_0, target.BaseScore_1))) return [];
    return [{ item_id: ITEM_ID.TICKET, item_count: bet * target.FISH_GOLD_VALUE }];
  }
  if (!luck.kills(favour / mean(least, most))) return [];
  return [{ item_id: ITEM_ID.GOLD, item_count: bet * luck.between(least, most) }];
}

/** The gold that so many missiles bring in. */
export function missilePrizeOf(count: number, luck: Luck): number {
  const [least, most] = [MISSILES.least, MISSILES.most].map((share) => (missilePrice * share) / 100);
  let gold = 0;
  for (let missile = 0; missile < count; missile++) gold += luck.between(least, most);
  return gold;
}
