/**
 * The part of the simulated host that runs in a worker, together with the game. It calls the web page for everything
 * that a worker can't do.
 */

import { proxy, type Remote } from 'comlink';
import type { BareHost, SoundChannel, SoundClip, SoundData, TouchHearer } from '../../src/engine/host.ts';
import { webPage } from '../../src/engine/page/webPage.ts';
import type { Disk } from './Disk.ts';
import type { DeviceState } from './device.ts';
import type { MiniGamePage } from './main.ts';

type Page = Remote<MiniGamePage>;
interface PageSound extends SoundData {
  id: number;
}

/** Lets the page delete a decoded sound when the game doesn't use it any more. */
const forgetLater = (page: Page) => new FinalizationRegistry((id: number) => page.forgetSound(id));

class Channel implements SoundChannel {
  isOpen = false;
  #isPaused = false;
  #volume = 1;
  readonly #channel: ReturnType<Page['makeSoundChannel']>;

  constructor(page: Page) {
    this.#channel = page.makeSoundChannel();
  }

  async open() {
    this.isOpen = true;
    (await this.#channel).open();
  }

  get isPaused() {
    return this.#isPaused;
  }

  set isPaused(isPaused: boolean) {
    this.#isPaused = isPaused;
    this.#channel.then((channel) => channel.pause(isPaused));
  }

  get volume() {
    return this.#volume;
  }

  set volume(volume: number) {
    this.#volume = volume;
    this.#channel.then((channel) => channel.setVolume(volume));
  }

  async play({ data, start, end }: SoundClip, loop: boolean, speed: number) {
    (await this.#channel).play((data as PageSound).id, start, end, loop, speed);
  }

  async add({ data, start, end }: SoundClip) {
    (await this.#channel).add((data as PageSound).id, start, end);
  }

  async stop() {
    (await this.#channel).stop();
  }
}

export interface Start {
  device: DeviceState;
  /** Start of the page's clock, in milliseconds since 1970. */
  timeOrigin: number;
  /** Query of the page's address. "?system=ios" simulates an iPhone. */
  search: string;
}

export async function makeGameHost(page: Page, disk: Disk, start: Start): Promise<BareHost> {
  const canvas = await page.makeCanvas();
  const sounds = forgetLater(page);
  let { device } = start;
  let resized = () => {};
  const hiddenListeners = new Set<() => void>();
  page.watch(
    proxy((now: DeviceState) => {
      const before = device;
      device = now;
      if (before.isHidden !== now.isHidden) for (const changed of hiddenListeners) changed();
      if (before.width !== now.width || before.height !== now.height) resized();
    }),
  );

  return {
    // The game runs in a worker here. The web page's functions for clocks, frames, pictures, typefaces and sockets also
    // work in a worker.
    ...webPage,
    kind: 'wechat',
    system: new URLSearchParams(start.search).get('system') === 'ios' ? 'ios' : 'other',

    frameSize: () => device,
    sharpness: () => device.sharpness,
    makeCanvas: () => canvas,
    makeSmallCanvas: (width, height) => new OffscreenCanvas(width, height),
    showCanvas(_canvas, changed) {
      resized = changed;
    },
    isHidden: () => device.isHidden,
    onHidden(changed) {
      hiddenListeners.add(changed);
      return () => hiddenListeners.delete(changed);
    },

    hearTouches(hearer) {
      const ahead = start.timeOrigin - performance.timeOrigin;
      page.hearTouches(
        proxy((name: keyof TouchHearer, ...values: unknown[]) => {
          // converts the time of a touch from the page's clock to the worker's
          if (values.length === 4) values[3] = Number(values[3]) + ahead;
          (hearer[name] as (...values: unknown[]) => void)(...values);
        }),
      );
    },
    openTextInput({ typed, done, ...options }, place) {
      let isOpen = true;
      const hear = (text: string) => isOpen && typed(text);
      const input = page.openTextInput(options, place, proxy(hear), proxy(done));
      return {
        write: async (text) => (await input).write(text),
        place: async (now) => (await input).place(now),
        async close() {
          isOpen = false;
          (await input).close();
        },
      };
    },
    async decodeSound(file) {
      const sound: PageSound = await page.decodeSound(file);
      sounds.register(sound, sound.id);
      return sound;
    },
    makeSoundChannel: () => new Channel(page),
    onSoundAllowed: (allowed) => page.onSoundAllowed(proxy(allowed)),

    storage: () => disk.storage,
    async fetch(address, options) {
      const file = disk.read(address);
      return file ? new Response(file) : webPage.fetch(address, options);
    },
    restart: () => page.restart(),
  };
}
