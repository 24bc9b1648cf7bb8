import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type {
  PBExchangeAddress,
  PBPlayerBuyItem,
  PBPlayerItemInfo,
  PBSysAnnouncementItem,
  PbCsPlayerLoginResMsg,
} from '../../network/schema/World.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { goldForBet } from './betGuide.ts';
import { ITEM_ID } from './ITEM_ID.ts';
import { isGold } from './isGold.ts';
import { shopOrder } from './shopOrder.ts';
import { TDicDatdaManager } from './TDicDatdaManager.ts';
import type { TDicItemVo } from './TDicItemVo.ts';
import type { TDicShopVo } from './TDicShopVo.ts';
import { TPlayerVo } from './TPlayerVo.ts';

/** An item that the player has. `getPlayerItems` sets `dicVo` to the item's record in the tables. */
export type CachedItem = PBPlayerItemInfo & { dicVo?: TDicItemVo };

/** The new count of an item. Some messages call it `count`, others `item_count`. */
export interface ItemChange {
  item_id: number;
  count?: number;
  item_count?: number;
  expire_time?: number;
}

const SEEN_ANNOUNCEMENTS = 'LOCAL_ANNOUNCEMENT';

const isMoney = (itemId: number) => isGold(itemId) || itemId === ITEM_ID.DIAMOND || itemId === ITEM_ID.TICKET;

/** The player's data from the server. Gold and diamonds are in `user_info`, all other items in `m_playerMsgVo`. */
export class TPlayerInfo {
  static #instance: TPlayerInfo | null = null;

  static getInstance() {
    TPlayerInfo.#instance ??= new TPlayerInfo();
    return TPlayerInfo.#instance;
  }

  /** The last login response. */
  m_playerMsgVo: PbCsPlayerLoginResMsg | null = null;
  readonly user_info = new TPlayerVo();
  m_exchangeAddressInfo: PBExchangeAddress | null = null;
  /** Gold that the player has received in this room without winning it, for example by buying it. */
  goldNotAddToRoomGet = 0;

  m_webAnnouncementsArr: PBSysAnnouncementItem[] = [];
  /** True if the player can log in during maintenance. */
  isWhiteUser = false;
  /** Ids of the announcements about which the player has already been told. */
  localAnnouncementsIDHisArr: string[];
  hasNewAnnounceNeedShowInLobby = false;

  constructor() {
    const stored = String(Fish.GetLocalData().GetGlobalLocalData(SEEN_ANNOUNCEMENTS, true) ?? '');
    this.localAnnouncementsIDHisArr = stored.split('|').slice(0, -1);
  }

  setPlayerMsgVo(msgVo: PbCsPlayerLoginResMsg) {
    this.m_playerMsgVo = msgVo;
    msgVo.player_item_info ??= { items: [] };
    msgVo.buy_info ??= { buy_items: [] };
    if (!msgVo.user_info) return;
    if (msgVo.user_info.uid !== this.user_info.uid) {
      // forgets the delivery address and the last order of the player who was logged in before
      this.m_exchangeAddressInfo = null;
      shopOrder.forgetLastOrder();
    }
    this.user_info.initData(msgVo.user_info);
  }

  getServerConfigInfo() {
    return this.m_playerMsgVo?.config_info;
  }

  getPlayerVo() {
    return this.user_info;
  }

  getPlayerMoney() {
    return this.user_info.gold;
  }

  /** True if the player has enough gold for 500 shots at this bet. */
  canAffordBet(bet: number) {
    return this.getPlayerMoney() >= goldForBet(bet);
  }

  getTicketValue() {
    return this.getCacheItemById(ITEM_ID.TICKET)?.count ?? 0;
  }

  // items; the list is missing before the first login

