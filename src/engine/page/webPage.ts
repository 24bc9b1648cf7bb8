import type { Host } from '../host.ts';
import { phoneShell } from '../phoneShell.ts';
import { onsetOf } from '../sound/onsetOf.ts';
import { gameElement } from './gameElement.ts';
import { hearTouches } from './hearTouches.ts';
import { openTextInput } from './openTextInput.ts';
import { PageSoundChannel } from './PageSoundChannel.ts';

/** That of the clips themselves: a higher one would only fill memory. */
const SAMPLE_RATE = 32_000;

const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {};

/** In development the page's address can name them, as in "?kind=app&system=ios". */
const parameters = new URLSearchParams(import.meta.env.DEV ? globalThis.location?.search : '');
const choice = <Answer extends string>(name: string, answers: readonly Answer[]) =>
  answers.find((answer) => answer === parameters.get(name));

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

/** Stands in the game's page itself, which needs it before any script has come: it asks first whether anybody answers. */
const { startAgain = () => location.reload() } = globalThis as { startAgain?: () => void };

/** Where a browser page answers. Only this folder knows the page. */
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
        // Display has one weight. It is declared for all, or the browser would thicken it by itself.
        new FontFace(family, file, { unicodeRange: range, weight: '100 900' }).load(),
      ),
    );
    // a worker has them too
    const { fonts } = (globalThis.document ?? globalThis) as { fonts: FontFaceSet };
    for (const face of loaded) fonts.add(face);
  },
  decodePicture: (file) => createImageBitmap(file, { premultiplyAlpha: 'premultiply' }),
  // needs no permission to sound, so clips can be ready before the first touch
  async decodeSound(file) {
    const context = new OfflineAudioContext(1, 1, SAMPLE_RATE);
    const sound = await context.decodeAudioData(await file.arrayBuffer());
    return Object.assign(sound, { onset: onsetOf(sound.getChannelData(0), sound.sampleRate) });
  },
  makeSoundChannel: () => new PageSoundChannel(),
  onSoundAllowed(allowed) {
    // Fingers count when they are lifted. A phone call silences the page until the next touch.
    for (const event of ['pointerup', 'touchend', 'keydown'])
      globalThis.addEventListener?.(event, allowed, true);
  },

  storage: () => globalThis.localStorage,
  fetch: (address, options) => fetch(address, options),
  openSocket: (address) => new WebSocket(address),
  restart: startAgain,
};
