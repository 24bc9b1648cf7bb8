import { billText } from '../data/billText.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import type { ItemCount } from '../data/tableValues.ts';

const icons: Record<number, string | undefined> = {
  [ITEM_ID.TELEPHONE_BILL]: 'zaderuve_common_huafeiIcon',
  [ITEM_ID.JIFEN]: 'zaderuve_common_jifen',
  [ITEM_ID.DRAGON]: 'zaderuve_common_dragonCoinIcon',
  [ITEM_ID.GOLD]: 'zaderuve_common_CoinBg',
};

export const priceIcon = (itemId: number) => icons[itemId] ?? 'zaderuve_common_ticketIcon';

/** Returns the text of a price. Phone credit is in yuan, without trailing zeros. */
export const priceText = ({ item_id, item_count }: ItemCount, quantity = 1) =>
  item_id === ITEM_ID.TELEPHONE_BILL
    ? String(Number(billText(item_count * quantity)))
    : String(item_count * quantity);
