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
  /** The price. Its first entry is the currency: 99 money in fen, 2 diamonds, 5 gold. */
  needItems: ItemCount[] = [];
  /** The higher price, in diamonds, that a preferential gift is compared with. */
  cost = 0;
  /** A `SHOP_TYPE`, or -1 for what no list sells. */
  stype = -1;
  order = 0;
  /** 1 great value, 2 hot; any other value gives no badge. */
  tag = 0;
  items: ItemCount[] = [];
  type = SHOP_ITEM_TYPE.NONE;
  /** Picks the picture. */
  index = 0;
  /** How often a player can buy it, preferential gifts a day; 0 for any number of times. */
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
