/** In milliseconds. */
export const FRAME_LENGTH = 50;

interface Work {
  time: number;
  run: () => void;
}

/**
 * The running frame of a room's wave, in steps of 0.05 s. It is read off a steady clock, so that a late timer or a
 * busy server never puts the room behind its players.
 */
export class RoomClock {
  readonly #now: () => number;
  #waveStart: number;
  #timer: NodeJS.Timeout | undefined;
  readonly #waiting: Work[] = [];

  /** A test gives a clock of its own and calls `run` after moving it. */
  constructor(now: () => number = () => performance.now()) {
    this.#now = now;
    this.#waveStart = now();
  }

  get frame(): number {
    return Math.floor((this.#now() - this.#waveStart) / FRAME_LENGTH);
  }

  /**
   * The given frame becomes frame 0 of the next wave. Naming the frame at which the wave was due, instead of taking
   * the present one, keeps a late call from shifting it. Work that is set already keeps its moment.
   */
  startWave(atFrame = this.frame) {
    this.#waveStart += atFrame * FRAME_LENGTH;
  }

  /** Runs the work once, when the wave has reached the frame. Gives a function that calls it off. */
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

  /** Does what is due, in the order of its frames. */
  run() {
    while (this.#waiting.length > 0 && this.#waiting[0].time <= this.#now()) {
      const work = this.#waiting.shift() as Work;
      try {
        work.run();
      } catch (error) {
        // One room's fault must not end the others.
        console.error('Work of a room failed:', error);
      }
    }
    this.#setTimer();
  }

  /** Calls off everything; an empty room needs no clock. */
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
