import { after } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { EventId, Hear } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { requestClasses } from '../../network/schema/messages.ts';
import type {
  PBCsGameDailySignResMsg,
  PBCsGameNewAnnouncementBroadMsg,
  PBCsGamePayGetOrderResMsg,
  PBCsRoomDrawRewardResMsg,
  PBShopOrderInfo,
  PbCsGameBagZengSongResMsg,
  PbCsGameExchangeByLotteryResMsg,
  PbCsGamePlayerShopPurchaseMsg,
  PbCsPlayerItemsBroadMsg,
} from '../../network/schema/World.ts';
import { TsBridgeLogic } from '../../platform/TsBridgeLogic.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { reportMissionProgress } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { MissionClass } from '../data/MissionClass.ts';
import { shopOrder } from '../data/shopOrder.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from './KyNetFishingSender.ts';
import { pay } from './pay.ts';
import { creditRewards, showRewards } from './rewards.ts';

const KEY = 'THallServerResponder';
/** Seconds between buying diamonds and spending them on the gift pack. */
const DELIVERY_DELAY = 0.5;
/** Key of the mask that blocks taps during `DELIVERY_DELAY`. */
const DELIVERY_MASK = requestClasses[ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY];
const WITHDRAWN = 1;

const moneyChanged = (item: number) => sendEvent(KyEventType.EVENT_MONEY_DATA_CAHNGE, item);

/** Updates the player's items after purchases, gifts and exchanges. */
export class THallServerResponder {
  readonly m_gameCache = TPlayerInfo.getInstance();
  readonly m_playerVo = this.m_gameCache.getPlayerVo();

  readonly #heard: EventId[] = [];

  constructor() {
    this.initServerListener();
  }

