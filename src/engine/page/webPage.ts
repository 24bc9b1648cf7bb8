import type { Host } from '../host.ts';
import { phoneShell } from '../phoneShell.ts';
import { onsetOf } from '../sound/onsetOf.ts';
import { gameElement } from './gameElement.ts';
import { hearTouches } from './hearTouches.ts';
import { openTextInput } from './openTextInput.ts';
import { PageSoundChannel } from './PageSoundChannel.ts';

/** Sample rate of the game's sound files. */
const SAMPLE_RATE = 32_000;

const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {};

/** In development, the page's address can set `kind` and `system`, as in "?kind=app&system=ios". */
const parameters = new URLSearchParams(import.meta.env.DEV ? globalThis.location?.search : '');
const choice = <Answer extends string>(name: string, answers: readonly Answer[]) =>
  answers.find((answer) => answer === parameters.get(name));

/** Checks for the phone app first, because the phone app can also have the mini-game's global `wx`. */
function findKind(): Host['kind'] {
  if (phoneShell()) return 'app';
  return 'wx' in globalThis ? 'wechat' : 'web';
}

function findSystem(): Host['system'] {
  // iPads call themselves "Macintosh", but real Macs have no touch screen
  if (/iPhone|iPad|iPod/.test(userAgent) || (/Macintosh/.test(userAgent) && maxTouchPoints > 1)) return 'ios';
  return /Android/.test(userAgent) ? 'android' : 'other';
}

/** Waits until the server responds, then reloads the page. Defined in index.html. */
const { startAgain = () => location.reload() } = globalThis as { startAgain?: () => void };

/** The host for the web version, and for the phone app, which shows the game in a web view. */
export const webPage: Host = {
  kind: choice('kind', ['web', 'wechat', 'app']) ?? findKind(),
  system: choice('system', ['ios', 'android', 'other']) ?? findSystem(),
  now: () => Date.now(),
  steady: () => performance.now(),
  random: () => Math.random(),
  secretDigits: (count) =>
    Array.from(crypto.getRandomValues(new Uint32Array(count)), (number) => number % 10).join(''),

  frameSize: () => ({
    width: gameElement()?.clientWidth || 750,
    height: gameElement()?.clientHeight || 1334,
  }),
  sharpness: () => globalThis.devicePixelRatio || 1,
  makeCanvas: () => document.createElement('canvas'),
  showCanvas(canvas, resized) {
    const element = gameElement() as HTMLElement;
    element.append(canvas as HTMLCanvasElement);
    new ResizeObserver(resized).observe(element);
  },
  requestFrame: (draw) => requestAnimationFrame(draw),
  cancelFrame: (request) => cancelAnimationFrame(request),
  isHidden: () => document.hidden,
  onHidden(changed) {
    globalThis.document?.addEventListener?.('visibilitychange', changed);
    return () => document.removeEventListener('visibilitychange', changed);
  },

  hearTouches: (hearer) => hearTouches(gameElement()?.querySelector('canvas') as HTMLCanvasElement, hearer),
  openTextInput,
  async addTypefaces(faces) {
    const loaded = await Promise.all(
      faces.map(({ family, range, file }) =>
        // The file is registered for all weights. Otherwise, the browser would make its own bold letters from it.
        new FontFace(family, file, { unicodeRange: range, weight: '100 900' }).load(),
      ),
    );
    // in a worker, `fonts` is a global
    const { fonts } = (globalThis.document ?? globalThis) as { fonts: FontFaceSet };
    for (const face of loaded) fonts.add(face);
  },
  decodePicture: (file) => createImageBitmap(file, { premultiplyAlpha: 'premultiply' }),
  // unlike a normal audio context, an offline one works before the first touch
  async decodeSound(file) {
    const context = new OfflineAudioContext(1, 1, SAMPLE_RATE);
    const sound = await context.decodeAudioData(await file.arrayBuffer());
    return Object.assign(sound, { onset: onsetOf(sound.getChannelData(0), sound.sampleRate) });
  },
  makeSoundChannel: () => new PageSoundChannel(),
  onSoundAllowed(allowed) {
    // Browsers only allow sounds after the player has lifted a finger or pressed a key. The listeners are never
    // removed, because a phone call can stop the sound until the next touch.
    for (const event of ['pointerup', 'touchend', 'keydown'])
      globalThis.addEventListener?.(event, allowed, true);
  },

  storage: () => globalThis.localStorage,
  fetch: (address, options) => fetch(address, options),
  openSocket: (address) => new WebSocket(address),
  restart: startAgain,
};
