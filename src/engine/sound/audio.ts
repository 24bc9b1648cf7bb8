import { host } from '../host.ts';
import { world } from '../scene/world.ts';
import type { Sound } from './Sound.ts';

const music = host.makeSoundChannel();
const effects = host.makeSoundChannel();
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
    if (soundedNow.has(sound) || effects.isPaused || host.isHidden()) return;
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

host.onSoundAllowed(() => {
  music.open();
  effects.open();
  if (wanted) music.play(wanted.sound, wanted.loop);
  wanted = null;
});