  initServerListener() {
    const hear: Hear = (event, handler) => {
      Ky.KyGameWorld.GetEventComponent().AddListener(handler, event, KEY, this);
      this.#heard.push(event);
    };
    hear(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, this.zengsongItemResponder);
    hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.gamePlayerShopPurchaseResponder);
    hear(ZbNetCommond.CS_MSG_GAME_NEW_ANNOUNCEMENT, this.onNewAnnouncementBroadResponder);
    hear(ZbNetCommond.CS_MSG_GAME_BROAD_ITEM, this.onReSetPlayerItemNum);
    hear(ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER, this.onGamePayGetOrderResponder);
    hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY, this.onGameExchanegResponder);
    hear(ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD, this.onRoomDrawRewardgResponder);
    hear(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, this.HandleDailySign);
    hear(KyEventType.EVENT_LOGIC_RECONNECT_START, shopOrder.forgetWantedPack);
  }

  removeListeners() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const event of this.#heard) events.RemoveListener(event, KEY, this);
  }

  #countOf(item: number) {
    return this.m_gameCache.getCacheItemById(item)?.count ?? 0;
  }

  // the shop

  onGamePayGetOrderResponder(_event: number, { order_info, pre_order_info }: PBCsGamePayGetOrderResMsg) {
    if (order_info) pay(order_info, pre_order_info);
  }

  /** Called after each purchase, for money or diamonds. */
  gamePlayerShopPurchaseResponder(_event: number, message: PbCsGamePlayerShopPurchaseMsg) {
    const { order_info, buy_item_info, pay_pao2 } = message;
    if (!order_info) return;
    const isPromoted = this.#raiseVip(order_info, pay_pao2);
    for (const { item_id, item_count } of order_info.buy_items?.items ?? []) {
      // the ordered diamonds have arrived, so the player can order them again
      if (item_id === ITEM_ID.DIAMOND) shopOrder.forgetLastOrder();
      this.m_gameCache.roomGetItemAddToCache(item_id, item_count, false, true);
      moneyChanged(item_id);
    }
    this.m_gameCache.addBuyItemInfo(buy_item_info);

    const product = TDicDatdaManager.getInstance().getShopItemById(order_info.product_id);
    if (product) this.#takePrice(product, order_info.amount);
    const isTopUp = shopOrder.buyProductId !== 0 && shopOrder.topUpId === order_info.product_id;
    if (isTopUp) this.#deliverWantedPack();
    else if (product) showRewards(product.items, isPromoted ? greetNewLevel : undefined);
  }

  /** Updates the VIP level. Returns true if the player has reached a new one. */
  #raiseVip({ vip_exp, vip_lv }: PBShopOrderInfo, pay_pao2: number) {
    if (vip_exp === 0) return false;
    const isPromoted = this.m_playerVo.vip_level < vip_lv;
    this.m_playerVo.vip_exp = vip_exp;
    if (!isPromoted) return false;
    this.m_playerVo.vip_level = vip_lv;
    TDicDatdaManager.getInstance().onChangeSkillRes();
    if (pay_pao2 !== 0) this.m_playerVo.pay_pao2 = pay_pao2;
    sendEvent(KyEventType.EVENT_SHOP_PURCHASE_MESSAGE);
    return true;
  }

  #takePrice({ needItems: [price] }: TDicShopVo, amount: number) {
    if (price.item_id === ITEM_ID.PAY_RMB) {
      reportMissionProgress(MissionClass.CHAGE_MONEY, null, 1);
      reportMissionProgress(MissionClass.CHARGE_RATION_MONEY, price.item_count, 1);
      if (KyAppDefine.IsHWApk()) TsBridgeLogic.changeHwOrderStatus('');
      return;
    }
    this.m_gameCache.roomGetItemAddToCache(price.item_id, -amount, false, true);
    if (price.item_id === ITEM_ID.DIAMOND)
      reportMissionProgress(MissionClass.USE_ITEM, ITEM_ID.DIAMOND, amount);
  }

  /** The player has just bought diamonds to pay for a gift pack. This buys the pack. Blocks taps meanwhile. */
  #deliverWantedPack() {
    Ky.FishingNetMask.ShowMask(DELIVERY_MASK, true);
    after(DELIVERY_DELAY, () => {
      const { buyProductId } = shopOrder;
      shopOrder.forgetWantedPack();
      Ky.FishingNetMask.HideMask(DELIVERY_MASK);
      if (buyProductId > 0) KyNetFishingSender.sendGameShopExchangeDeliveryReg(buyProductId);
    });
  }

  // the player's items

  onGameExchanegResponder(_event: number, { exchange_id, update_items }: PbCsGameExchangeByLotteryResMsg) {
    for (const item of update_items) {
      const change = item.item_count - this.#countOf(item.item_id);
      this.m_gameCache.addItemToCache(item);
      const kind = change < 0 ? MissionClass.USE_ITEM : MissionClass.EXCHANGE_ITEM;
      reportMissionProgress(kind, item.item_id, Math.abs(change));
    }
    const price = TDicDatdaManager.getInstance().getDicExchangeVoById(exchange_id)?.need_items[0];
    if (price?.item_id === ITEM_ID.TELEPHONE_BILL) this.m_playerVo.draw_exchanged = true;
    moneyChanged(ITEM_ID.GOLD_1);
  }

  zengsongItemResponder(_event: number, { items: left }: PbCsGameBagZengSongResMsg) {
    if (!left) return;
    const given = this.#countOf(left.item_id) - left.count;
    this.m_gameCache.addItemToCache(left);
    reportMissionProgress(MissionClass.PRESENT_ITEM, left.item_id, given);
  }

  onReSetPlayerItemNum(_event: number, { items }: PbCsPlayerItemsBroadMsg) {
    for (const item of items) this.m_gameCache.addItemToCache(item);
  }

  /** Adds the prize of a draw to the player's items. The new count is shown when the prize wheel has stopped. */
  onRoomDrawRewardgResponder(_event: number, { draw_info, reward_index }: PBCsRoomDrawRewardResMsg) {
    const room = draw_info && TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(draw_info.room_type);
    const prize = room?.draw[reward_index];
    if (prize) this.m_gameCache.roomGetItemAddToCache(Number(prize.item_id), Number(prize.value), true);
  }

  HandleDailySign(_event: number, { items }: PBCsGameDailySignResMsg) {
    if (items.length === 0) return;
    this.m_playerVo.daily_sign_day++;
    this.m_playerVo.daily_sign_time = KyTimeUtil.GetServerDateSeconds();
    creditRewards(items);
    showRewards(items);
  }

  // announcements

  /** Stores an announcement and shows it. */
  onNewAnnouncementBroadResponder(_event: number, { item }: PBCsGameNewAnnouncementBroadMsg) {
    if (!item) return;
    this.m_gameCache.setWebWebAnnouncementsArr(null, item);
    if (item.status === WITHDRAWN) return;
    if (!item.atype) {
      const isInForce = KyTimeUtil.CheckInServerTimeDuration(item.write_time, item.end_time);
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE, [item, isInForce]);
    } else if (Fish.IsInFishingLobby()) {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE, false);
    }
  }
}

const greetNewLevel = () =>
  sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_VIP_LEVELUP);
