/** How lists move after a swipe and at their ends. Speeds are in design units per second. */

/** Seconds in which a scrolling list loses two thirds of its speed. */
const GLIDE_SECONDS = 0.325;
/** Strength of the spring that pulls a list back to its end. */
const SPRING = 14;
/** Maximum distance that a list glides beyond its end, as a share of the view's height. */
const MAX_SWING = 0.25;
/** Speed below which a gliding list stops. */
const SLOWEST = 10;
/** When a list springs back and is less than this many design units from its end, it jumps to the end. */
const NEAREST = 0.5;

export interface Drift {
  offset: number;
  speed: number;
}

export const clamp = (offset: number, end: number) => Math.min(Math.max(offset, 0), end);

/** Returns how far a list moves beyond its end when a finger drags it by `pulled`. */
export const stretched = (pulled: number, height: number) =>
  (pulled * height) / (Math.abs(pulled) + 2 * height);
/** Returns how far a finger must move to pull a list past its end by `stretch`. */
export const pulledFor = (stretch: number, height: number) =>
  (2 * height * stretch) / (height - Math.min(Math.abs(stretch), height - 1));

/** Returns the offset and speed of a list after `dt` seconds without a touch. `height` is the view's height. */
export function drift({ offset, speed }: Drift, end: number, height: number, dt: number): Drift {
  let edge = clamp(offset, end);
  const past = offset - edge;
  if (past === 0) {
    const kept = Math.exp(-dt / GLIDE_SECONDS);
    const next = offset + speed * GLIDE_SECONDS * (1 - kept);
    edge = clamp(next, end);
    if (next === edge) return { offset: next, speed: Math.abs(speed) < SLOWEST ? 0 : speed * kept };
  }
  // a spring pulls the list back to its end
  const fastest = MAX_SWING * height * SPRING * Math.E;
  const left = Math.min(Math.max(speed, -fastest), fastest);
  const push = left + SPRING * past;
  const fade = Math.exp(-SPRING * dt);
  const next = (past + push * dt) * fade;
  if (past * next < 0 || Math.abs(next) < NEAREST) return { offset: edge, speed: 0 };
  return { offset: edge + next, speed: (left - SPRING * push * dt) * fade };
}
