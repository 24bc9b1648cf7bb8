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

/** Something held, with its record from the tables once the items were asked for. */
export type CachedItem = PBPlayerItemInfo & { dicVo?: TDicItemVo };

/** A new count, under either of the names that messages use. */
export interface ItemChange {
  item_id: number;
  count?: number;
  item_count?: number;
  expire_time?: number;
}

const SEEN_ANNOUNCEMENTS = 'LOCAL_ANNOUNCEMENT';

const isMoney = (itemId: number) => isGold(itemId) || itemId === ITEM_ID.DIAMOND || itemId === ITEM_ID.TICKET;

/**
 * What the player is and has, as the server last said: the one place where every screen reads a count and every answer
 * writes it. Gold and diamonds lie in the player's record, all else in the list that came with the login.
 */
export class TPlayerInfo {
  static #instance: TPlayerInfo | null = null;

  static getInstance() {
    TPlayerInfo.#instance ??= new TPlayerInfo();
    return TPlayerInfo.#instance;
  }

  /** The last login answer. */
  m_playerMsgVo: PbCsPlayerLoginResMsg | null = null;
  readonly user_info = new TPlayerVo();
  m_exchangeAddressInfo: PBExchangeAddress | null = null;
  /** Gold since the last entry into a room that was not won there. */
  goldNotAddToRoomGet = 0;

  m_webAnnouncementsArr: PBSysAnnouncementItem[] = [];
  /** May log in during a maintenance. */
  isWhiteUser = false;
  /** Ids of the announcements that this device has shown, or has got to know in this run. */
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
      // where one player lives is nothing for the next, nor need he wait for what that one ordered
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

  /** Whether a bet would not ruin him within minutes. To any other he goes by himself: nothing leads him there. */
  canAffordBet(bet: number) {
    return this.getPlayerMoney() >= goldForBet(bet);
  }

  getTicketValue() {
    return this.getCacheItemById(ITEM_ID.TICKET)?.count ?? 0;
  }

  // items; before the first login there are none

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

  /** Takes the new count of an item. With `notRefresh` the caller tells of the change later. */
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

  /** Adds to a count, or takes from it. */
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

  /** As the bag shows them: both kinds of rage are one, and two items stand there even when there are none. */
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

  /** What the server has on offer. */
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
   * Takes the whole list, or a single announcement, new or withdrawn. True when the player has something to see.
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

  /** The most important first. `bShowInLobby`: the player sees them now, and only then does the device remember them. */
  getWebWebAnnouncementsArr(bShowInLobby = false) {
    if (bShowInLobby && this.hasNewAnnounceNeedShowInLobby) {
      this.hasNewAnnounceNeedShowInLobby = false;
      const text = this.m_webAnnouncementsArr.map(({ id }) => `${id}|`).join('');
      Fish.GetLocalData().SetGlobalLocalData(SEEN_ANNOUNCEMENTS, text, true);
    }
    return this.m_webAnnouncementsArr.sort((one, other) => other.level - one.level);
  }
}
