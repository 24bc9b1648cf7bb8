import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { PBUserInfo, UserId } from '../src/network/schema/World.ts';
import { tables } from './tables.ts';

/** A payment order that this server gave to the player. */
export interface Order {
  product_id: number;
  paid: boolean;
}

/**
 * What the server keeps of a player. A section for each subject; where the login answer carries the same thing, the
 * names are those of the message.
 */
export interface Account {
  uid: UserId;
  /** A hash of the code that opens the account: the code itself is like a password. */
  key: string;
  /** Kinds as in the login request: 1 guest, 4 and 11 WeChat, 16 Huawei. */
  login_type: number;
  user: Pick<PBUserInfo, 'nick_name' | 'gold' | 'diamond' | 'pay_pao2' | 'invite_code'>;
  /** Counts by item id; gold and diamonds stand in `user`. */
  items: Record<number, number>;
  /** By order id. */
  orders: Record<string, Order>;
}

/** Only what names the account; every section begins with its start values. */
export type AccountNames = Pick<Account, 'uid' | 'key' | 'login_type'>;

function ownedAtFirst() {
  const given = tables.GetPlayerInitData()?.item ?? [];
  const counts = given.map(({ Item_id, Item_count }) => [Number(Item_id), Number(Item_count)]);
  const { [ITEM_ID.GOLD]: gold = 0, [ITEM_ID.DIAMOND]: diamond = 0, ...items } = Object.fromEntries(counts);
  return { gold, diamond, items };
}

/**
 * A new account, or an older record completed: a section or a field of `user` that it lacks takes its start value.
 */
export function completeAccount(record: AccountNames & Partial<Account>): Account {
  const { gold, diamond, items } = ownedAtFirst();
  return {
    items,
    orders: {},
    ...record,
    user: {
      // Without "-" and "|": the client's login history uses both between names.
      nick_name: `游客${record.uid}`,
      gold,
      diamond,
      pay_pao2: 100,
      invite_code: Number(record.uid).toString(36).toUpperCase(),
      ...record.user,
    },
  };
}
