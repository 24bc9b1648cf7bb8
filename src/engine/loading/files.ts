import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { WorkQueue } from './WorkQueue.ts';

/** Fetches the game's files. Tests and the gallery replace `fetch`. */
export const files = {
  fetch: (address: string, signal?: AbortSignal): Promise<Response> => host.fetch(address, { signal }),
};

/**
 * Called while a file is loading, with the number of bytes that have arrived and the size of the file. To cancel the
 * request, throw an error.
 */
export type Progress = (done: number, total: number) => void;

/** Thrown when the server responds with an error, for example because the file doesn't exist. */
export class FileRefused extends Error {}

const LONGEST_SILENCE = 10_000;

/** Queue for files that the game is waiting for. If too many files loaded at once, some would time out. */
const needed = new WorkQueue(4);

let freeSince = 0;

/** Adds a task to the queue `needed`, and returns its result. With `isNext`, it starts before all waiting tasks. */
export async function runQueued<Result>(work: () => Result, isNext = false): Promise<Awaited<Result>> {
  try {
    return await needed.run(work, isNext);
  } finally {
    freeSince = host.steady();
  }
}

interface EarlyFile {
  file: Promise<Blob>;
  /** Reports the progress to the game. Undefined until the game needs the file. */
  progress?: Progress;
}
/** Files that were requested before the game needed them, by address. `readFile` takes them from here. */
const early = new Map<string, EarlyFile>();

/** Loading counts as finished once the game hasn't waited for any file for this many milliseconds. */
const PAUSE = 200;

/** True if the game isn't waiting for any file. Sounds, and files that are fetched early, don't count. */
export const isNothingLoading = () => needed.isIdle && host.steady() - freeSince >= PAUSE;

/** Queue for files that will soon be needed. */
const soonNeeded = new WorkQueue(2);
/** Sounds have queues of their own, so that a sound that never arrives doesn't block other files. */
const sounds = { needed: new WorkQueue(1), soonNeeded: new WorkQueue(1) };

/** Waits until nothing else is loading, then fetches a file for later. Stops if `isWanted` returns false. */
export const readEarly = (address: string, isWanted: () => boolean) =>
  soonNeeded.run(() => readWhen(isNothingLoading, address, isWanted));

/** Like `readEarly`, but for sounds, which are fetched after all other files. */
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

/** Time when the game last received data of a file, by the host's `steady` clock. */
export const lastDataAt = () => dataAt;

/** Fetches a file. Gives up if no data arrives for `silence` milliseconds. */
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
    // stops the transfer if it isn't complete
    controller.abort();
  }
}

export const readSound = (address: string, progress?: Progress) =>
  sounds.needed.run(() => readFile(address, progress));
