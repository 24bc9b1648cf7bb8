import type { ItemCount, TableNumber } from './tableValues.ts';

/** How a prize reaches the player. */
export enum EXCHANGE_ITEMTYPE {
  /** Credited in the game. */
  GAME_TYPE = 1,
  /** Credit for the player's phone number. */
  PHONE_TYPE,
  /** Sent to the player's address. */
  INKIND_TYPE,
}

export interface ExchangeRow {
  exchangeID: TableNumber;
  name: string;
  describe: string;
  itemID: TableNumber;
  itemNum: TableNumber;
  need_items: ItemCount[];
  itemType: TableNumber;
  order: TableNumber;
  shopType: TableNumber;
  privateLimit: TableNumber;
  isShow: TableNumber;
}

/** A prize and its price in tickets, dragon coins or phone-bill credit. */
export class TDicExChangeVo {
  exchangeID = 0;
  name = '';
  describe = '';
  itemID = 0;
  itemNum = 0;
  /** The price of one; lists show its first entry. */
  need_items: ItemCount[] = [];
  itemType = EXCHANGE_ITEMTYPE.GAME_TYPE;
  order = 0;
  /** The tab: 1 for tickets, 3 for dragon coins, 4 for phone-bill credit; others are on none. */
  shopType = 0;
  /** How many a player may take a day; 0 for any number. */
  privateLimit = 0;
  /** 0: in no list. */
  isShow = 0;

  initData(row: ExchangeRow) {
    this.exchangeID = Number(row.exchangeID);
    this.name = row.name;
    this.describe = row.describe;
    this.itemID = Number(row.itemID);
    this.itemNum = Number(row.itemNum);
    this.need_items = row.need_items;
    this.itemType = Number(row.itemType);
    this.order = Number(row.order);
    this.shopType = Number(row.shopType);
    this.privateLimit = Number(row.privateLimit);
    this.isShow = Number(row.isShow);
  }
}
