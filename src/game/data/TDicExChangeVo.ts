import type { ItemCount, TableNumber } from './tableValues.ts';

/** Ways to deliver a prize. */
export enum EXCHANGE_ITEMTYPE {
  /** Added to the player's items. */
  GAME_TYPE = 1,
  /** Credited to the player's phone number. */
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

/** A prize with its price in tickets, dragon coins or phone credit. */
export class TDicExChangeVo {
  exchangeID = 0;
  name = '';
  describe = '';
  itemID = 0;
  itemNum = 0;
  /** Items that the player pays for one prize. */
  need_items: ItemCount[] = [];
  itemType = EXCHANGE_ITEMTYPE.GAME_TYPE;
  order = 0;
  /** Tab that shows the prize: 1 for tickets, 3 for dragon coins, 4 for phone credit, other values for none. */
  shopType = 0;
  /** How many pieces of this prize a player can get per day; 0 means no limit. */
  privateLimit = 0;
  /** 0 hides the prize. */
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
