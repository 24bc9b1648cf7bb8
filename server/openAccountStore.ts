import { chmodSync, existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Account } from './Account.ts';
import { AccountStore } from './AccountStore.ts';
import { NOTES_UID, type Notes } from './Accounts.ts';
import type { Score } from './rankings.ts';

/**
 * An account in accounts.json, where older versions stored the accounts. Each of its scores has a field `isSettled`,
 * which is true if the prize for the score was sent.
 */
type OldAccount = Omit<Account, 'scores'> & { scores?: (Score & { isSettled: boolean })[] };

/** True if any player has shot or paid. */
function isInUse(store: AccountStore): boolean {
  for (const [, text] of store.all()) {
    const { total_fire_gold = 0, orders = {} }: Partial<Account> = JSON.parse(text);
    if (total_fire_gold > 0 || Object.keys(orders).length > 0) return true;
  }
  return false;
}

/**
 * Opens the database of accounts in a folder. Older versions kept the accounts in accounts.json. This file is imported,
 * unless players have already used the database.
 */
export function openAccountStore(folder: string): AccountStore {
  const store = new AccountStore(join(folder, 'accounts'));
  const old = join(folder, 'accounts.json');
  // keeps other users of this computer from reading accounts.json and its backups
  for (const name of readdirSync(folder)) {
    if (name.startsWith('accounts.json')) chmodSync(join(folder, name), 0o600);
  }
  if (!existsSync(old)) return store;
  try {
    const { accounts } = JSON.parse(readFileSync(old, 'utf8')) as { accounts: OldAccount[] };
    if (accounts.every(({ uid, key }) => store.read(uid)?.includes(key))) return store;
    if (isInUse(store)) throw new Error('players have played since');
    const notes: Notes = { uid: NOTES_UID, closedRankings: {}, reopenedRankings: [] };
    for (const { rtype, period, isSettled } of accounts.flatMap(({ scores = [] }) => scores)) {
      if (isSettled) notes.closedRankings[rtype] = Math.max(notes.closedRankings[rtype] ?? 0, period);
    }
    store.fill([notes, ...accounts].map((entry) => [entry.uid, JSON.stringify(entry)]));
  } catch (error) {
    const problem = `the accounts in ${old} cannot be imported (${(error as Error).message})`;
    if (!isInUse(store)) throw new Error(problem);
    console.error(`Started without old accounts: ${problem}`);
  }
  return store;
}
