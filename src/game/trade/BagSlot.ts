import type { TDicItemVo } from '../data/TDicItemVo.ts';

/** A slot of the bag. Large amounts of an item take several slots. */
export interface BagSlot {
  item_id: number;
  count: number;
  dicVo: TDicItemVo;
}

/** Maximum `count` of a slot. */
export const ITEM_COUNT = 999;
