import type { SoundChannel, SoundClip, SoundData } from '../host.ts';

/** Seconds until what is stopped has gone: cut off in the middle of a wave, it would click. */
const FADE = 0.05;
/** Seconds from the moment in which it is settled what comes next until it begins: the page can be busy then. */
const SCHEDULED_AHEAD = 3;
/** Seconds before a loop begins: a source that is told to begin now begins a moment late, and would miss the next. */
const LOOP_DELAY = 0.1;

export class PageSoundChannel implements SoundChannel {
  #context: AudioContext | undefined;
  #gain: GainNode | undefined;
  #volume = 1;
  #isPaused = false;
  readonly #sources = new Set<AudioBufferSourceNode>();
  /** Of the sound that began last. */
  #pieces: SoundClip[] = [];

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

  play(sound: SoundClip, loop: boolean, speed: number) {
    const [context, gain] = [this.#context, this.#gain];
    if (!context || !gain) return;
    // Phones stop it for a call: what began meanwhile would all be heard at once. Only the first touch's sound waits.
    const isFirst = context.currentTime === 0 && this.#sources.size === 0;
    if (!loop && context.state !== 'running' && !isFirst) return;
    const pieces = [sound];
    this.#pieces = pieces;
    let next = 0;
    let time = 0;
    const playOn = () => {
      // it was stopped
      if (gain !== this.#gain) return;
      while (time < context.currentTime + SCHEDULED_AHEAD) {
        if (loop) next %= pieces.length;
        if (next === pieces.length) return;
        const piece = pieces[next++];
        time = Math.max(time, context.currentTime + (loop ? LOOP_DELAY : 0));
        this.#start(piece, time, speed, context, gain);
        time += (piece.end - piece.start) / speed;
      }
      setTimeout(playOn, 1000);
    };
    playOn();
  }

  #start({ data, start }: SoundClip, time: number, speed: number, context: AudioContext, gain: GainNode) {
    const source = context.createBufferSource();
    source.buffer = data as SoundData & AudioBuffer;
    source.playbackRate.value = speed;
    source.connect(gain);
    source.onended = () => this.#sources.delete(source);
    this.#sources.add(source);
    source.start(time, start);
  }

  add(sound: SoundClip) {
    this.#pieces.push(sound);
  }

  stop() {
    if (!this.#context || !this.#gain) return;
    // by then a loop that takes its place is heard
    const end = this.#context.currentTime + LOOP_DELAY + FADE;
    this.#gain.gain.setTargetAtTime(0, end, FADE / 5);
    for (const source of this.#sources) source.stop(end + FADE);
    this.#sources.clear();
    // what plays next doesn't fade with it
    this.#gain = this.#makeGain(this.#context);
  }
}
