/** Some tables contain numbers as text. */
export type TableNumber = number | string;

/** An item and its count, used for prices and rewards. */
export interface ItemCount {
  item_id: number;
  item_count: number;
}
