import { chmodSync, mkdirSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';
import type { UserId } from '../src/network/schema/World.ts';

export interface Store {
  read(uid: UserId): string | undefined;
  all(): Iterable<[UserId, string]>;
  /** Saves the texts, and resolves when they are safe on disk. If this fails, none of them is saved. */
  write(texts: ReadonlyMap<UserId, string>): Promise<void>;
  close(): Promise<void>;
}

/**
 * Up to this many pages can be missing at the end of a valid file. The database has reserved them, but never written to
 * them.
 */
const UNWRITTEN_PAGES = 256;

/**
 * Stores the accounts in a database on disk. Only one server can use it at a time, and only the user who runs the
 * server can read its files.
 */
export class AccountStore implements Store {
  readonly #texts: RootDatabase<string, UserId>;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    chmodSync(folder, 0o700);
    try {
      this.#texts = open({
        path: folder,
        encoding: 'string',
        // makes `write` wait until the changes are safe on disk
        overlappingSync: false,
        // without this line, a full disk would stop the server
        eventTurnBatching: false,
      });
      this.#check(join(folder, 'data.mdb'));
    } catch (error) {
      throw new Error(`the accounts in ${folder} cannot be read (${(error as Error).message})`);
    }
    const other = this.#otherServer();
    if (other) {
      throw new Error(`another server uses the accounts in ${folder}.
Stop process ${other}, then run the same command again.`);
    }
    for (const name of readdirSync(folder)) chmodSync(join(folder, name), 0o600);
  }

  /** Throws if a part of the file is missing. The database doesn't check this itself. */
  #check(file: string) {
    const { lastPageNumber, pageSize, entryCount } = this.#texts.getStats() as Record<string, number>;
    // reading past the end of the file would crash the server
    if (statSync(file).size < (lastPageNumber - UNWRITTEN_PAGES) * pageSize)
      throw new Error('the end of the file is missing');
    const found = [...this.#texts.getKeys()].length;
    if (found < entryCount) throw new Error(`only ${found} of ${entryCount} entries were found`);
  }

  /** Returns the process id of another server that uses this database, if there is one. */
  #otherServer(): number | undefined {
    this.read(0);
    this.#texts.readerCheck();
    const readers = Array.from(this.#texts.readerList().matchAll(/^ *(\d+) /gm), ([, id]) => Number(id));
    return readers.find((id) => id !== process.pid);
  }

  read(uid: UserId) {
    return this.#texts.get(uid);
  }

  *all() {
    for (const { key, value } of this.#texts.getRange()) yield [key, value] as [UserId, string];
  }

  /** Replaces the whole contents of the store. */
  fill(texts: Iterable<[UserId, string]>) {
    this.#texts.transactionSync(() => {
      for (const uid of [...this.#texts.getKeys()]) this.#texts.remove(uid);
      for (const [uid, text] of texts) this.#texts.put(uid, text);
    });
  }

  async write(texts: ReadonlyMap<UserId, string>) {
    try {
      await this.#texts.batch(() => {
        for (const [uid, text] of texts) this.#texts.put(uid, text);
      });
    } catch (error) {
      // The error contains another rejected promise, `commitError`. If nothing handled it, Node would end the server.
      (error as { commitError?: Promise<void> }).commitError?.catch(() => {});
      throw error;
    }
  }

  close() {
    return this.#texts.close();
  }
}