  get #items(): CachedItem[] | undefined {
    return this.m_playerMsgVo?.player_item_info?.items;
  }

  getCacheItemById(itemId: number): CachedItem | null {
    if (isGold(itemId)) return { item_id: itemId, count: this.user_info.gold, expire_time: 0 };
    if (itemId === ITEM_ID.DIAMOND) return { item_id: itemId, count: this.user_info.diamond, expire_time: 0 };
    const item = this.#items?.find(({ item_id }) => item_id === itemId);
    if (!item) KyGameUtils.FishLog('Ky', `getCacheItemById no find itemId:${itemId}`);
    return item ?? null;
  }

  /** Sets the count of an item. With `notRefresh`, the caller must send the event that updates the counters. */
  addItemToCache(itemVo: ItemChange, notRefresh = false) {
    const items = this.#items;
    if (!items) return;
    const { item_id, expire_time = 0 } = itemVo;
    const count = itemVo.count ?? itemVo.item_count ?? 0;
    if (isGold(item_id)) this.user_info.gold = count;
    if (item_id === ITEM_ID.DIAMOND) this.user_info.diamond = count;

    const known = items.find((item) => item.item_id === item_id);
    if (known && count <= 0) this.removeCacheItemById(item_id);
    else if (known) {
      known.count = count;
      known.expire_time = expire_time || known.expire_time;
    } else if (count >= 0 && !isGold(item_id) && item_id !== ITEM_ID.DIAMOND) {
      items.push({ item_id, count, expire_time });
    }
    if (!isMoney(item_id) || notRefresh) return;
    sendEvent(KyEventType.EVENT_MONEY_DATA_CAHNGE, item_id);
  }

  /** Changes the count of an item by `nItemNumChange`, which can be negative. */
  roomGetItemAddToCache(
    nItemType: number,
    nItemNumChange: number,
    notRefresh = false,
    bNotAddToStarRoomGet = false,
  ) {
    if (!this.#items) return;
    if (isGold(nItemType) && bNotAddToStarRoomGet) this.goldNotAddToRoomGet += nItemNumChange;
    const count = (this.getCacheItemById(nItemType)?.count ?? 0) + nItemNumChange;
    this.addItemToCache({ item_id: nItemType, count }, notRefresh);
  }

  removeCacheItemById(itemId: number) {
    const items = this.#items ?? [];
    const place = items.findIndex(({ item_id }) => item_id === itemId);
    if (place >= 0) items.splice(place, 1);
  }

  getPlayerItems() {
    const items = this.#items ?? [];
    for (const item of items) item.dicVo = TDicDatdaManager.getInstance().getDicItemById(item.item_id);
    return items;
  }

  /** Returns the items in the bag. Lists missiles and star maps even if the player has none. */
  getBagItems() {
    const always = [ITEM_ID.DAODAN, ITEM_ID.STAR_MAP];
    const rages = [ITEM_ID.VIOLENT_SKLL, ITEM_ID.VIOLENT_NEW_SKLL];
    const isReview = KyAppDefine.gameVerifyRelease;
    const held = this.#items ?? [];
    const bag = held
      .filter(({ item_id }) => !rages.includes(item_id) && !(isReview && always.includes(item_id)))
      .map(({ item_id, count }) => ({ item_id, count }));

    const rage = held.reduce((sum, { item_id, count }) => sum + (rages.includes(item_id) ? count : 0), 0);
    if (rage > 0) bag.push({ item_id: ITEM_ID.VIOLENT_SKLL, count: rage });
    for (const item_id of isReview ? [] : always) {
      if (!held.some((item) => item.item_id === item_id)) bag.push({ item_id, count: 0 });
    }
    return bag;
  }

  ResetGoldNotAddToRoomGet() {
    this.goldNotAddToRoomGet = 0;
  }

  // shop and rankings

  /** Returns the products of a `SHOP_TYPE` that the server currently sells. */
  getShopItemsByType(type: number): TDicShopVo[] {
    const tables = TDicDatdaManager.getInstance();
    return (this.getServerConfigInfo()?.shop_items ?? [])
      .filter(({ open }) => open)
      .map(({ product_id }) => tables.getShopItemById(product_id))
      .filter((product) => product !== undefined)
      .filter(({ stype }) => stype === type);
  }

  isOpenZhengBaRankByType(type: number) {
    return this.getServerConfigInfo()?.ydzb_open_ranks.includes(type) ?? false;
  }

  getPlayerBuyItemById(product_id: number) {
    return this.m_playerMsgVo?.buy_info?.buy_items.find((item) => item.product_id === product_id) ?? null;
  }

  addBuyItemInfo(buyItem: PBPlayerBuyItem | null) {
    if (!buyItem) return;
    const known = this.getPlayerBuyItemById(buyItem.product_id);
    if (known) Object.assign(known, buyItem);
    else this.m_playerMsgVo?.buy_info?.buy_items.push(buyItem);
  }

  setExchangeAddressInfo(exchangeAddressInfo: PBExchangeAddress | null) {
    this.m_exchangeAddressInfo = exchangeAddressInfo;
  }

  getExchangeAddressInfo() {
    return this.m_exchangeAddressInfo;
  }

  // announcements

  /**
   * Stores what the server has sent: either all announcements (`arr`), or a single one that is new or withdrawn
   * (`announcementData`). Returns true if players should be told about the change.
   */
  setWebWebAnnouncementsArr(
    arr: PBSysAnnouncementItem[] | null,
    announcementData: PBSysAnnouncementItem | null = null,
  ) {
    let hasNews = true;
    if (arr) {
      this.m_webAnnouncementsArr = arr;
      const unseen = arr.map(({ id }) => String(id)).filter((id) => !this.#seen.includes(id));
      this.#seen.push(...unseen);
      hasNews = unseen.length > 0;
    } else if (announcementData?.status === 1) this.#withdraw(announcementData.id);
    else if (announcementData) {
      this.m_webAnnouncementsArr.push(announcementData);
      this.#seen.push(String(announcementData.id));
    } else hasNews = false;
    if (hasNews) this.hasNewAnnounceNeedShowInLobby = true;
    return hasNews;
  }

  get #seen() {
    return this.localAnnouncementsIDHisArr;
  }

  #withdraw(id: number) {
    const place = this.m_webAnnouncementsArr.findLastIndex((item) => item.id === id);
    if (place >= 0) this.m_webAnnouncementsArr.splice(place, 1);
    const seenPlace = this.#seen.indexOf(String(id));
    if (seenPlace >= 0) this.#seen.splice(seenPlace, 1);
  }

  /** Returns the announcements, most important first. With `bShowInLobby`, also stores them as seen. */
  getWebWebAnnouncementsArr(bShowInLobby = false) {
    if (bShowInLobby && this.hasNewAnnounceNeedShowInLobby) {
      this.hasNewAnnounceNeedShowInLobby = false;
      const text = this.m_webAnnouncementsArr.map(({ id }) => `${id}|`).join('');
      Fish.GetLocalData().SetGlobalLocalData(SEEN_ANNOUNCEMENTS, text, true);
    }
    return this.m_webAnnouncementsArr.sort((one, other) => other.level - one.level);
  }
}
