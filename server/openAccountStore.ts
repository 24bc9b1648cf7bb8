import { chmodSync, existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Account } from './Account.ts';
import { AccountStore } from './AccountStore.ts';
import { NOTES_UID, type Notes } from './Accounts.ts';
import type { Score } from './rankings.ts';

/** Once all accounts were one text, in which each score said whether its period was closed. */
type OldAccount = Omit<Account, 'scores'> & { scores?: (Score & { isSettled: boolean })[] };

/** The accounts of a folder. Those in a file of old are taken over when there are no others yet; the file stays. */
export function openAccountStore(folder: string): AccountStore {
  const store = new AccountStore(join(folder, 'accounts'));
  const old = join(folder, 'accounts.json');
  // with whatever has been set aside of them
  for (const name of readdirSync(folder)) {
    if (name.startsWith('accounts.json')) chmodSync(join(folder, name), 0o600);
  }
  if (!store.isEmpty || !existsSync(old)) return store;
  try {
    const { accounts } = JSON.parse(readFileSync(old, 'utf8')) as { accounts: OldAccount[] };
    const notes: Notes = { uid: NOTES_UID, closedRankings: {}, reopenedRankings: {} };
    for (const { rtype, period, isSettled } of accounts.flatMap(({ scores = [] }) => scores)) {
      if (isSettled) notes.closedRankings[rtype] = Math.max(notes.closedRankings[rtype] ?? 0, period);
    }
    store.fill([notes, ...accounts].map((entry) => [entry.uid, JSON.stringify(entry)]));
  } catch (error) {
    throw new Error(`the accounts in ${old} cannot be taken over (${(error as Error).message})`);
  }
  return store;
}
