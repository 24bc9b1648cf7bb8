import { audio, loader, type Sound, storage } from '../../engine/index.ts';
import { KyComponent } from '../KyComponent.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { DuDoreingResPath } from './DuDoreingResPath.ts';

const MUSIC_KEY = 'FISHING_LOCAL_DATA_KEY_MUSIC_VOLUMN';
const EFFECT_KEY = 'FISHING_LOCAL_DATA_KEY_EFFECT_VOLUMN';
const FOLDER = '/Sound/';
const EFFECTS = Object.entries(DuDoreingResPath).flatMap(([key, name]) =>
  key.startsWith('Sound_') ? name : [],
);

/** Returns the stored volume, or "1" if none is stored. The sound is on only if the volume is "1". */
const storedVolume = (key: string) => storage.get(key) || '1';
const toVolume = (text: string) => Number.parseInt(text, 10) || 0;

/**
 * Plays music and effects by the names of their clips.
 *
 * `SetMusicCanPlay` and `SetSoundEffectCanPlay` don't save the player's choice. To save it, also set the volume to 1
 * for "on" or 0 for "off": the next start of the game reads only the saved volumes.
 */
export class KyAudioComponent extends KyComponent {
  static override readonly className: string = 'KyAudioComponent';

  bSoundEnable = false;
  bSoundEffectCanPlay = true;
  bMusicCanPlay = true;
  fEffectVolume = 0.5;
  fMusicVolume = 0;
  /** Loaded effects. */
  readonly mapAudio = new Map<string, Sound>();
  /** The last music. Only one is kept, because decoded music takes up to 24 MB. */
  #music: Sound | null = null;
  #isMusicOn = false;
  /** Effects that are still loading, and those that `PlayEffect` couldn't load. They aren't requested again. */
  readonly bLoadOneAudio = new Set<string>();
  /** Number of calls that started or stopped music. If it changes while music is loading, that music isn't played. */
  #musicCalls = 0;

  override onLoad() {
    this.bSoundEnable = true;
    const music = storedVolume(MUSIC_KEY);
    this.bMusicCanPlay = music === '1';
    if (!this.bMusicCanPlay) this.StopMusic();
    this.SetBackgroundMusicVolume(toVolume(music));
    const effects = storedVolume(EFFECT_KEY);
    this.bSoundEffectCanPlay = effects === '1';
    this.SetEffectsVolume(toVolume(effects));
  }

  /** Plays an effect. If it isn't loaded yet, loads it first. */
  async PlayEffect(audioName: string, bLoop = false) {
    if (!this.bSoundEnable || !this.bSoundEffectCanPlay) return;
    const known = this.mapAudio.get(audioName);
    if (known) {
      audio.playEffect(known, bLoop);
      return;
    }
    if (this.bLoadOneAudio.has(audioName)) return;
    this.bLoadOneAudio.add(audioName);
    const sound = await this.#load(audioName, 'PlayEffect Err    audioName');
    if (!sound) return;
    this.bLoadOneAudio.delete(audioName);
    this.mapAudio.set(audioName, sound);
    audio.playEffect(sound, bLoop);
  }

  /** Loads effects in advance, so that they play without delay. */
  async LoadEffects(arrAudioName: readonly string[]) {
    if (!this.bSoundEffectCanPlay) return;
    for (const name of arrAudioName) {
      if (!this.#isMissing(name)) continue;
      this.bLoadOneAudio.add(name);
      const sound = await this.#load(name, 'LoadEffects Err    audioName');
      if (sound) this.mapAudio.set(name, sound);
      this.bLoadOneAudio.delete(name);
    }
  }

  PrefetchOtherEffects() {
    if (!this.bSoundEffectCanPlay) return;
    for (const name of EFFECTS) {
      const isWanted = () => this.#isMissing(name);
      loader.fetchEarly('sound', FOLDER + name, isWanted).then(() => this.LoadEffects([name]));
    }
  }

  #isMissing(audioName: string) {
    return !this.mapAudio.has(audioName) && !this.bLoadOneAudio.has(audioName);
  }

  /** Replaces the music. The old music continues until the new one is loaded. */
  async PlayMusic(audioName: string, bLoop = true) {
    if (!this.bSoundEnable || !this.bMusicCanPlay) return;
    const call = ++this.#musicCalls;
    const isWanted = () => call === this.#musicCalls;
    const known = this.#music?.name === audioName ? this.#music : null;
    if (known && this.#isMusicOn) return;
    if (!known) await loader.fetchEarly('sound', FOLDER + audioName, isWanted);
    if (!isWanted()) return;
    const sound = known ?? (await this.#load(audioName, 'PlayEffect Err  audioName', isWanted));
    if (!isWanted()) return;
    if (!sound) {
      this.StopMusic();
      return;
    }
    this.#music = sound;
    this.#isMusicOn = true;
    audio.playMusic(sound, bLoop);
  }

  async #load(audioName: string, complaint: string, isWanted = () => true) {
    const goOn = () => {
      if (!isWanted()) throw new Error('other music was requested');
    };
    try {
      const sound = await loader.load('sound', FOLDER + audioName, goOn);
      // the loader needn't keep the sound, because this class does
      loader.release(FOLDER + audioName);
      return sound;
    } catch (error) {
      if (isWanted()) KyGameUtils.FishError('Ky', complaint + audioName, error);
      return null;
    }
  }

  PlayBtnClickEffect() {
    this.PlayEffect(DuDoreingResPath.Sound_ButtonPress);
  }

  StopMusic() {
    this.#musicCalls++;
    this.#isMusicOn = false;
    audio.stopMusic();
  }

  StopAllEffects() {
    audio.stopEffects();
  }

  SetMusicCanPlay(bEnable: boolean) {
    this.bMusicCanPlay = bEnable;
  }

  GetMusicCanPlay() {
    return this.bMusicCanPlay;
  }

  SetSoundEffectCanPlay(bEnable: boolean) {
    this.bSoundEffectCanPlay = bEnable;
  }

  GetSoundEffectCanPlay() {
    return this.bSoundEffectCanPlay;
  }

  /** `fVolume` is from 0 to 1. It is saved on the device. */
  SetBackgroundMusicVolume(fVolume: number) {
    this.fMusicVolume = fVolume;
    audio.musicVolume = fVolume;
    storage.set(MUSIC_KEY, String(fVolume));
  }

  SetEffectsVolume(fVolume: number) {
    this.fEffectVolume = fVolume;
    audio.effectsVolume = fVolume;
    storage.set(EFFECT_KEY, String(fVolume));
  }

  override onDestroy() {
    KyGameUtils.FishError('Ky', '音效component销毁');
  }
}
