import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { world } from '../scene/world.ts';
import type { Sound } from './Sound.ts';

const music = host.makeSoundChannel();
const effects = host.makeSoundChannel();
/** Music that was requested before the first touch. */
let waitingMusic: { sound: Sound; loop: boolean } | null = null;
/**
 * Number of calls that started or stopped music. `startMusic` gives up if this number changes while it loads the music.
 */
let musicCalls = 0;
const playedThisFrame = new Set<Sound>();

/** Effects shorter than this play a little faster or slower each time, so that they don't sound monotonous. */
const SHORT_EFFECT_SECONDS = 0.5;
/** Greatest change of an effect's speed, as a share of its normal speed. */
const SPEED_VARIATION = 0.03;

function speedOf({ start, end }: Sound) {
  return end - start < SHORT_EFFECT_SECONDS ? 1 + SPEED_VARIATION * (2 * host.random() - 1) : 1;
}

/** Milliseconds until a missing part of the music is requested again. */
const RETRY = 10_000;

/** Plays the first part at once and loads the others. Until they arrive, the loaded parts repeat. */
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
  /** Replaces the music. Browsers allow no sound before the first touch, so the music waits for it. */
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

  /** From 0 to 1. */
  set musicVolume(volume: number) {
    music.volume = volume;
  },

  /** Plays an effect, but only once per frame. */
  playEffect(sound: Sound, loop = false) {
    if (playedThisFrame.has(sound) || effects.isPaused || host.isHidden()) return;
    playedThisFrame.add(sound);
    effects.play(sound, loop, speedOf(sound));
  },

  stopEffects() {
    effects.stop();
    effects.isPaused = false;
  },

  /** No code calls this yet. */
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
