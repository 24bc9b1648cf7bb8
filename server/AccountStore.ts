import { chmodSync, mkdirSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';
import type { UserId } from '../src/network/schema/World.ts';

/** Texts by their owners' ids. Those that are written together are there together, or none of them is. */
export interface Store {
  read(uid: UserId): string | undefined;
  all(): Iterable<[UserId, string]>;
  /** Resolves when everything is on the disk, also if the power fails right after. */
  write(texts: ReadonlyMap<UserId, string>): Promise<void>;
  close(): Promise<void>;
}

/** Pages that the file may lack at its end: the last ones may have been given back before they were ever written. */
const UNWRITTEN_PAGES = 256;

/** The store on the disk. It belongs to one server while that lives, and can be read by its owner alone. */
export class AccountStore implements Store {
  readonly #texts: RootDatabase<string, UserId>;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    chmodSync(folder, 0o700);
    try {
      this.#texts = open({
        path: folder,
        encoding: 'string',
        // else a promise would be kept before its change is on the disk
        overlappingSync: false,
        // else some promises are nobody's, and end the server when the disk is full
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

  /** The database itself says nothing when a part is missing. */
  #check(file: string) {
    const { lastPageNumber, pageSize, entryCount } = this.#texts.getStats() as Record<string, number>;
    // reading past the end would kill the server
    if (statSync(file).size < (lastPageNumber - UNWRITTEN_PAGES) * pageSize)
      throw new Error('the end is missing');
    const found = [...this.#texts.getKeys()].length;
    if (found < entryCount) throw new Error(`only ${found} of ${entryCount} are there`);
  }

  /** Its process. Each reader stands in a list from which the database strikes the dead. */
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

  /** Whatever was there before is gone. */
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
      // the same once more, which would end the server if nobody heard it
      (error as { commitError?: Promise<void> }).commitError?.catch(() => {});
      throw error;
    }
  }

  close() {
    return this.#texts.close();
  }
}
