import type { SoundChannel, SoundClip, SoundData } from '../host.ts';

/** Seconds in which a stopped sound fades out. Without fading, it would end with a click. */
const FADE = 0.05;
/** Number of seconds for which clips are scheduled in advance, in case the page is busy later. */
const SCHEDULED_AHEAD = 3;
/** Looped sounds start this many seconds after `play` is called. */
const LOOP_DELAY = 0.1;

export class PageSoundChannel implements SoundChannel {
  #context: AudioContext | undefined;
  #gain: GainNode | undefined;
  #volume = 1;
  #isPaused = false;
  readonly #sources = new Set<AudioBufferSourceNode>();
  /** Clips of the sound that was started last, in the order in which they play. */
  #pieces: SoundClip[] = [];

  constructor() {
    globalThis.document?.addEventListener?.('visibilitychange', () => this.#update());
  }

  /** Creates the audio context, which browsers allow only while handling a touch. */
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

  /** Suspends all sounds while the channel is paused or the page is hidden. */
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
    // the first sound is played even if the audio context isn't running yet
    const isFirst = context.currentTime === 0 && this.#sources.size === 0;
    // drops sounds during a phone call, because they would all play at once when the call ends
    if (!loop && context.state !== 'running' && !isFirst) return;
    const pieces = [sound];
    this.#pieces = pieces;
    let next = 0;
    let time = 0;
    const playOn = () => {
      // if `stop` was called meanwhile, there is a new gain node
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
    // Loops start `LOOP_DELAY` seconds late. The old sound continues until then.
    const end = this.#context.currentTime + LOOP_DELAY + FADE;
    this.#gain.gain.setTargetAtTime(0, end, FADE / 5);
    for (const source of this.#sources) source.stop(end + FADE);
    this.#sources.clear();
    // the old gain node fades out, so the next sound needs a new one
    this.#gain = this.#makeGain(this.#context);
  }
}
