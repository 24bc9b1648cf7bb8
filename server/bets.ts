import type { PBUnlockPaoBeiItem } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import { tables } from './tables.ts';

/** Highest bet that each VIP level unlocks, beginning with level 1. Players can also unlock bets by shooting. */
const BETS_OF_LEVELS: readonly number[] = [1000, 5000, 10_000, 30_000, 50_000, 80_000, 100_000];
/** Highest bet that every player has from the start. */
const OPEN_BET = 100;
/** Players can unlock a bet once they have spent `COST` times the bet on shots. */
const COST = 1000;

/** The locked bets and how to unlock them, lowest bet first. */
export const lockedBets: PBUnlockPaoBeiItem[] = [...tables.roomBetIndexValueVo.betIndexValueMap.values()]
  .filter((bet) => bet > OPEN_BET)
  .map((bet) => ({
    paobei: bet,
    unlock_vip: 1 + BETS_OF_LEVELS.findIndex((highest) => bet <= highest),
    unlock_cost: COST * bet,
  }));

/** Returns the bet that the player can unlock next by shooting. */
export const nextBet = ({ user: { vip_level, pay_pao2 } }: Account) =>
  lockedBets.find(({ paobei, unlock_vip }) => vip_level < unlock_vip && paobei > pay_pao2);

/** Unlocks the bets of the player's VIP level. Returns true if any of them are new. */
export function unlockBets({ user }: Account): boolean {
  const bet = Math.max(0, ...BETS_OF_LEVELS.slice(0, user.vip_level));
  if (bet <= user.pay_pao2) return false;
  user.pay_pao2 = bet;
  return true;
}
