import { attempt } from '../attempt.ts';

/** Timers on frame time. They also run while their component's node is inactive, and end with the component. */

interface Timer {
  /** None for a single delay that outlives its maker. */
  owner: { readonly isValid: boolean } | null;
  callback: (passed: number) => void;
  interval: number;
  /** Calls after the first. */
  repeat: number;
  /** Before the first call. */
  delay: number;
}

interface Running extends Timer {
  passed: number;
  due: number;
  ended: boolean;
}

/** Frame lengths don't add up exactly: six sixtieths are a little less than a tenth. */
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
    // those added meanwhile begin with the next frame
    for (const timer of [...running]) {
      // code may go on for a while after its component was destroyed, and start new ones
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

/** Calls once after `seconds` of frame time, whatever becomes of the caller. */
export function after(seconds: number, callback: () => void) {
  timers.add({ owner: null, callback: () => callback(), interval: 0, repeat: 0, delay: seconds });
}
