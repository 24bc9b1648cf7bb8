import type { ItemCount, TableNumber } from './tableValues.ts';

/** Lists in which products are sold. */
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
  /** Price. The item id names the currency: 99 money in fen, 2 diamonds, 5 gold. */
  needItems: ItemCount[] = [];
  /** Crossed-out price of a daily gift pack, in diamonds. */
  cost = 0;
  /** A `SHOP_TYPE`, or -1 if no list sells the product. */
  stype = -1;
  order = 0;
  /** Badge: 1 great value, 2 hot, otherwise none. */
  tag = 0;
  items: ItemCount[] = [];
  type = SHOP_ITEM_TYPE.NONE;
  /** Number of the picture. */
  index = 0;
  /** Most purchases per player, or per day for daily gift packs; 0 means no limit. */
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
