import { beforeEach, expect, test, vi } from 'vitest';
import { Ledger } from './Ledger.ts';

/** A simulated disk. The test decides when each write ends, and whether the disk is full. */
const disk = { texts: new Map(), flushes: [] as (() => void)[], isFull: false };
let ledger: Ledger;
let one: { uid: number; gold: number };
let other: typeof one;
const told: string[] = [];

beforeEach(() => {
  Object.assign(disk, { texts: new Map(), flushes: [], isFull: false });
  told.length = 0;
  [one, other] = [1, 2].map((uid) => ({ uid, gold: 10 }));
  const write = (texts: ReadonlyMap<unknown, string>) =>
    new Promise<void>((resolve, reject) => {
      disk.flushes.push(() => {
        if (disk.isFull) return reject(new Error('full'));
        for (const [uid, text] of texts) disk.texts.set(uid, JSON.parse(text).gold);
        resolve();
      });
    });
  ledger = new Ledger({ read: () => undefined, all: () => [], write, close: async () => {} }, () => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // stops the clock, so that the ledger doesn't save too early
  vi.spyOn(performance, 'now').mockReturnValue(0);
});

/** Waits until the ledger has run all commits and begun to save their changes. */
const begin = () => new Promise(setImmediate);
const flush = async () => {
  await vi.waitFor(() => expect(disk.flushes).not.toHaveLength(0), { interval: 1 });
  disk.flushes.shift()?.();
};
const give = (gold: number) =>
  ledger.commit(() => {
    ledger.touch(one);
    ledger.touch(other);
    one.gold -= gold;
    other.gold += gold;
    ledger.tell(other, () => told.push(`got ${gold}`));
  });

test('sends messages about a change after it is saved, and saves waiting commits together', async () => {
  const works = [give(1), give(2), give(3)];
  await begin();
  ledger.tell(one, () => told.push('after it'));
  ledger.tell({ uid: 3 }, () => told.push('not concerned'));
  expect([told, disk.texts.size]).toEqual([['not concerned'], 0]);
  await flush();
  await Promise.all(works);
  expect(told.slice(1).sort()).toEqual(['after it', 'got 1', 'got 2', 'got 3']);
  expect([...disk.texts, disk.flushes.length]).toEqual([[1, 4], [2, 16], 0]);
});

test('undoes a commit that throws, but not others of the same round', async () => {
  const failing = ledger.commit(() => {
    ledger.touch(one);
    Object.assign(one, { gold: 0, isPaid: true });
    ledger.tell(one, () => told.push('lost'));
    throw new Error('half-way');
  });
  const works = [give(1), failing.catch(({ message }) => message), give(2)];
  await begin();
  await flush();
  expect((await Promise.all(works))[1]).toBe('half-way');
  expect([one, other.gold, told]).toEqual([{ uid: 1, gold: 7 }, 13, ['got 1', 'got 2']]);
});

test('undoes a commit that could not be saved, and keeps deferred changes for later', async () => {
  one.gold = 7;
  ledger.changed(one);
  disk.isFull = true;
  const work = give(5);
  await begin();
  ledger.tell(one, () => told.push('a new wave'));
  const outcome = expect(work).rejects.toThrow('full');
  await flush();
  await outcome;
  expect([one.gold, other.gold, told]).toEqual([7, 10, ['a new wave']]);
  disk.isFull = false;
  const saved = ledger.save();
  await flush();
  await saved;
  expect([...disk.texts]).toEqual([
    [1, 7],
    [2, 10],
  ]);
});

test('returns a promise for an entry that is being saved, and does not save unchanged entries', async () => {
  const work = give(1);
  await begin();
  expect(ledger.pendingSave(one)).toBeInstanceOf(Promise);
  expect(ledger.pendingSave({ uid: 3 })).toBeUndefined();
  await flush();
  await work;
  expect(ledger.pendingSave(one)).toBeUndefined();
  await ledger.commit(() => ledger.touch(one));
  expect(disk.flushes).toHaveLength(0);
});
