import { BetIndexValueVo } from './BetIndexValueVo.ts';
import type { Tables } from './Tables.ts';
import { type ExchangeRow, TDicExChangeVo } from './TDicExChangeVo.ts';
import { TDicItemVo } from './TDicItemVo.ts';
import { TDicRoomVo } from './TDicRoomVo.ts';
import { TDicShopVo } from './TDicShopVo.ts';
import { TDicSkillVo } from './TDicSkillVo.ts';
import { TDicVipVo } from './TDicVipVo.ts';
import type { ItemCount } from './tableValues.ts';

/** Adds or replaces the records of these rows. Keeps all other records. */
function keep<Row, Vo extends { initData(row: Row, index: number): void }>(
  records: Map<number, Vo>,
  Record: new () => Vo,
  rows: Row[],
  keyOf: (record: Vo) => number,
) {
  rows.forEach((row, index) => {
    const record = new Record();
    record.initData(row, index);
    records.set(keyOf(record), record);
  });
}

/** The tables in `resources/config/dicJson`, which define the game's rules. Client and server share this class. */
export class ConfigTables {
  readonly m_itemMap = new Map<number, TDicItemVo>();
  readonly m_exchangeMap = new Map<number, TDicExChangeVo>();
  readonly m_shopMap = new Map<number, TDicShopVo>();
  readonly m_vipMap = new Map<number, TDicVipVo>();
  readonly m_roomMap = new Map<number, TDicRoomVo>();
  readonly m_skillMap = new Map<number, TDicSkillVo>();
  readonly roomBetIndexValueVo = new BetIndexValueVo();
  /** Reward for entering a friend's invitation code. */
  inviteItemArr: ItemCount[] = [];
  /** Rewards for players whose invited friends reach a VIP level. The keys are the levels. */
  readonly inviteCoinMap = new Map<number, ItemCount[]>();
  arrLoadingTips: string[] = [];

  // tables without a class of their own
  m_globalDefine: Tables['global_define'] | null = null;
  notifyDicObject: Tables['notify'] | null = null;
  noticeDicObject: Tables['notice'] | null = null;
  informDicObject: Tables['inform'] | null = null;
  playerInitData: Tables['player_init'] | null = null;
  userAgreeNoticeDicObject: Tables['text'] | null = null;
  dailySignData: Tables['daily_sign'] | null = null;

  /** Reads the given tables. Their keys are file names. */
  readTables(tables: Partial<Tables>) {
    const { Item, exchange, shop, Vip, room, skill, invitationCoinReawrd: invitation } = tables;
    if (Item) keep(this.m_itemMap, TDicItemVo, Item.Items, ({ itemID }) => itemID);
    if (exchange) this.changeDicExchanges(exchange.exchange);
    if (shop) keep(this.m_shopMap, TDicShopVo, shop.products, ({ id }) => id);
    if (Vip) keep(this.m_vipMap, TDicVipVo, Vip.vip, ({ vipIndex }) => vipIndex);
    if (room) {
      keep(this.m_roomMap, TDicRoomVo, room.ROOMCONFIG, ({ ROOM_TYPE }) => ROOM_TYPE);
      this.roomBetIndexValueVo.initData(room.BET_INDEX_VALUE);
    }
    if (skill) keep(this.m_skillMap, TDicSkillVo, skill.skills, ({ id }) => id);
    if (invitation) {
      this.inviteItemArr = invitation.invitationReawrd;
      for (const { vipLevel, rewards } of invitation.invitationCoinReawrd) {
        this.inviteCoinMap.set(vipLevel, rewards);
      }
    }
    this.arrLoadingTips = tables.tips?.tips ?? this.arrLoadingTips;
    this.m_globalDefine = tables.global_define ?? this.m_globalDefine;
    this.notifyDicObject = tables.notify ?? this.notifyDicObject;
    this.noticeDicObject = tables.notice ?? this.noticeDicObject;
    this.informDicObject = tables.inform ?? this.informDicObject;
    this.playerInitData = tables.player_init ?? this.playerInitData;
    this.userAgreeNoticeDicObject = tables.text ?? this.userAgreeNoticeDicObject;
    this.dailySignData = tables.daily_sign ?? this.dailySignData;
  }

  /** Adds or replaces rows of the table "exchange". */
  changeDicExchanges(rows: ExchangeRow[]) {
    keep(this.m_exchangeMap, TDicExChangeVo, rows, ({ exchangeID }) => exchangeID);
  }

  // records of the tables; these functions return undefined if the record doesn't exist

  getDicItemById(itemId: number | string) {
    return this.m_itemMap.get(Number(itemId));
  }

  getDicExchangeVoById(exchangeID: number) {
    return this.m_exchangeMap.get(exchangeID);
  }

  getShopItemById(id: number) {
    return this.m_shopMap.get(id);
  }

  getVipDicVoByLevel(level: number) {
    return this.m_vipMap.get(level);
  }

  getDicVipMap() {
    return this.m_vipMap;
  }

  getDicSkillVoById(skillId: number) {
    return this.m_skillMap.get(skillId);
  }

  /** Returns the skill that starts when a player uses the item. */
  getSkillOfItem(itemId: number) {
    return this.getDicSkillVoById(this.getDicItemById(itemId)?.skillId ?? 0);
  }

  getTDicRoomVoByRoomType(roomType: number) {
    return this.m_roomMap.get(roomType);
  }

  /** Returns the room at this position in the table. */
  getTDicRoomVoByIndex(index: number) {
    return [...this.m_roomMap.values()].find((room) => room.index === index);
  }

  // values of the other tables

  getGlobalDeFineValue<Key extends keyof Tables['global_define']>(key: Key) {
    return this.m_globalDefine?.[key];
  }

  /** Returns how many bullets one player can have in flight. */
  GetBulletLimit() {
    return this.m_globalDefine?.private_bullet_limit ?? 20;
  }

  GetInformJsonByKey<Key extends keyof Tables['inform']>(key: Key) {
    return this.informDicObject?.[key] ?? null;
  }

  /** Returns the items that new players start with. */
  GetPlayerInitData() {
    return this.playerInitData;
  }

  /** Returns the texts of the service agreement and the privacy policy. */
  GetUserAgreeNoticeDicObject() {
    return this.userAgreeNoticeDicObject?.text;
  }

  getInviteItemArr() {
    return this.inviteItemArr;
  }

  getAllInviteCoinInfo() {
    return this.inviteCoinMap;
  }

  getInviteCoinInfoByVip(vipLevel: number) {
    return this.inviteCoinMap.get(vipLevel);
  }
}
