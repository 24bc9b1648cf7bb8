import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { WorkQueue } from './WorkQueue.ts';

/** Everything that is loaded while the game runs comes through here, in tests and in the gallery from elsewhere. */
export const files = {
  fetch: (address: string, signal?: AbortSignal): Promise<Response> => host.fetch(address, { signal }),
};

/** `total` is only known when the server tells it. Who doesn't want the file any more throws. */
export type Progress = (done: number, total: number) => void;

/** The line is good, but the server doesn't give the file: waiting for it can be in vain. */
export class FileRefused extends Error {}

const LONGEST_SILENCE = 10_000;

/** More at a time would only wait in the browser, and be given up for their silence. */
const needed = new WorkQueue(4);

let freeSince = 0;

/** Does the work that the game waits for when it has its turn, or as the next one. */
export async function runQueued<Result>(work: () => Result, isNext = false): Promise<Awaited<Result>> {
  try {
    return await needed.run(work, isNext);
  } finally {
    freeSince = host.steady();
  }
}

interface EarlyFile {
  file: Promise<Blob>;
  /** Of who has asked for it meanwhile. */
  progress?: Progress;
}
/** They were fetched before anybody needed them. Who asks first takes them. */
const early = new Map<string, EarlyFile>();

/** A line that is free for so many milliseconds is not only between two files of a place. */
const PAUSE = 200;

/** Nothing that the game waits for is coming in. */
export const isNothingLoading = () => needed.isIdle && host.steady() - freeSince >= PAUSE;

/** Two at a time: while one is only asked for, the other comes in. */
const soonNeeded = new WorkQueue(2);
/** The game goes on without sounds, so they have turns of their own: one that doesn't come holds up no other file. */
const sounds = { needed: new WorkQueue(1), soonNeeded: new WorkQueue(1) };

/**
 * Brings a file that will soon be needed, once nobody waits for any other, in the order of the calls. It ends early when
 * the file isn't wanted any more; if it fails, whoever needs the file asks again.
 */
export const readEarly = (address: string, isWanted: () => boolean) =>
  soonNeeded.run(() => readWhen(isNothingLoading, address, isWanted));

/** The same for a sound, after all else that will be needed. */
export const readSoundEarly = (address: string, isWanted: () => boolean) =>
  sounds.soonNeeded.run(() => readWhen(() => isNothingLoading() && soonNeeded.isIdle, address, isWanted));

async function readWhen(isFree: () => boolean, address: string, isWanted: () => boolean) {
  while (!isFree()) await pause(PAUSE / 4);
  if (!early.has(address) && isWanted()) await fetchEarly(address, isWanted);
}

async function fetchEarly(address: string, isWanted: () => boolean) {
  const entry: EarlyFile = {
    file: readFile(address, (done, total) => {
      if (entry.progress) entry.progress(done, total);
      else if (!isWanted()) throw new Error(`${address} isn't wanted any more`);
    }),
  };
  early.set(address, entry);
  await entry.file.catch(() => early.delete(address));
}

let dataAt = 0;

/** When something of a file came in last, by the steady clock. */
export const lastDataAt = () => dataAt;

/**
 * Reports while the file comes in, so that a slow line can be told from a dead one.
 *
 * A connection that says nothing for `silence` milliseconds is given up. It can have died without a word, and a browser
 * opens only a few: a handful of dead ones would hold up every other request of the game.
 */
export async function readFile(
  address: string,
  progress?: Progress,
  silence = LONGEST_SILENCE,
): Promise<Blob> {
  const entry = early.get(address);
  if (entry) {
    early.delete(address);
    entry.progress = progress;
    return entry.file.catch(() => readFile(address, progress, silence));
  }
  const controller = new AbortController();
  const listen = () => setTimeout(() => controller.abort(new Error(`${address}: silence`)), silence);
  let timer = listen();
  try {
    const answer = await files.fetch(address, controller.signal);
    if (!answer.ok) throw new FileRefused(`${address}: ${answer.status}`);
    if (!answer.body) return await answer.blob();
    const reader = answer.body.getReader();
    const total = Number(answer.headers.get('content-length'));
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let done = 0;
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      clearTimeout(timer);
      timer = listen();
      dataAt = host.steady();
      parts.push(part.value);
      done += part.value.length;
      progress?.(done, Math.max(done, total));
    }
    return new Blob(parts, { type: answer.headers.get('content-type') ?? '' });
  } finally {
    clearTimeout(timer);
    // where it ended early, the rest shall not come
    controller.abort();
  }
}

export const readSound = (address: string, progress?: Progress) =>
  sounds.needed.run(() => readFile(address, progress));
