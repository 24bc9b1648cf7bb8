import type { ItemCount, TableNumber } from './tableValues.ts';

/** The list in which a product is sold. */
export enum SHOP_TYPE {
  DIAMONDS = 1,
  COIN,
  PREFERENTIAL,
  FIRST_RECHARGE,
}

export enum SHOP_ITEM_TYPE {
  NONE,
  TIME,
  MONTHLY_CARD,
  FIRST,
  GROUP,
}

export interface ShopRow {
  id: TableNumber;
  name: string;
  need_items: ItemCount[];
  items: ItemCount[];
  type: SHOP_ITEM_TYPE;
  limit_count: TableNumber;
  stype?: TableNumber;
  order?: TableNumber;
  index?: number;
  tag?: TableNumber;
  cost?: TableNumber;
}

export class TDicShopVo {
  id = 0;
  name = '';
  /** Price. The item's id is the currency: 2 for diamonds, 5 for gold, 99 for money in fen (0.01 yuan). */
  needItems: ItemCount[] = [];
  /** Old price that is shown crossed out for daily gift packs, in diamonds. */
  cost = 0;
  /** Type of the product: a value of `SHOP_TYPE`, or -1. */
  stype = -1;
  order = 0;
  /** Badge on the product: 1 for "great value", 2 for "hot", other values for none. */
  tag = 0;
  items: ItemCount[] = [];
  type = SHOP_ITEM_TYPE.NONE;
  /** Number of the product's picture. */
  index = 0;
  /** How often each player can buy the product; for daily gift packs, how often per day. 0 means no limit. */
  limit_count = 0;

  initData(row: ShopRow) {
    this.id = Number(row.id);
    this.name = row.name;
    this.needItems = row.need_items;
    this.cost = Number(row.cost);
    this.stype = Number(row.stype) || -1;
    this.order = Number(row.order);
    this.tag = Number(row.tag);
    this.items = row.items;
    this.type = row.type;
    this.index = row.index || 0;
    this.limit_count = Number(row.limit_count);
  }
}
