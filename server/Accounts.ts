import { createHash, randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync } from 'node:fs';
import { open, rename } from 'node:fs/promises';
import { join } from 'node:path';
import type { UserId } from '../src/network/schema/World.ts';
import { type Account, completeAccount } from './Account.ts';

const FIRST_UID = 10001;
const SAVE_DELAY = 500;
const VALID_TOKENS = 16;

/** All accounts, in memory and in one file. */
export class Accounts {
  readonly #file: string;
  #nextUid = FIRST_UID;
  #list: Account[] = [];
  /** Not in the file: every connection begins with a new login, after a restart too. */
  readonly #tokens = new WeakMap<Account, string[]>();
  /** Since the last save began, or because it failed. */
  #isChanged = false;
  #saving = Promise.resolve();
  #nextSave: Promise<void> | undefined;
  #timer: NodeJS.Timeout | undefined;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    this.#file = join(folder, 'accounts.json');
    if (existsSync(this.#file)) this.#read();
  }

  get all(): readonly Account[] {
    return this.#list;
  }

  find(uid: UserId): Account | undefined {
    return this.#list.find((account) => account.uid === uid);
  }

  withOrder(orderId: string): Account | undefined {
    return this.#list.find(({ orders }) => Object.hasOwn(orders, orderId));
  }

  /** The account that the code opens. An unknown code makes one, a known code never a second. */
  openedBy(code: string, loginType: number): Account {
    const key = createHash('sha256').update(`${loginType} ${code}`).digest('base64url');
    let account = this.#list.find((known) => known.key === key);
    if (!account) {
      account = completeAccount({ uid: this.#nextUid++, key, login_type: loginType });
      this.#list.push(account);
      this.changed();
    }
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

  /** To be called after every change; it is in the file within a second. */
  changed() {
    this.#isChanged = true;
    this.#timer ??= setTimeout(() => {
      this.#timer = undefined;
      this.save().catch((error) => {
        console.error(`The accounts cannot be saved: ${error.message}`);
        this.changed();
      });
    }, SAVE_DELAY);
  }

  /** One at a time: two writers would share the new file. One more serves all who ask meanwhile. */
  save(): Promise<void> {
    this.#nextSave ??= this.#saving.then(() => {
      this.#nextSave = undefined;
      return this.#write();
    });
    this.#saving = this.#nextSave.catch(() => {});
    return this.#nextSave;
  }

  async close(): Promise<void> {
    clearTimeout(this.#timer);
    await this.save();
  }

  #read() {
    // A disk or a right that is missing may come back: nobody starts anew meanwhile.
    const text = readFileSync(this.#file, 'utf8');
    try {
      const { nextUid, accounts } = JSON.parse(text);
      this.#list = accounts.map(completeAccount);
      // after a crash the time that has passed since would count as theirs
      for (const { missions } of this.#list) missions.online_since = 0;
      this.#nextUid = nextUid;
    } catch (error) {
      const aside = `${this.#file}.unreadable-${Date.now()}`;
      renameSync(this.#file, aside);
      console.error(`The accounts cannot be read and are set aside as ${aside}: ${(error as Error).message}`);
    }
  }

  async #write(): Promise<void> {
    if (!this.#isChanged) return;
    this.#isChanged = false;
    const text = JSON.stringify({ nextUid: this.#nextUid, accounts: this.#list }, null, 1);
    try {
      await replaceFile(this.#file, text);
    } catch (error) {
      this.#isChanged = true;
      throw error;
    }
  }
}

/** The new file takes the old one's place as a whole, so that a crash leaves either of them. */
async function replaceFile(path: string, text: string): Promise<void> {
  const file = await open(`${path}.new`, 'w');
  try {
    await file.writeFile(text);
    await file.sync();
  } finally {
    await file.close();
  }
  await rename(`${path}.new`, path);
}
