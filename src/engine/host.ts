import { webPage } from './page/webPage.ts';
import type { Box, Point } from './scene/space.ts';

/** Receives touches. Positions are in the host's own units, measured from the upper-left corner of the game. */
export interface TouchHearer {
  /** `time` is in milliseconds, like `steady()`. */
  down(id: number, x: number, y: number, time: number): void;
  move(id: number, x: number, y: number, time: number): void;
  up(id: number, x: number, y: number, time: number): void;
  /** Called when a touch has ended in any way. If `up` wasn't called before, this cancels the touch. */
  lose(id: number): void;
  cancelAll(): void;
  /** Receives the position of the mouse while no button is pressed, and null when the mouse leaves the game. */
  hover(point: Point | null): void;
  wheel(point: Point, distance: number): void;
}

/** A decoded sound, in the host's own format. */
export interface SoundData {
  /** Length in seconds. */
  readonly duration: number;
  /** Seconds of silence at the start of the decoded sound. Measured by `onsetOf`. */
  readonly onset: number;
}

/** A part of a decoded sound. `start` and `end` are in seconds. */
export interface SoundClip {
  data: SoundData;
  start: number;
  end: number;
}

/** A group of sounds that share a volume and are paused and stopped together. */
export interface SoundChannel {
  /** Makes the channel ready to play. Call this when the host allows sounds: see `onSoundAllowed`. */
  open(): void;
  readonly isOpen: boolean;
  isPaused: boolean;
  /** From 0 to 1. */
  volume: number;
  /**
   * Plays a clip once or, with `loop`, again and again. A `speed` of 2 makes it twice as fast and an octave higher.
   * During a phone call, clips without `loop` are dropped.
   */
  play(sound: SoundClip, loop: boolean, speed: number): void;
  /** Appends a clip to the sound that was started last. If this sound is played in a loop, the clip joins the loop. */
  add(sound: SoundClip): void;
  stop(): void;
}

export interface Typeface {
  family: string;
  /** The characters for which this typeface is used, written as in CSS `unicode-range`. */
  range: string;
  file: ArrayBuffer;
}

export interface TextInputOptions {
  text: string;
  placeholder: string;
  maxLength?: number;
  keyboard: 'text' | 'number' | 'phone';
  /** True to show dots instead of the characters, as for passwords. */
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
  /** Called when the player has changed the text. */
  typed(text: string): void;
  /** Called when the player has finished typing. `step` is 1 to go on to the next text box, and -1 to go back. */
  done(step?: number): void;
}

/**
 * Place of a text box, in host units. `x` and `y` are its upper-left corner. `scale` is the number of host units in a
 * design unit.
 */
export type TextInputPlace = Box & { scale: number };

/** The host's own text box, for example an input element on a web page. It covers the game's text box. */
export interface TextInput {
  write(text: string): void;
  /** Moves the text box. Called in each frame. */
  place(place: TextInputPlace): void;
  /** Calls `typed` with the final text, then removes the text box. */
  close(): void;
}

type Canvas = HTMLCanvasElement | OffscreenCanvas;

/** Everything that the engine needs from the platform that runs the game. Tests replace parts of it with `setHost`. */
export interface Host {
  /** A web page, the WeChat mini-game or the phone app. */
  readonly kind: 'web' | 'wechat' | 'app';
  /** The device's operating system, even if the game runs in a browser. */
  readonly system: 'ios' | 'android' | 'other';
  /** Milliseconds since 1970, by the device's clock. The player can set that clock back. */
  now(): number;
  /** Milliseconds on a clock that the player can't change. */
  steady(): number;
  /** A random number from 0 (included) to 1 (excluded). */
  random(): number;
  /** Random digits that nobody can guess. */
  secretDigits(count: number): string;

  // the screen
  /** Size of the area in which the game is shown, in the host's own units. */
  frameSize(): { width: number; height: number };
  /** Number of pixels per unit of `frameSize`. On web pages, this unit is a CSS pixel. */
  sharpness(): number;
  /** Creates the game's canvas. It is invisible until `showCanvas` is called. */
  makeCanvas(): Canvas;
  /** Shows the canvas. Calls `resized` each time the size of the game's area has changed. */
  showCanvas(canvas: Canvas, resized: () => void): void;
  requestFrame(draw: () => void): number;
  cancelFrame(request: number): void;
  /** True while the player can't see the game. */
  isHidden(): boolean;
  /** Calls `changed` when the game is hidden or shown again. Returns a function that unsubscribes. */
  onHidden(changed: () => void): () => void;

  // touch, text, sound
  hearTouches(hearer: TouchHearer): void;
  /** Opens the host's text box. Call this while handling a touch. Otherwise, browsers don't open the keyboard. */
  openTextInput(options: TextInputOptions, place: TextInputPlace): TextInput;
  /** Adds all typefaces, or none if one of them fails. */
  addTypefaces(faces: Typeface[]): Promise<void>;
  decodePicture(file: Blob): Promise<ImageBitmap>;
  decodeSound(file: Blob): Promise<SoundData>;
  makeSoundChannel(): SoundChannel;
  /**
   * Calls `allowed` each time the player lifts a finger or presses a key, before other code handles this. Browsers play
   * no sounds before the first touch or key press.
   */
  onSoundAllowed(allowed: () => void): void;

  // files and connections
  /** Storage for texts that are kept after the game is closed. It can be missing, and its methods can throw. */
  storage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> | undefined;
  fetch(address: string, options?: RequestInit): Promise<Response>;
  openSocket(address: string): WebSocket;
  restart(): void;
}

/**
 * A host that runs the game without a web page. Before the game's first script runs, the host must provide this object
 * as the global `gameHost`.
 */
export interface BareHost extends Host {
  /** Creates an invisible canvas, for painting texts. */
  makeSmallCanvas(width: number, height: number): OffscreenCanvas;
}

export const bareHost = (globalThis as { gameHost?: BareHost }).gameHost;
const given: Host = bareHost ?? webPage;

export const host: Host = { ...given };

/** Replaces parts of the host in tests. Resets all other parts. */
export function setHost(answers: Partial<Host> = {}) {
  Object.assign(host, given, answers);
}
