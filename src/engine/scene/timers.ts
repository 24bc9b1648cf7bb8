import { attempt } from '../attempt.ts';

/** Timers that advance with the frames, even while their component's node is inactive. */

interface Timer {
  /** The timer ends when its owner is destroyed. Null for timers without an owner. */
  owner: { readonly isValid: boolean } | null;
  callback: (passed: number) => void;
  interval: number;
  /** Number of calls after the first. */
  repeat: number;
  delay: number;
}

interface Running extends Timer {
  passed: number;
  due: number;
  ended: boolean;
}

/** Tolerance for rounding errors: six frames of 1/60 second add up to slightly less than 0.1 seconds. */
const ROUNDING = 1e-6;

let running: Running[] = [];

function end(matches: (timer: Running) => boolean) {
  for (const timer of running) if (matches(timer)) timer.ended = true;
}

export const timers = {
  add(timer: Timer) {
    timers.remove(timer.owner, timer.callback);
    running.push({ ...timer, passed: 0, due: timer.delay, ended: false });
  },

  remove(owner: object | null, callback: (passed: number) => void) {
    end((timer) => timer.owner === owner && timer.callback === callback);
  },

  removeAll(owner: object) {
    end((timer) => timer.owner === owner);
  },

  get count() {
    return running.filter((timer) => !timer.ended).length;
  },

  step(dt: number) {
    // timers added during this loop begin in the next frame
    for (const timer of [...running]) {
      // asynchronous code of a destroyed component can still add timers
      if (timer.owner?.isValid === false) timer.ended = true;
      if (timer.ended) continue;
      timer.passed += dt;
      if (timer.passed < timer.due - ROUNDING) continue;
      const { passed } = timer;
      timer.passed = 0;
      timer.due = timer.interval;
      if (timer.repeat-- <= 0) timer.ended = true;
      attempt(timer.owner, timer.callback, passed);
    }
    running = running.filter((timer) => !timer.ended);
  },
};

/** Calls `callback` once after `seconds`, even if the caller was destroyed by then. */
export function after(seconds: number, callback: () => void) {
  timers.add({ owner: null, callback: () => callback(), interval: 0, repeat: 0, delay: seconds });
}
