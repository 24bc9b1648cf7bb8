import { randomUUID } from 'node:crypto';
import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import { MissionClass } from '../src/game/data/MissionClass.ts';
import { SHOP_TYPE, type TDicShopVo } from '../src/game/data/TDicShopVo.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import type { Account } from './Account.ts';
import { unlockBets } from './bets.ts';
import type { Game } from './Game.ts';
import { countNewLevels } from './invitations.ts';
import { changeItems } from './items.ts';
import { countForMissions } from './missions.ts';
import { settleRecharge, tellRecharge } from './recharge.ts';
import type { ServerClock } from './ServerClock.ts';
import { tables } from './tables.ts';

const FEN = 100;
/** Maximum number of unpaid orders that a player can have. */
export const MOST_UNPAID = 100;

/** Products that the shop lists. The others in the table aren't for sale. */
export const products = [...tables.m_shopMap.values()].filter(({ stype }) => stype > 0);

/** Returns the product with this id, or undefined if it isn't for sale in this currency. */
export const productFor = (currency: ITEM_ID, id: number) =>
  products.find((product) => product.id === id && product.needItems[0].item_id === currency);

/** Returns how often the player has bought a product. For daily gifts, only today's purchases count. */
function boughtCount({ buy_items }: Account, { id, stype }: TDicShopVo, clock: ServerClock) {
  const record = buy_items.find(({ product_id }) => product_id === id);
  if (!record) return 0;
  const isOver = stype === SHOP_TYPE.PREFERENTIAL && clock.day(record.buy_time * 1000) !== clock.day();
  return isOver ? 0 : record.buy_count;
}

export const isSoldOut = (account: Account, product: TDicShopVo, clock: ServerClock) =>
  product.limit_count > 0 && boughtCount(account, product, clock) >= product.limit_count;

/**
 * Creates a payment order and returns its id, which can't be guessed. Deletes the oldest unpaid orders if there are
 * more than `MOST_UNPAID`.
 */
export function openOrder(account: Account, { id }: TDicShopVo, clock: ServerClock) {
  const unpaid = Object.keys(account.orders).filter((known) => !account.orders[known].paid);
  for (const old of unpaid.slice(0, 1 - MOST_UNPAID)) delete account.orders[old];
  const orderId = randomUUID();
  account.orders[orderId] = { product_id: id, paid: false, time: clock.seconds() };
  return orderId;
}

/**
 * Delivers a purchase for money or diamonds, also to players who are offline. All purchases go through this function.
 * If the player has too few diamonds, it throws a `Refusal` and takes nothing.
 */
export function creditPurchase(game: Game, account: Account, product: TDicShopVo) {
  const { clock } = game;
  const [price] = product.needItems;
  const isMoney = price.item_id === ITEM_ID.PAY_RMB;
  settleRecharge(game, account);
  changeItems(account, [...(isMoney ? [] : [{ ...price, item_count: -price.item_count }]), ...product.items]);
  const buy_item_info = {
    product_id: product.id,
    buy_time: clock.seconds(),
    buy_count: boughtCount(account, product, clock) + 1,
  };
  account.buy_items = [
    ...account.buy_items.filter(({ product_id }) => product_id !== product.id),
    buy_item_info,
  ];
  game.player(account.uid)?.visit?.excludeFromRun(product.items);
  const level = account.user.vip_level;
  const hasNewBet = isMoney && countPayment(account, price.item_count);

  const { vip_exp, vip_level, pay_pao2 } = account.user;
  const player = game.player(account.uid);
  player?.send(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, {
    order_info: {
      buy_items: { items: product.items },
      product_id: product.id,
      amount: price.item_count,
      vip_exp: isMoney ? vip_exp : 0,
      vip_lv: vip_level,
    },
    buy_item_info,
    pay_pao2: hasNewBet ? pay_pao2 : 0,
  });
  if (player && isMoney) tellRecharge(player);
  countPurchase({ game, account }, price);
  countNewLevels(game, account, level);
}

function countPurchase(who: { game: Game; account: Account }, { item_id, item_count }: ItemCount) {
  if (item_id !== ITEM_ID.PAY_RMB) {
    countForMissions(who, MissionClass.USE_ITEM, item_id, item_count);
    return;
  }
  countForMissions(who, MissionClass.CHAGE_MONEY, null, 1);
  countForMissions(who, MissionClass.CHARGE_RATION_MONEY, item_count, item_count / FEN);
}

/** Counts a payment towards the VIP level, which never falls. Returns true if this unlocks a higher bet. */
function countPayment(account: Account, fen: number) {
  const { user, recharge } = account;
  recharge.money += fen;
  user.vip_exp += fen / FEN;
  for (const { vipIndex, charge } of tables.getDicVipMap().values()) {
    if (charge <= user.vip_exp) user.vip_level = Math.max(user.vip_level, vipIndex);
  }
  return unlockBets(account);
}

/** Delivers a paid order once. Doesn't check the product's purchase limit. Returns false if the order doesn't exist. */
export function confirmOrder(game: Game, account: Account, orderId: string): boolean {
  const order = Object.hasOwn(account.orders, orderId) ? account.orders[orderId] : undefined;
  const product = order && productFor(ITEM_ID.PAY_RMB, order.product_id);
  if (!product) return false;
  if (!order.paid) {
    order.paid = true;
    creditPurchase(game, account, product);
  }
  return true;
}
