import { host } from '../host.ts';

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
const MOST_AT_ONCE = 4;
let busy = 0;
const waiting: (() => void)[] = [];

/** Does the work when it has its turn. */
export async function inTurn<Result>(work: () => Result): Promise<Awaited<Result>> {
  if (busy === MOST_AT_ONCE) await new Promise<void>((resolve) => waiting.push(resolve));
  else busy++;
  try {
    return await work();
  } finally {
    const next = waiting.shift();
    if (next) next();
    else busy--;
  }
}

interface EarlyFile {
  file: Promise<Blob>;
  /** Of who has asked for it meanwhile. */
  progress?: Progress;
}
/** They were fetched before anybody needed them. Who asks first takes them. */
const early = new Map<string, EarlyFile>();

/** Between two looks whether the line is free, in milliseconds. */
const PAUSE = 200;

/** Nothing is being loaded. */
export async function quiet() {
  do await new Promise((resolve) => setTimeout(resolve, PAUSE));
  while (busy > 0);
}

/** For what will soon be needed. If it fails, whoever needs it asks again. */
export async function readEarly(address: string) {
  if (early.has(address)) return;
  const entry: EarlyFile = { file: readFile(address, (done, total) => entry.progress?.(done, total)) };
  early.set(address, entry);
  await entry.file.catch(() => early.delete(address));
}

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
    return entry.file;
  }
  const line = new AbortController();
  const listen = () => setTimeout(() => line.abort(new Error(`${address}: silence`)), silence);
  let timer = listen();
  try {
    const answer = await files.fetch(address, line.signal);
    if (!answer.ok) throw new FileRefused(`${address}: ${answer.status}`);
    if (!answer.body) return await answer.blob();
    const reader = answer.body.getReader();
    const total = Number(answer.headers.get('content-length'));
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let done = 0;
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      clearTimeout(timer);
      timer = listen();
      parts.push(part.value);
      done += part.value.length;
      progress?.(done, Math.max(done, total));
    }
    return new Blob(parts, { type: answer.headers.get('content-type') ?? '' });
  } finally {
    clearTimeout(timer);
    // where it ended early, the rest shall not come
    line.abort();
  }
}
