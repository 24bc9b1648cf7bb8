/**
 * The part of the simulated host that runs on the web page. `gameHost.ts` calls these functions from the game's worker.
 */

import { proxy, transfer } from 'comlink';
import type { SoundData, TextInputOptions, TextInputPlace, TouchHearer } from '../../src/engine/host.ts';
import { gameElement } from '../../src/engine/page/gameElement.ts';
import { webPage } from '../../src/engine/page/webPage.ts';

/** Decoded sounds by id. */
const sounds = new Map<number, SoundData>();
let lastSound = 0;

const state = () => ({
  ...webPage.frameSize(),
  sharpness: webPage.sharpness(),
  isHidden: webPage.isHidden(),
});
export type DeviceState = ReturnType<typeof state>;

export const device = {
  state,

  watch(changed: (now: DeviceState) => void) {
    const tell = () => changed(state());
    new ResizeObserver(tell).observe(gameElement() as HTMLElement);
    webPage.onHidden(tell);
  },

  onHidden(changed: (isHidden: boolean) => void) {
    webPage.onHidden(() => changed(webPage.isHidden()));
  },

  /** Creates the game's canvas. It is transparent until the game draws. */
  makeCanvas() {
    const canvas = (gameElement() as HTMLElement).appendChild(document.createElement('canvas'));
    const drawn = canvas.transferControlToOffscreen();
    return transfer(drawn, [drawn]);
  },

  /** Sends each touch event to the worker. */
  hearTouches(heard: (name: keyof TouchHearer, ...values: unknown[]) => void) {
    const tell =
      (name: keyof TouchHearer) =>
      (...values: unknown[]) =>
        heard(name, ...values);
    webPage.hearTouches({
      ...{ down: tell('down'), move: tell('move'), up: tell('up'), lose: tell('lose') },
      ...{ hover: tell('hover'), wheel: tell('wheel') },
      cancelAll: () => heard('cancelAll'),
    });
  },

  openTextInput: (
    options: Omit<TextInputOptions, 'typed' | 'done'>,
    place: TextInputPlace,
    typed: (text: string) => void,
    done: () => void,
  ) => proxy(webPage.openTextInput({ ...options, typed, done: () => done() }, place)),

  async decodeSound(file: Blob) {
    const sound = await webPage.decodeSound(file);
    sounds.set(++lastSound, sound);
    return { id: lastSound, duration: sound.duration, onset: sound.onset };
  },
  forgetSound: (id: number) => sounds.delete(id),

  makeSoundChannel() {
    const channel = webPage.makeSoundChannel();
    return proxy({
      open: () => channel.open(),
      stop: () => channel.stop(),
      pause: (isPaused: boolean) => {
        channel.isPaused = isPaused;
      },
      setVolume: (volume: number) => {
        channel.volume = volume;
      },
      play(id: number, start: number, end: number, loop: boolean, speed: number) {
        const data = sounds.get(id);
        if (data) channel.play({ data, start, end }, loop, speed);
      },
      add(id: number, start: number, end: number) {
        const data = sounds.get(id);
        if (data) channel.add({ data, start, end });
      },
    });
  },
  onSoundAllowed: (allowed: () => void) => webPage.onSoundAllowed(() => allowed()),

  restart: webPage.restart,
};
