/** Tables hold numbers as such or as decimal texts. */
export type TableNumber = number | string;

/** So many of an item: a price, or what is given. */
export interface ItemCount {
  item_id: number;
  item_count: number;
}
