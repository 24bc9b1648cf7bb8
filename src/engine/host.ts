import { phoneShell } from './phoneShell.ts';

/** What the engine asks of the device and page it runs on. Tests put an object of their own in its place. */
export interface Host {
  /** The phone app, the WeChat mini-game or a web page. */
  readonly kind: 'web' | 'wechat' | 'app';
  /** Also set in a browser on such a device. */
  readonly system: 'ios' | 'android' | 'other';
  /** The screen of the game in the host's own units. */
  frameSize(): { width: number; height: number };
  /** Device clock: milliseconds since the epoch. The player can set it back. */
  now(): number;
  /** Milliseconds of a clock that never goes back. */
  steady(): number;
  /** From 0 up to, but not including, 1. */
  random(): number;
}

const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {};

/** In development the page's address can name them, as in "?kind=app&system=ios". */
const asked = new URLSearchParams(import.meta.env.DEV ? globalThis.location?.search : '');
const choice = <Answer extends string>(name: string, answers: readonly Answer[]) =>
  answers.find((answer) => answer === asked.get(name));

/** In the phone app the mini-game's object can be at hand too. */
function findKind(): Host['kind'] {
  if (phoneShell()) return 'app';
  return 'wx' in globalThis ? 'wechat' : 'web';
}

function findSystem(): Host['system'] {
  // an iPad calls itself a Macintosh, but those have no touch screen
  if (/iPhone|iPad|iPod/.test(userAgent) || (/Macintosh/.test(userAgent) && maxTouchPoints > 1)) return 'ios';
  return /Android/.test(userAgent) ? 'android' : 'other';
}

/** Where a browser page answers; `frame` is the element that holds the game. */
const webPage: Host = {
  kind: choice('kind', ['web', 'wechat', 'app']) ?? findKind(),
  system: choice('system', ['ios', 'android', 'other']) ?? findSystem(),
  frameSize() {
    const frame = globalThis.document?.getElementById('game');
    return { width: frame?.clientWidth || 750, height: frame?.clientHeight || 1334 };
  },
  now: () => Date.now(),
  steady: () => performance.now(),
  random: () => Math.random(),
};

export const host: Host = { ...webPage };

/** Replaces some answers, all others go back to those of a web page. */
export function setHost(answers: Partial<Host> = {}) {
  Object.assign(host, webPage, answers);
}
