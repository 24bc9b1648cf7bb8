import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { world } from '../scene/world.ts';
import type { Sound } from './Sound.ts';

const music = host.makeSoundChannel();
const effects = host.makeSoundChannel();
/** Waits for the first touch. */
let waitingMusic: { sound: Sound; loop: boolean } | null = null;
/** Counts who has asked for music, or for its end. */
let musicCalls = 0;
const playedThisFrame = new Set<Sound>();

/** Seconds. Shorter effects come again and again: always the same, they would tire the ear. */
const SHORT_EFFECT_SECONDS = 0.5;
const SPEED_VARIATION = 0.03;

function speedOf({ start, end }: Sound) {
  return end - start < SHORT_EFFECT_SECONDS ? 1 + SPEED_VARIATION * (2 * host.random() - 1) : 1;
}

/** Milliseconds until a piece of music that didn't come is asked for again. */
const RETRY = 10_000;

/** The first piece begins at once. The others come one after the other, while those that are there go round. */
async function startMusic(sound: Sound, loop: boolean) {
  const call = ++musicCalls;
  const isWanted = () => call === musicCalls;
  music.play(sound, loop, 1);
  for (let piece = sound; piece.loadNext && isWanted(); ) {
    const next = await piece.loadNext(isWanted).catch(() => null);
    if (!isWanted()) return;
    if (next) {
      music.add(next);
      piece = next;
    } else await pause(RETRY);
  }
}

export const audio = {
  /** Replaces what plays. Before the first touch the last one asked for waits for it. */
  playMusic(sound: Sound, loop = true) {
    audio.stopMusic();
    if (music.isOpen) startMusic(sound, loop);
    else waitingMusic = { sound, loop };
  },

  stopMusic() {
    waitingMusic = null;
    musicCalls++;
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
    if (playedThisFrame.has(sound) || effects.isPaused || host.isHidden()) return;
    playedThisFrame.add(sound);
    effects.play(sound, loop, speedOf(sound));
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

world.onBeforeDrawing(() => playedThisFrame.clear());

host.onSoundAllowed(() => {
  music.open();
  effects.open();
  if (waitingMusic) startMusic(waitingMusic.sound, waitingMusic.loop);
  waitingMusic = null;
});
