import type { SoundChannel, SoundData } from '../host.ts';

/** Seconds until what is stopped has gone: cut off in the middle of a wave, it would click. */
const FADE = 0.05;

export class PageSoundChannel implements SoundChannel {
  #context: AudioContext | undefined;
  #gain: GainNode | undefined;
  #volume = 1;
  #isPaused = false;
  readonly #sources = new Set<AudioBufferSourceNode>();

  constructor() {
    globalThis.document?.addEventListener?.('visibilitychange', () => this.#update());
  }

  /** Browsers allow sound only from within a touch. */
  open() {
    if (!this.#context) {
      this.#context = new AudioContext();
      this.#gain = this.#makeGain(this.#context);
    }
    this.#update();
  }

  #makeGain(context: AudioContext) {
    const gain = context.createGain();
    gain.gain.value = this.#volume;
    gain.connect(context.destination);
    return gain;
  }

  get isOpen() {
    return this.#context !== undefined;
  }

  get isPaused() {
    return this.#isPaused;
  }

  set isPaused(isPaused: boolean) {
    this.#isPaused = isPaused;
    this.#update();
  }

  /** Silent while it is paused or the page is hidden. */
  #update() {
    if (this.#isPaused || document.hidden) this.#context?.suspend();
    else if (this.#context?.state !== 'running') this.#context?.resume();
  }

  get volume() {
    return this.#volume;
  }

  set volume(volume: number) {
    this.#volume = Math.min(Math.max(volume, 0), 1);
    if (this.#gain) this.#gain.gain.value = this.#volume;
  }

  play({ data, start, end }: { data: SoundData; start: number; end: number }, loop: boolean, speed: number) {
    if (!this.#context || !this.#gain) return;
    const source = this.#context.createBufferSource();
    source.buffer = data as SoundData & AudioBuffer;
    source.playbackRate.value = speed;
    source.connect(this.#gain);
    source.onended = () => this.#sources.delete(source);
    this.#sources.add(source);
    if (loop) {
      source.loop = true;
      source.loopStart = start;
      source.loopEnd = end;
      source.start(0, start);
    } else source.start(0, start, end - start);
  }

  stop() {
    if (!this.#context || !this.#gain || this.#sources.size === 0) return;
    const { currentTime } = this.#context;
    this.#gain.gain.setTargetAtTime(0, currentTime, FADE / 5);
    for (const source of this.#sources) source.stop(currentTime + FADE);
    this.#sources.clear();
    // what plays next doesn't fade with it
    this.#gain = this.#makeGain(this.#context);
  }
}
