import type { UserId } from '../src/network/schema/World.ts';
import type { Store } from './AccountStore.ts';

/** Milliseconds until deferred changes, such as those of shots, are saved. */
const SAVE_DELAY = 500;
const RETRY_DELAY = 3000;
const SAVED_AT_ONCE = 100;
/** The server collects the changes of `commit` calls for at most this many milliseconds, to save them together. */
const LONGEST_ROUND = 5;

/** Data that the server saves: either an account, or the state of the rankings (see `Notes`). */
interface Entry {
  uid: UserId;
}

interface Work {
  run: () => void;
  /** Called when the changes are saved, or with an error if they were undone. */
  end: (failure?: unknown) => void;
}

/** Entries that a `commit` may have changed, with their JSON before the change. */
type Before = Map<Entry, string>;

/** What the current `commit` has changed, and the messages it will send. */
interface Progress {
  before: Before;
  /** Functions that send messages to players. They are called when the changes are saved. */
  messages: (() => void)[];
}

/** Work whose changes are saved together. */
interface Round {
  before: Before;
  deferred: Entry[];
  /** Messages to players, sent after saving. If saving fails, those from `commit` functions aren't sent. */
  messages: { tell: () => void; isFromCommit: boolean }[];
}

/**
 * Saves accounts. The changes of a `commit` are saved before players are told about them. Changes reported with
 * `changed` are saved later.
 */
export class Ledger {
  readonly #store: Store;
  readonly #note: (entry: never) => void;
  readonly #works: Work[] = [];
  #isRunning = false;
  #round: Round | undefined;
  #roundEnd = Promise.resolve();
  #progress: Progress | undefined;
  /** Entries that `changed` has reported and that aren't saved yet. */
  readonly #unsaved = new Set<Entry>();
  #timer: NodeJS.Timeout | undefined;
  #isFailing = false;

  /** `note` is called with each entry before it is saved. */
  constructor(store: Store, note: (entry: never) => void) {
    this.#store = store;
    this.#note = note;
  }

  /**
   * Runs `work` and resolves when its changes are saved to disk. If the work throws or its changes can't be saved, they
   * are undone and the promise rejects.
   */
  commit<Result>(work: () => Result): Promise<Result> {
    return new Promise((resolve, reject) => {
      let result: Result;
      this.#works.push({
        run: () => {
          result = work();
        },
        end: (failure) => (failure ? reject(failure) : resolve(result)),
      });
      if (!this.#isRunning) this.#runRounds();
    });
  }

  /** Call this before you change an entry inside a `commit`, so that the change can be undone. */
  touch(entry: Entry) {
    const before = this.#progress?.before;
    if (before && !before.has(entry)) before.set(entry, JSON.stringify(entry));
  }

  /** Call this after a change that needn't be saved at once. */
  changed(entry: Entry) {
    if (this.#progress?.before.has(entry)) return;
    this.#unsaved.add(entry);
    this.#timer ??= setTimeout(
      () => {
        this.#timer = undefined;
        this.save().catch(() => {});
      },
      this.#isFailing ? RETRY_DELAY : SAVE_DELAY,
    );
  }

  /**
   * Returns a promise that resolves when the current save of the entry ends, or undefined if the entry isn't being
   * saved. During a save, only `commit` may change the entry.
   */
  pendingSave(entry: Entry): Promise<void> | undefined {
    return this.#round?.before.has(entry) ? this.#roundEnd : undefined;
  }

  /** Calls `tell`, which sends a message to a player. If the player's account is being saved, waits for that first. */
  tell(entry: Entry | undefined, tell: () => void) {
    if (this.#progress) this.#progress.messages.push(tell);
    else if (entry && this.#round?.before.has(entry))
      this.#round.messages.push({ tell, isFromCommit: false });
    else tell();
  }

  async save(): Promise<void> {
    const waiting = [...this.#unsaved];
    while (waiting.length > 0) {
      const some = waiting.splice(0, SAVED_AT_ONCE);
      await this.commit(() => this.#round?.deferred.push(...some));
    }
  }

  async close(): Promise<void> {
    clearTimeout(this.#timer);
    await this.save().catch(() => {});
    await this.#roundEnd;
    await this.#store.close();
  }

  async #runRounds() {
    this.#isRunning = true;
    while (this.#works.length > 0) {
      // gives other requests a turn
      await new Promise(setImmediate);
      const round: Round = { before: new Map(), deferred: [], messages: [] };
      let finish = () => {};
      this.#round = round;
      this.#roundEnd = new Promise((resolve) => {
        finish = resolve;
      });
      await this.#run(round);
      finish();
    }
    this.#isRunning = false;
  }

  async #run(round: Round) {
    const done: Work[] = [];
    const start = performance.now();
    while (this.#works.length > 0 && performance.now() - start < LONGEST_ROUND) {
      const work = this.#works.shift() as Work;
      if (this.#succeeds(work, round)) done.push(work);
      // if the `commit` has failed, its caller responds first
      await undefined;
    }
    const failure = await this.#write(round);
    this.#round = undefined;
    for (const { tell, isFromCommit } of round.messages) if (!failure || !isFromCommit) tell();
    for (const { end } of done) end(failure);
  }

  /** Runs the work. If it throws, undoes all its changes and returns false. */
  #succeeds(work: Work, round: Round): boolean {
    const progress: Progress = { before: new Map(), messages: [] };
    this.#progress = progress;
    try {
      work.run();
    } catch (error) {
      restore(progress.before);
      work.end(error);
      return false;
    } finally {
      this.#progress = undefined;
    }
    for (const [entry, text] of progress.before) {
      if (!round.before.has(entry)) round.before.set(entry, text);
    }
    round.messages.push(...progress.messages.map((tell) => ({ tell, isFromCommit: true })));
    return true;
  }

  async #write({ before, deferred }: Round): Promise<Error | undefined> {
    const texts = new Map<UserId, string>();
    for (const entry of [...deferred, ...before.keys()]) {
      const text = JSON.stringify(entry);
      const hasWaited = this.#unsaved.delete(entry);
      if (!hasWaited && text === (before.get(entry) ?? text)) continue;
      this.#note(entry as never);
      texts.set(entry.uid, text);
    }
    if (texts.size === 0) return undefined;
    try {
      await this.#store.write(texts);
      this.#isFailing = false;
      return undefined;
    } catch (error) {
      if (!this.#isFailing) console.error(`The accounts cannot be saved: ${(error as Error).message}`);
      this.#isFailing = true;
      restore(before);
      for (const entry of [...before.keys(), ...deferred]) this.changed(entry);
      return error as Error;
    }
  }
}

/** Restores the contents of the entries. Keeps the objects themselves, because other code refers to them. */
function restore(before: Before) {
  for (const [entry, text] of before) {
    for (const key of Object.keys(entry)) Reflect.deleteProperty(entry, key);
    Object.assign(entry, JSON.parse(text));
  }
}
