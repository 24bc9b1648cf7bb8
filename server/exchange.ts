import { EXCHANGE_ITEMTYPE, type TDicExChangeVo } from '../src/game/data/TDicExChangeVo.ts';
import type { UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import type { ServerClock } from './ServerClock.ts';
import { tables } from './tables.ts';

/** Of each kind of goods, for all players together. */
const GOODS_A_DAY = 20;
const NO_LIMIT = -1;

/**
 * The table's prizes for reward money cost more than twice what all draws together bring. This one of its hidden rows is
 * within reach; the wheel in the rooms names its price.
 */
const forRewardMoney = {
  ...(tables.getDicExchangeVoById(604) as TDicExChangeVo),
  shopType: 4,
  order: 0,
  privateLimit: 10,
  isShow: 1,
};
/** What differs from the table that clients bring along. */
export const changedRows = [forRewardMoney];
tables.changeDicExchanges(changedRows);

/** All that can be exchanged. */
export const prizes = [...tables.m_exchangeMap.values()].filter(({ isShow }) => isShow === 1);

/** How many a player has taken today. */
const takenToday = ({ exchanged }: Readonly<Account>, { exchangeID }: TDicExChangeVo, clock: ServerClock) =>
  exchanged.day === clock.day() ? (exchanged.counts[exchangeID] ?? 0) : 0;

export function countTaken(account: Account, prize: TDicExChangeVo, quantity: number, clock: ServerClock) {
  const taken = takenToday(account, prize, clock) + quantity;
  const counts = account.exchanged.day === clock.day() ? account.exchanged.counts : {};
  account.exchanged = { day: clock.day(), counts: { ...counts, [prize.exchangeID]: taken } };
}

/**
 * What is left of a prize today, for the player and for everybody. What is delivered to one phone counts as one
 * player's, however many accounts name it.
 */
export function offerOf({ accounts, clock, directory }: Game, account: Account, prize: TDicExChangeVo) {
  const { exchangeID, itemType, privateLimit } = prize;
  const takenBy = (uids: UserId[]) =>
    uids.reduce<number>((sum, uid) => sum + takenToday(accounts.look(uid) as Account, prize, clock), 0);
  const phone = itemType === EXCHANGE_ITEMTYPE.GAME_TYPE ? undefined : account.address?.phone;
  const taken = () =>
    phone ? takenBy(directory.takersOf(exchangeID, phone)) : takenToday(account, prize, clock);
  const isGoods = itemType === EXCHANGE_ITEMTYPE.INKIND_TYPE;
  return {
    exchange_id: exchangeID,
    left_count: isGoods ? Math.max(GOODS_A_DAY - takenBy(directory.takersOf(exchangeID)), 0) : NO_LIMIT,
    personal_left_count: privateLimit > 0 ? Math.max(privateLimit - taken(), 0) : NO_LIMIT,
  };
}
