import { webPage } from './page/webPage.ts';
import type { Box, Point } from './scene/space.ts';

/** Where on the screen, in the host's own units from the upper-left corner of the game's frame. */
export interface TouchHearer {
  /** `time` is that of the host's steady clock. */
  down(id: number, x: number, y: number, time: number): void;
  move(id: number, x: number, y: number, time: number): void;
  up(id: number, x: number, y: number, time: number): void;
  /** Nothing more will come of this finger. */
  lose(id: number): void;
  cancelAll(): void;
  /** A mouse that isn't pressed; null when it has left. */
  hover(point: Point | null): void;
  wheel(point: Point, distance: number): void;
}

/** A decoded clip, as only the host knows it. */
export interface SoundData {
  /** Seconds. */
  readonly duration: number;
  /** Seconds until something is heard, as `onsetOf` finds it: each decoder leaves a silence of its own before a clip. */
  readonly onset: number;
}

/** What is heard of a decoded clip, in seconds. Music rings on beyond its end, where what follows begins. */
export interface SoundClip {
  data: SoundData;
  start: number;
  end: number;
}

/** Sounds with one volume that pause and stop together. */
export interface SoundChannel {
  /** The host allows sounds: see `onSoundAllowed`. */
  open(): void;
  readonly isOpen: boolean;
  isPaused: boolean;
  /** 0 to 1. */
  volume: number;
  /**
   * From its start to its end, and round again; at a speed of 2 twice as fast and an octave higher. What doesn't go round
   * and can't be heard now, as during a phone call, isn't heard later either: all of it would come at once.
   */
  play(sound: SoundClip, loop: boolean, speed: number): void;
  /** Goes on with it where the sound that began last ends, and only then round again. */
  add(sound: SoundClip): void;
  stop(): void;
}

export interface Typeface {
  family: string;
  /** The characters that are taken from it, as in CSS. */
  range: string;
  file: ArrayBuffer;
}

export interface TextInputOptions {
  text: string;
  placeholder: string;
  maxLength?: number;
  keyboard: 'text' | 'number' | 'phone';
  /** Shows a dot for each character. */
  hidden: boolean;
  /** Sizes are design units. */
  look: {
    weight: number;
    size: number;
    family: string;
    color: string;
    placeholderColor: string;
    margin: number;
  };
  /** Heard at every change. */
  typed(text: string): void;
  /** The player is through with it, and goes on to the next box (1), or back to the one before (-1). */
  done(step?: number): void;
}

/** `y` is that of the upper edge; `scale` is that of a design unit. */
export type TextInputPlace = Box & { scale: number };

/** The host's own text box, over the game's: it knows every keyboard and every way to write Chinese. */
export interface TextInput {
  write(text: string): void;
  /** In each frame. */
  place(place: TextInputPlace): void;
  /** Tells `typed` what it holds by now, and goes. */
  close(): void;
}

type Canvas = HTMLCanvasElement | OffscreenCanvas;

/**
 * All that the engine asks of the device and of who shows the game there. Tests put answers of their own in place of
 * these.
 */
export interface Host {
  /** The phone app, the WeChat mini-game or a web page. */
  readonly kind: 'web' | 'wechat' | 'app';
  /** Also set in a browser on such a device. */
  readonly system: 'ios' | 'android' | 'other';
  /** Device clock: milliseconds since the epoch. The player can set it back. */
  now(): number;
  /** Milliseconds of a clock that never goes back. */
  steady(): number;
  /** From 0 up to, but not including, 1. */
  random(): number;
  /** So many, which nobody can guess. */
  secretDigits(count: number): string;

  // the screen
  /** The screen of the game in the host's own units. */
  frameSize(): { width: number; height: number };
  /** Pixels for each of these units. */
  sharpness(): number;
  /** For the game; not seen before `showCanvas`, which tells from then on that the frame's size has changed. */
  makeCanvas(): Canvas;
  showCanvas(canvas: Canvas, resized: () => void): void;
  requestFrame(draw: () => void): number;
  cancelFrame(request: number): void;
  /** The player can't see the game. */
  isHidden(): boolean;
  /** Told of each change. Gives what ends it. */
  onHidden(changed: () => void): () => void;

  // touch, text, sound
  hearTouches(hearer: TouchHearer): void;
  /** Only from within a touch. */
  openTextInput(options: TextInputOptions, place: TextInputPlace): TextInput;
  /** All of them or none. */
  addTypefaces(faces: Typeface[]): Promise<void>;
  decodePicture(file: Blob): Promise<ImageBitmap>;
  decodeSound(file: Blob): Promise<SoundData>;
  makeSoundChannel(): SoundChannel;
  /** Told of each touch that allows the game to sound, before anybody else hears of it. */
  onSoundAllowed(allowed: () => void): void;

  // files and line
  /** Texts that outlive the run. It can throw, or be missing. */
  storage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> | undefined;
  fetch(address: string, options?: RequestInit): Promise<Response>;
  openSocket(address: string): WebSocket;
  /** Begins the whole game anew. */
  restart(): void;
}

/** What a host without a page hands over, before the first script of the game runs. */
export interface BareHost extends Host {
  /** Never seen: texts are painted there. */
  makeSmallCanvas(width: number, height: number): OffscreenCanvas;
}

export const bareHost = (globalThis as { gameHost?: BareHost }).gameHost;
const given: Host = bareHost ?? webPage;

export const host: Host = { ...given };

/** Replaces some answers, all others go back to those of the real host. */
export function setHost(answers: Partial<Host> = {}) {
  Object.assign(host, given, answers);
}
