import { ITEM_ID } from './ITEM_ID.ts';

/** True if the item is gold, which has two ids. */
export const isGold = (itemId: number) => itemId === ITEM_ID.GOLD || itemId === ITEM_ID.GOLD_1;
