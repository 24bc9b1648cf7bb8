import { world } from '../scene/world.ts';
import { Channel } from './Channel.ts';
import type { Sound } from './Sound.ts';

const music = new Channel();
const effects = new Channel();
/** Waits for the first touch. */
let wanted: { sound: Sound; loop: boolean } | null = null;
const soundedNow = new Set<Sound>();

export const audio = {
  /** Replaces what plays. Before the first touch the last one asked for waits for it. */
  playMusic(sound: Sound, loop = true) {
    audio.stopMusic();
    if (music.isOpen) music.play(sound, loop);
    else wanted = { sound, loop };
  },

  stopMusic() {
    wanted = null;
    music.stop();
    music.isPaused = false;
  },

  pauseMusic() {
    music.isPaused = true;
  },

  resumeMusic() {
    music.isPaused = false;
  },

  get musicVolume() {
    return music.volume;
  },

  /** 0 to 1. */
  set musicVolume(volume: number) {
    music.volume = volume;
  },

  /** Several calls for one sound in a frame would only be louder: it sounds once. */
  playEffect(sound: Sound, loop = false) {
    if (soundedNow.has(sound) || effects.isPaused || document.hidden) return;
    soundedNow.add(sound);
    effects.play(sound, loop);
  },

  stopEffects() {
    effects.stop();
    effects.isPaused = false;
  },

  pauseEffects() {
    effects.isPaused = true;
  },

  resumeEffects() {
    effects.isPaused = false;
  },

  get effectsVolume() {
    return effects.volume;
  },

  set effectsVolume(volume: number) {
    effects.volume = volume;
  },
};

world.onBeforeDrawing(() => soundedNow.clear());

/** Also after a phone call, which silences the page until the next touch. */
function allowSound() {
  music.open();
  effects.open();
  if (wanted) music.play(wanted.sound, wanted.loop);
  wanted = null;
}

function pageChanged() {
  music.update();
  effects.update();
}

// Before anyone else hears the touch, so that its own click sounds too. Fingers count when they are lifted.
for (const event of ['pointerup', 'touchend', 'keydown'])
  globalThis.addEventListener?.(event, allowSound, true);
globalThis.document?.addEventListener?.('visibilitychange', pageChanged);
