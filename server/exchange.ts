import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import { EXCHANGE_ITEMTYPE, type TDicExChangeVo } from '../src/game/data/TDicExChangeVo.ts';
import type { UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import type { ServerClock } from './ServerClock.ts';
import { tables } from './tables.ts';

/** Daily limit for each kind of goods, such as a gift card for 50元. All players share it. */
const GOODS_A_DAY = 20;
const NO_LIMIT = -1;

const rowOf = (id: number) => tables.getDicExchangeVoById(id) as TDicExChangeVo;

/** Phone credit of 1元 and 10元. `exchange.json` marks these prizes as hidden, but this server offers them. */
const smallCredits = [601, 604].map((id, order) => ({
  ...rowOf(id),
  shopType: 4,
  order,
  privateLimit: 10,
  isShow: 1,
}));

/**
 * Prices of phone credit and gift cards, in dragon coins. They replace the prices in `exchange.json`, which are up to
 * ten times too high.
 */
const forDragonCoins = [
  { id: 303, price: 1300 },
  { id: 304, price: 6000 },
  { id: 305, price: 6000 },
].map(({ id, price }) => ({
  ...rowOf(id),
  need_items: [{ item_id: ITEM_ID.DRAGON, item_count: price }],
}));

/** Prizes that differ from the client's exchange table. The server sends them to the client. */
export const changedRows = [...smallCredits, ...forDragonCoins];
tables.changeDicExchanges(changedRows);

export const prizes = [...tables.m_exchangeMap.values()].filter(({ isShow }) => isShow === 1);

const takenToday = ({ exchanged }: Readonly<Account>, { exchangeID }: TDicExChangeVo, clock: ServerClock) =>
  exchanged.day === clock.day() ? (exchanged.counts[exchangeID] ?? 0) : 0;

export function countTaken(account: Account, prize: TDicExChangeVo, quantity: number, clock: ServerClock) {
  const taken = takenToday(account, prize, clock) + quantity;
  const counts = account.exchanged.day === clock.day() ? account.exchanged.counts : {};
  account.exchanged = { day: clock.day(), counts: { ...counts, [prize.exchangeID]: taken } };
}

/**
 * Returns how many pieces of a prize are left today: for all players together, and for this player. Accounts with the
 * same phone number for deliveries count as one player.
 */
export function offerOf({ accounts, clock, directory }: Game, account: Account, prize: TDicExChangeVo) {
  const { exchangeID, itemType, privateLimit } = prize;
  const takenBy = (uids: UserId[]) =>
    uids.reduce<number>(
      (sum, uid) => sum + takenToday(accounts.findReadonly(uid) as Account, prize, clock),
      0,
    );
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
