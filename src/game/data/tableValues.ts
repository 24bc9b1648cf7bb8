/** Some tables contain numbers as text. */
export type TableNumber = number | string;

/** An amount of an item: a price or a reward. */
export interface ItemCount {
  item_id: number;
  item_count: number;
}
