import type { UserId } from '../src/network/schema/World.ts';
import type { Store } from './AccountStore.ts';

/** Changes that can wait, such as shots, are on the disk after about this time. */
const SAVE_DELAY = 500;
const RETRY_DELAY = 3000;
const SAVED_AT_ONCE = 100;
/** Then others get their turn, even if more work is waiting. */
const LONGEST_ROUND = 5;

interface Entry {
  uid: UserId;
}

interface Work {
  run: () => void;
  /** Called when all of the work is on the disk, or with the reason why none of it has happened. */
  end: (failure?: unknown) => void;
}

/** Entries as they were before they changed. */
type Before = Map<Entry, string>;

/** A work that is running. */
interface Progress {
  /** The entries that it has touched. */
  before: Before;
  /** What players are told if it succeeds. */
  messages: (() => void)[];
}

/** Works whose changes are written together. */
interface Round {
  /** What the works got hold of, as it was before. */
  before: Before;
  /** What has waited until now. */
  deferred: Entry[];
  /** What players are told meanwhile. If the disk fails, only what the works say themselves is not true. */
  messages: { tell: () => void; isOfWork: boolean }[];
}

/**
 * Sees to it that nobody hears of a change before it is on the disk. One flush serves all who have asked for it while
 * the last one was under way.
 */
export class Ledger {
  readonly #store: Store;
  readonly #note: (entry: never) => void;
  readonly #works: Work[] = [];
  #isRunning = false;
  #round: Round | undefined;
  #roundEnd = Promise.resolve();
  #progress: Progress | undefined;
  /** Changed since it was written. */
  readonly #unsaved = new Set<Entry>();
  #timer: NodeJS.Timeout | undefined;
  #isFailing = false;

  /** Each entry is noted before it is written. */
  constructor(store: Store, note: (entry: never) => void) {
    this.#store = store;
    this.#note = note;
  }

  /**
   * Does the work, and resolves when all that it has changed is on the disk. If the work throws, or its changes can't be
   * saved, all entries are as they were before it, and this rejects.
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

  /** To be called before a work changes an entry. */
  touch(entry: Entry) {
    const before = this.#progress?.before;
    if (before && !before.has(entry)) before.set(entry, JSON.stringify(entry));
  }

  /** To be called after a change that can wait. */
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

  /** Something to wait for while an entry is on its way to the disk: until then nobody else may change it. */
  pendingSave(entry: Entry): Promise<void> | undefined {
    return this.#round?.before.has(entry) ? this.#roundEnd : undefined;
  }

  /** Tells the owner of an entry something, in its order, and not before it is true. */
  tell(entry: Entry | undefined, tell: () => void) {
    if (this.#progress) this.#progress.messages.push(tell);
    else if (entry && this.#round?.before.has(entry)) this.#round.messages.push({ tell, isOfWork: false });
    else tell();
  }

  /** Writes what has waited until now. */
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
      // whatever has arrived by now comes along, and whatever needs no round has its turn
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
      // some of its news come right after it
      await undefined;
    }
    const failure = await this.#write(round);
    this.#round = undefined;
    for (const { tell, isOfWork } of round.messages) if (!failure || !isOfWork) tell();
    for (const { end } of done) end(failure);
  }

  /** Half of a work would be worse than none: an order could count as delivered without its goods. */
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
    round.messages.push(...progress.messages.map((tell) => ({ tell, isOfWork: true })));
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

/** The entries themselves stay, since players hold them; everything in them is replaced. */
function restore(before: Before) {
  for (const [entry, text] of before) {
    for (const key of Object.keys(entry)) Reflect.deleteProperty(entry, key);
    Object.assign(entry, JSON.parse(text));
  }
}
