import { createHash, randomBytes } from 'node:crypto';
import type { UserId } from '../src/network/schema/World.ts';
import { type Account, completeAccount, GUEST } from './Account.ts';
import type { Store } from './AccountStore.ts';
import type { Directory } from './Directory.ts';
import { Ledger } from './Ledger.ts';

const FIRST_UID = 10001;
/** Id under which the server saves its own notes. No account has it. */
export const NOTES_UID = -1;
export interface Notes {
  uid: number;
  /** The last day, week or month whose prizes were sent, for each type of ranking. */
  closedRankings: Record<number, number>;
  /** Finished rankings that got new scores because the server's clock was set back. */
  reopenedRankings: { rtype: number; period: number }[];
}

const VALID_TOKENS = 16;
/** Unused accounts stay in memory for at least this many milliseconds. */
const MEMORY_TIME = 5 * 60_000;

/** All accounts. Those that aren't in memory are read from disk when needed. */
export class Accounts {
  readonly ledger: Ledger;
  readonly notes: Notes = { uid: NOTES_UID, closedRankings: {}, reopenedRankings: [] };
  readonly #store: Store;
  #nextUid = FIRST_UID;
  /** User ids by the hashes of their login codes. */
  readonly #uids = new Map<string, UserId>();
  /** Weak references to all accounts in memory. No account may be in memory twice. */
  readonly #inMemory = new Map<UserId, WeakRef<Account>>();
  /** Keeps recently used accounts in memory. */
  #recent = [new Set<Account>(), new Set<Account>()];
  readonly #timer = setInterval(() => this.#forget(), MEMORY_TIME).unref();
  /** Valid login tokens, which aren't saved to disk. */
  readonly #tokens = new WeakMap<Account, string[]>();

  constructor(store: Store, directory: Directory) {
    this.#store = store;
    this.ledger = new Ledger(store, (entry) => {
      if (entry !== this.notes) directory.enter(entry);
    });
    Object.assign(this.notes, JSON.parse(store.read(NOTES_UID) ?? '{}'));
    for (const [uid, text] of store.all()) {
      if (uid === NOTES_UID) continue;
      const account = completeAccount(JSON.parse(text));
      this.#uids.set(account.key, uid);
      if (typeof uid === 'number') this.#nextUid = Math.max(this.#nextUid, uid + 1);
      directory.enter(account);
    }
  }

  /** Returns an account for reading. To change it, use `find`. */
  findReadonly(uid: UserId): Readonly<Account> | undefined {
    return this.#get(uid);
  }

  /** Returns an account that you can change. Call this inside `ledger.commit`, so that the changes can be undone. */
  find(uid: UserId): Account | undefined {
    const account = this.#get(uid);
    if (account) this.ledger.touch(account);
    return account;
  }

  isKnown(code: string, loginType: number): boolean {
    return this.#uidOf(code, loginType) !== undefined;
  }

  /** Returns the account that belongs to a login code. Creates one if the code is unknown. */
  openedBy(code: string, loginType: number): Account {
    const uid = this.#uidOf(code, loginType);
    const known = uid && this.find(uid);
    if (known) return known;
    const key = keyOf(code, loginType);
    const account = completeAccount({ uid: this.#nextUid++, key, login_type: loginType });
    this.#uids.set(key, account.uid);
    this.#remember(account);
    this.ledger.changed(account);
    this.ledger.touch(account);
    return account;
  }

  /** Returns a new login token. The last few tokens stay valid. */
  newToken(account: Account): string {
    const token = randomBytes(24).toString('base64url');
    this.#tokens.set(account, [...(this.#tokens.get(account) ?? []), token].slice(-VALID_TOKENS));
    return token;
  }

  withToken(uid: UserId, token: string): Account | undefined {
    const account = this.find(uid);
    return account && this.#tokens.get(account)?.includes(token) ? account : undefined;
  }

  /**
   * Returns the user id for a login code. Ignores whether a guest's code begins with a capital letter, because phone
   * keyboards change that.
   */
  #uidOf(code: string, loginType: number): UserId | undefined {
    const [first, rest] = [code.slice(0, 1), code.slice(1)];
    const spellings =
      loginType === GUEST ? [code, first.toLowerCase() + rest, first.toUpperCase() + rest] : [code];
    return spellings.map((spelling) => this.#uids.get(keyOf(spelling, loginType))).find(Boolean);
  }

  close(): Promise<void> {
    clearInterval(this.#timer);
    return this.ledger.close();
  }

  #get(uid: UserId): Account | undefined {
    const known = this.#inMemory.get(uid)?.deref();
    if (known) this.#recent[0].add(known);
    return known ?? this.#read(uid);
  }

  #read(uid: UserId): Account | undefined {
    const text = uid === NOTES_UID ? undefined : this.#store.read(uid);
    if (text === undefined) return undefined;
    const account = completeAccount(JSON.parse(text));
    // if the server crashed while the player was online, `online_since` is still set
    account.missions.online_since = 0;
    return this.#remember(account);
  }

  #remember(account: Account): Account {
    this.#inMemory.set(account.uid, new WeakRef(account));
    this.#recent[0].add(account);
    return account;
  }

  #forget() {
    this.#recent = [new Set(), this.#recent[0]];
    for (const [uid, account] of this.#inMemory) if (!account.deref()) this.#inMemory.delete(uid);
  }
}

const keyOf = (code: string, loginType: number) =>
  createHash('sha256').update(`${loginType} ${code}`).digest('base64url');
