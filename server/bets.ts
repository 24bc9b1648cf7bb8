import type { Account } from './Account.ts';

/** The highest bet that each VIP level brings, from the first on. All others are earned by shooting. */
export const BETS_OF_LEVELS: readonly number[] = [1000, 5000, 10_000, 30_000, 50_000, 80_000, 100_000];

/** Gives a player the bets of his VIP level. True when there are new ones among them. */
export function unlockBets({ user }: Account): boolean {
  const bet = Math.max(0, ...BETS_OF_LEVELS.slice(0, user.vip_level));
  if (bet <= user.pay_pao2) return false;
  user.pay_pao2 = bet;
  return true;
}
