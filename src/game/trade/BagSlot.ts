import type { TDicItemVo } from '../data/TDicItemVo.ts';

/** An item, or a part of one of which there are many, as it lies in the bag. */
export interface BagSlot {
  item_id: number;
  /** At most `ITEM_COUNT`. */
  count: number;
  dicVo: TDicItemVo;
}

/** So many go into one slot. */
export const ITEM_COUNT = 999;
