import { EXCHANGE_ITEMTYPE, type TDicExChangeVo } from '../src/game/data/TDicExChangeVo.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import type { ServerClock } from './ServerClock.ts';
import { tables } from './tables.ts';

/** Of each kind of goods, for all players together. */
const GOODS_A_DAY = 20;
const NO_LIMIT = -1;

/** All that can be exchanged. */
export const prizes = [...tables.m_exchangeMap.values()].filter(({ isShow }) => isShow === 1);

/** How many a player has taken today. */
const takenToday = ({ exchanged }: Account, { exchangeID }: TDicExChangeVo, clock: ServerClock) =>
  exchanged.day === clock.day() ? (exchanged.counts[exchangeID] ?? 0) : 0;

export function countTaken(account: Account, prize: TDicExChangeVo, quantity: number, clock: ServerClock) {
  const taken = takenToday(account, prize, clock) + quantity;
  const counts = account.exchanged.day === clock.day() ? account.exchanged.counts : {};
  account.exchanged = { day: clock.day(), counts: { ...counts, [prize.exchangeID]: taken } };
}

/** What is left of a prize today, for the player and for everybody. */
export function offerOf({ accounts, clock }: Game, account: Account, prize: TDicExChangeVo) {
  const taken = () => accounts.all.reduce((sum, each) => sum + takenToday(each, prize, clock), 0);
  const isGoods = prize.itemType === EXCHANGE_ITEMTYPE.INKIND_TYPE;
  const { privateLimit } = prize;
  return {
    exchange_id: prize.exchangeID,
    left_count: isGoods ? Math.max(GOODS_A_DAY - taken(), 0) : NO_LIMIT,
    personal_left_count:
      privateLimit > 0 ? Math.max(privateLimit - takenToday(account, prize, clock), 0) : NO_LIMIT,
  };
}
