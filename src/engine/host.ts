import { webPage } from './page/webPage.ts';
import type { Box, Point } from './scene/space.ts';

/** Receives touches. Positions are in the host's own units, from the upper-left corner of the game's frame. */
export interface TouchHearer {
  /** `time` is in milliseconds of the host's `steady` clock. */
  down(id: number, x: number, y: number, time: number): void;
  move(id: number, x: number, y: number, time: number): void;
  up(id: number, x: number, y: number, time: number): void;
  /** Called when no more events of a touch can come. Cancels it if its end was never reported. */
  lose(id: number): void;
  cancelAll(): void;
  /** Position of the mouse while no button is pressed; null when it has left the game. */
  hover(point: Point | null): void;
  wheel(point: Point, distance: number): void;
}

/** A decoded sound, in the host's own format. */
export interface SoundData {
  /** In seconds. */
  readonly duration: number;
  /** Seconds until the sound can be heard, found by `onsetOf`: decoders add some silence at the start. */
  readonly onset: number;
}

/** The part of a decoded sound to play, in seconds. Music still sounds after `end`, while the next clip begins. */
export interface SoundClip {
  data: SoundData;
  start: number;
  end: number;
}

/** A group of sounds that share a volume and are paused and stopped together. */
export interface SoundChannel {
  /** Call it when the host allows sounds: see `onSoundAllowed`. */
  open(): void;
  readonly isOpen: boolean;
  isPaused: boolean;
  /** From 0 to 1. */
  volume: number;
  /**
   * Plays a clip once, or in a loop. At a `speed` of 2, it is twice as fast and an octave higher. Without `loop`, the
   * clip is dropped if nothing can be heard now, for example during a phone call. Otherwise, all clips started
   * meanwhile would sound at once afterwards.
   */
  play(sound: SoundClip, loop: boolean, speed: number): void;
  /** Adds a clip to the sound that was started last. It plays after that sound, and a loop then repeats both. */
  add(sound: SoundClip): void;
  stop(): void;
}

export interface Typeface {
  family: string;
  /** The characters that it is used for, as in CSS `unicode-range`. */
  range: string;
  file: ArrayBuffer;
}

export interface TextInputOptions {
  text: string;
  placeholder: string;
  maxLength?: number;
  keyboard: 'text' | 'number' | 'phone';
  /** True to show dots instead of the characters. */
  hidden: boolean;
  /** Sizes are in design units. */
  look: {
    weight: number;
    size: number;
    family: string;
    color: string;
    placeholderColor: string;
    margin: number;
  };
  /** Called at every change. */
  typed(text: string): void;
  /** Called when the player has finished typing. `step` is 1 to go on to the next text box and -1 to go back. */
  done(step?: number): void;
}

/** The box in the host's units, with `x` and `y` at its upper-left corner. `scale` is the size of a design unit. */
export type TextInputPlace = Box & { scale: number };

/** The host's own text box. It is shown over that of the game, because it supports every keyboard and input method. */
export interface TextInput {
  write(text: string): void;
  /** Called in each frame. */
  place(place: TextInputPlace): void;
  /** Calls `typed` with the final text, then removes the text box. */
  close(): void;
}

type Canvas = HTMLCanvasElement | OffscreenCanvas;

/** Everything that the engine needs from the platform that runs the game. Tests replace parts of it with `setHost`. */
export interface Host {
  /** A web page, the WeChat mini-game or the phone app. */
  readonly kind: 'web' | 'wechat' | 'app';
  /** The operating system of the device, also in a browser. */
  readonly system: 'ios' | 'android' | 'other';
  /** Milliseconds since 1970 by the device's clock. The player can set it back. */
  now(): number;
  /** Milliseconds of a clock that can't be set back. */
  steady(): number;
  /** At least 0 and less than 1. */
  random(): number;
  /** Random digits that nobody can guess. */
  secretDigits(count: number): string;

  // the screen
  /** Size of the game's frame, in the host's own units. */
  frameSize(): { width: number; height: number };
  /** Pixels per host unit. */
  sharpness(): number;
  /** Creates the game's canvas. It is invisible until `showCanvas` is called. */
  makeCanvas(): Canvas;
  /** Calls `resized` each time the size of the game's frame has changed. */
  showCanvas(canvas: Canvas, resized: () => void): void;
  requestFrame(draw: () => void): number;
  cancelFrame(request: number): void;
  /** True while the player can't see the game. */
  isHidden(): boolean;
  /** Calls `changed` when the game is hidden or shown again. Returns a function that unsubscribes. */
  onHidden(changed: () => void): () => void;

  // touch, text, sound
  hearTouches(hearer: TouchHearer): void;
  /** Call it only while handling a touch. At other times, browsers don't open the keyboard. */
  openTextInput(options: TextInputOptions, place: TextInputPlace): TextInput;
  /** Adds all typefaces, or none if one of them fails. */
  addTypefaces(faces: Typeface[]): Promise<void>;
  decodePicture(file: Blob): Promise<ImageBitmap>;
  decodeSound(file: Blob): Promise<SoundData>;
  makeSoundChannel(): SoundChannel;
  /** Calls `allowed` at each touch that allows the game to play sounds, before other code handles the touch. */
  onSoundAllowed(allowed: () => void): void;

  // files and connections
  /** Texts that are kept after the game is closed. The storage can be missing or throw. */
  storage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> | undefined;
  fetch(address: string, options?: RequestInit): Promise<Response>;
  openSocket(address: string): WebSocket;
  restart(): void;
}

/** A host without a web page. Before the game's first script runs, it must set this object as the global `gameHost`. */
export interface BareHost extends Host {
  /** Creates an invisible canvas, for painting texts. */
  makeSmallCanvas(width: number, height: number): OffscreenCanvas;
}

export const bareHost = (globalThis as { gameHost?: BareHost }).gameHost;
const given: Host = bareHost ?? webPage;

export const host: Host = { ...given };

/** Replaces parts of the host in tests. All other parts are reset to the real host's. */
export function setHost(answers: Partial<Host> = {}) {
  Object.assign(host, given, answers);
}
