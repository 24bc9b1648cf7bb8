import { createHash, randomBytes } from 'node:crypto';
import type { UserId } from '../src/network/schema/World.ts';
import { type Account, completeAccount, GUEST } from './Account.ts';
import type { Store } from './AccountStore.ts';
import type { Directory } from './Directory.ts';
import { Ledger } from './Ledger.ts';

const FIRST_UID = 10001;
/** Under it the server keeps what it has to remember itself. No account has it. */
export const NOTES_UID = -1;
export interface Notes {
  uid: number;
  /** The last period of each ranking that was closed. */
  closedRankings: Record<number, number>;
  /** Those closed before in which somebody has won since the clock was put back: they close once more. */
  reopenedRankings: { rtype: number; period: number }[];
}

const VALID_TOKENS = 16;
/** Who was not asked for in so many milliseconds, or up to twice as many, leaves the memory. */
const MEMORY_TIME = 5 * 60_000;

/** All accounts: in memory those that somebody plays or has asked for, the others on the disk alone. */
export class Accounts {
  readonly ledger: Ledger;
  readonly notes: Notes = { uid: NOTES_UID, closedRankings: {}, reopenedRankings: [] };
  readonly #store: Store;
  #nextUid = FIRST_UID;
  /** By the hashes of the codes that open them. */
  readonly #uids = new Map<string, UserId>();
  /** As long as anybody holds an account, nobody gets a second copy of it. */
  readonly #inMemory = new Map<UserId, WeakRef<Account>>();
  /** Who was asked for since the clock struck last, and who before that. */
  #recent = [new Set<Account>(), new Set<Account>()];
  readonly #timer = setInterval(() => this.#forget(), MEMORY_TIME).unref();
  /** Not on the disk: every connection begins with a new login, after a restart too. */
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

  /** An account to look at. */
  findReadonly(uid: UserId): Readonly<Account> | undefined {
    return this.#get(uid);
  }

  /** An account to change, in a work of the ledger's. */
  find(uid: UserId): Account | undefined {
    const account = this.#get(uid);
    if (account) this.ledger.touch(account);
    return account;
  }

  isKnown(code: string, loginType: number): boolean {
    return this.#uidOf(code, loginType) !== undefined;
  }

  /** The account that the code opens. An unknown code makes one, a known code never a second. */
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

  /** The client asks again when an answer is slow, and may use any of the tokens that it got. */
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
   * Phone keyboards capitalise the first letter. A guest who typed "Tom" on one device and types "tom" on another gets
   * the same account, unless both exist.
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
    // after a crash the time that has passed since would count as his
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
