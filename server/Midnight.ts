import type { ServerClock } from './ServerClock.ts';

const CHECK_INTERVAL = 1000;

/**
 * Notices that a day is over, also when a test has moved the clock. Nobody was there when it ended while the server was
 * off: whatever a task does, it must find out from the accounts whether that is still to be done.
 */
export class Midnight {
  readonly #clock: ServerClock;
  readonly #tasks: (() => void)[] = [];
  readonly #timer: NodeJS.Timeout;
  #day: number;

  constructor(clock: ServerClock) {
    this.#clock = clock;
    this.#day = clock.day();
    this.#timer = setInterval(() => this.check(), CHECK_INTERVAL);
  }

  /** Runs at the beginning of each day. */
  add(task: () => void) {
    this.#tasks.push(task);
  }

  check() {
    const today = this.#clock.day();
    if (today === this.#day) return;
    this.#day = today;
    for (const task of this.#tasks) task();
  }

  stop() {
    clearInterval(this.#timer);
  }
}
