import type { ServerClock } from './ServerClock.ts';

const CHECK_INTERVAL = 1000;

/** Runs tasks when a new day begins. If the server is off at midnight, the tasks don't run. */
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
