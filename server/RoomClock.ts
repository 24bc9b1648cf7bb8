/** Length of a frame, in milliseconds. */
export const FRAME_LENGTH = 50;

interface Work {
  time: number;
  run: () => void;
}

/**
 * Counts the frames of a room's wave, 20 a second. The frame is calculated from the time, because timers can be late.
 */
export class RoomClock {
  readonly #now: () => number;
  #waveStart: number;
  #timer: NodeJS.Timeout | undefined;
  readonly #waiting: Work[] = [];

  /** Tests pass their own clock, and call `run` after moving it. */
  constructor(now: () => number = () => performance.now()) {
    this.#now = now;
    this.#waveStart = now();
  }

  get frame(): number {
    return Math.floor((this.#now() - this.#waveStart) / FRAME_LENGTH);
  }

  /**
   * Starts the next wave. `atFrame` is the frame of the current wave at which the next one begins. It can be in the
   * past.
   */
  startWave(atFrame = this.frame) {
    this.#waveStart += atFrame * FRAME_LENGTH;
  }

  /** Calls `run` when the wave reaches the frame. Returns a function that cancels this. */
  at(frame: number, run: () => void): () => void {
    const work = { time: this.#waveStart + frame * FRAME_LENGTH, run };
    const next = this.#waiting.findIndex((other) => other.time > work.time);
    this.#waiting.splice(next < 0 ? this.#waiting.length : next, 0, work);
    this.#setTimer();
    return () => {
      const index = this.#waiting.indexOf(work);
      if (index >= 0) this.#waiting.splice(index, 1);
    };
  }

  run() {
    while (this.#waiting.length > 0 && this.#waiting[0].time <= this.#now()) {
      const work = this.#waiting.shift() as Work;
      try {
        work.run();
      } catch (error) {
        // an error in one room must not affect the others
        console.error('Scheduled work of a room failed:', error);
      }
    }
    this.#setTimer();
  }

  stop() {
    this.#waiting.length = 0;
    clearTimeout(this.#timer);
  }

  #setTimer() {
    clearTimeout(this.#timer);
    if (this.#waiting.length === 0) return;
    this.#timer = setTimeout(() => this.run(), Math.max(1, this.#waiting[0].time - this.#now()));
  }
}
