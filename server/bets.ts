import type { PBUnlockPaoBeiItem } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import { tables } from './tables.ts';

/** The highest bet that each VIP level brings, from the first on. All others are earned by shooting. */
const BETS_OF_LEVELS: readonly number[] = [1000, 5000, 10_000, 30_000, 50_000, 80_000, 100_000];
/** Open to everybody. */
const OPEN_BET = 100;
/** Gold to be spent on shots for each unit of a bet. */
const COST = 1000;

/** The bets that are yet to be unlocked, ascending, with what unlocks each. */
export const lockedBets: PBUnlockPaoBeiItem[] = [...tables.roomBetIndexValueVo.betIndexValueMap.values()]
  .filter((bet) => bet > OPEN_BET)
  .map((bet) => ({
    paobei: bet,
    unlock_vip: 1 + BETS_OF_LEVELS.findIndex((highest) => bet <= highest),
    unlock_cost: COST * bet,
  }));

/** The one that a player can unlock next by shooting. */
export const nextBet = ({ user: { vip_level, pay_pao2 } }: Account) =>
  lockedBets.find(({ paobei, unlock_vip }) => vip_level < unlock_vip && paobei > pay_pao2);

/** Gives a player the bets of his VIP level. True when there are new ones among them. */
export function unlockBets({ user }: Account): boolean {
  const bet = Math.max(0, ...BETS_OF_LEVELS.slice(0, user.vip_level));
  if (bet <= user.pay_pao2) return false;
  user.pay_pao2 = bet;
  return true;
}
