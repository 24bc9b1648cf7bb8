import { expect, test } from 'vitest';
import { completeAccount } from './Account.ts';
import { lockedBets, nextBet, unlockBets } from './bets.ts';

test('the next bet is the lowest one that the player has not unlocked by shooting or with a VIP level', () => {
  const account = completeAccount({ uid: 7, key: '', login_type: 1 });
  expect(lockedBets).toHaveLength(27);
  expect(nextBet(account)).toEqual({ paobei: 200, unlock_vip: 1, unlock_cost: 200_000 });
  account.user.vip_level = 1;
  expect([unlockBets(account), unlockBets(account), account.user.pay_pao2]).toEqual([true, false, 1000]);
  expect(nextBet(account)).toEqual({ paobei: 2000, unlock_vip: 2, unlock_cost: 2_000_000 });
  account.user.vip_level = 7;
  expect(nextBet(account)).toBeUndefined();
});
