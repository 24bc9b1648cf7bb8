import type { SoundChannel, SoundData } from '../host.ts';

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
      this.#gain = this.#context.createGain();
      this.#gain.gain.value = this.#volume;
      this.#gain.connect(this.#context.destination);
    }
    this.#update();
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

  play({ data, start, end }: { data: SoundData; start: number; end: number }, loop: boolean) {
    if (!this.#context || !this.#gain) return;
    const source = this.#context.createBufferSource();
    source.buffer = data as AudioBuffer;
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
    for (const source of this.#sources) source.stop();
    this.#sources.clear();
  }
}
