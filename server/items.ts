import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import { isGold } from '../src/game/data/isGold.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { emResponseCode } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import { Refusal } from './Refusal.ts';

const { CODE_GOLD_NOT_ENOUGH, CODE_DIAMOND_NOT_ENOUGH, CODE_NOT_ENOUGH_LOTTERY, CODE_ITEM_NOT_ENOUGH } =
  emResponseCode;

const shortages: Record<number, number> = {
  [ITEM_ID.GOLD]: CODE_GOLD_NOT_ENOUGH,
  [ITEM_ID.DIAMOND]: CODE_DIAMOND_NOT_ENOUGH,
  [ITEM_ID.TICKET]: CODE_NOT_ENOUGH_LOTTERY,
};

export function countOf({ user, items }: Account, itemId: number): number {
  if (isGold(itemId)) return user.gold;
  return itemId === ITEM_ID.DIAMOND ? user.diamond : (items[itemId] ?? 0);
}

/**
 * Adds items to an account, and removes those with a negative count. If the account has too little of one item, throws
 * a `Refusal` and changes nothing.
 */
export function changeItems(account: Account, changes: ItemCount[]) {
  const counts = new Map<number, number>();
  for (const { item_id, item_count } of changes) {
    const id = isGold(item_id) ? ITEM_ID.GOLD : item_id;
    counts.set(id, (counts.get(id) ?? countOf(account, id)) + item_count);
  }
  for (const [id, count] of counts) {
    if (count < 0) throw new Refusal(shortages[id] ?? CODE_ITEM_NOT_ENOUGH);
  }
  for (const [id, count] of counts) {
    if (id === ITEM_ID.GOLD) account.user.gold = count;
    else if (id === ITEM_ID.DIAMOND) account.user.diamond = count;
    else if (count > 0) account.items[id] = count;
    else delete account.items[id];
  }
}
