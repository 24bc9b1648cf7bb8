import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { emPayType, emResponseCode } from '../../src/network/schema/World.ts';
import { changeItems } from '../items.ts';
import type { Player } from '../Player.ts';
import { creditPurchase, isSoldOut, MOST_UNPAID, openOrder, productFor } from '../purchases.ts';
import { Refusal } from '../Refusal.ts';
import { claimableTier, settleRecharge, tellRecharge } from '../recharge.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_GAME_PAY_GET_ORDER, CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD } = ZbNetCommond;
const {
  CODE_PRE_GET_ORDER_ERROR,
  CODE_PAYMENT_CLOSED,
  CODE_EXCHANGE_COUNT_NOT_ENOUGH,
  CODE_PAY_GET_ORDER_WAIT_TIME,
  CODE_ITEM_INVALID,
  CODE_ALREADY_TAKE_REWARD,
} = emResponseCode;

const DAY = 24 * 60 * 60;

/** Returns the data that the phone app passes on to the payment service. */
function phoneOrder(pay_type: number, orderId: string, time: number) {
  if (pay_type !== emPayType.wechat) return `order=${orderId}`;
  return JSON.stringify({
    PrepayId: orderId,
    Sign: 'local',
    Timestamp: String(time),
    Noncestr: orderId,
    Package: 'Sign=WXPay',
  });
}

/** Creates a payment order, if the product's limit allows it. */
function order(player: Player, { product_id, pay_type }: Request<typeof CS_MSG_GAME_PAY_GET_ORDER>) {
  const { account, game } = player;
  const product = productFor(ITEM_ID.PAY_RMB, product_id);
  if (!product) throw new Refusal(CODE_PRE_GET_ORDER_ERROR);
  if (!game.trustsPayments) throw new Refusal(CODE_PAYMENT_CLOSED);
  if (isSoldOut(account, product, game.clock)) throw new Refusal(CODE_EXCHANGE_COUNT_NOT_ENOUGH);
  const yesterday = game.clock.seconds() - DAY;
  const open = Object.values(account.orders).filter(({ paid, time }) => !paid && time > yesterday);
  if (open.length >= MOST_UNPAID) throw new Refusal(CODE_PAY_GET_ORDER_WAIT_TIME);
  const orderId = openOrder(account, product, game.clock);
  player.send(CS_MSG_GAME_PAY_GET_ORDER, {
    order_info: {
      info_id: new TextEncoder().encode(orderId),
      amount: product.needItems[0].item_count,
      product_id,
      pay_type,
    },
    pre_order_info: phoneOrder(pay_type, orderId, game.clock.seconds()),
  });
}

function buyForDiamonds({ account, game }: Player, product_id: number) {
  const product = productFor(ITEM_ID.DIAMOND, product_id);
  if (!product) throw new Refusal(CODE_ITEM_INVALID);
  if (isSoldOut(account, product, game.clock)) throw new Refusal(CODE_EXCHANGE_COUNT_NOT_ENOUGH);
  creditPurchase(game, account, product);
}

function claimTier(
  player: Player,
  { activity_id, money }: Request<typeof CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD>,
) {
  const { account, game } = player;
  settleRecharge(game, account);
  const tier = activity_id === game.clock.month() ? claimableTier(account, money) : undefined;
  if (!tier) throw new Refusal(CODE_ALREADY_TAKE_REWARD);
  changeItems(account, tier.reward_items);
  account.recharge.reward_states.push(money);
  const { reward_items } = tier;
  player.send(CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD, { reward_items, activity_id, money });
  tellRecharge(player);
}

export const shopHandlers = {
  [CS_MSG_GAME_PAY_GET_ORDER]: order,
  [ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY]: (player, { product_id }) =>
    buyForDiamonds(player, product_id),
  [CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD]: claimTier,
} satisfies Handlers;
