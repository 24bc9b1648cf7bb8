/** How a list gives way under a finger and moves on without one. Seconds and units a second. */

/** In this time a glide loses two thirds of its speed. */
const GLIDE_SECONDS = 0.325;
/** Strength of the spring that brings a list back to its end. */
const SPRING = 14;
/** The hardest glide swings out this share of the view, or nothing of the list would be left in it. */
const MAX_SWING = 0.25;
/** Slower, or nearer, doesn't show. */
const SLOWEST = 10;
const NEAREST = 0.5;

export interface Drift {
  offset: number;
  speed: number;
}

export const clamp = (offset: number, end: number) => Math.min(Math.max(offset, 0), end);

/** Past an end the list gives way less and less, and never by more than its own height. */
export const stretched = (pulled: number, height: number) =>
  (pulled * height) / (Math.abs(pulled) + 2 * height);
/** How far the finger has pulled when the list is stretched so. */
export const pulledFor = (stretch: number, height: number) =>
  (2 * height * stretch) / (height - Math.min(Math.abs(stretch), height - 1));

/**
 * Where a list is `dt` later that was left to itself: it glides, and past an end it springs back. `height` is that
 * of the view.
 */
export function drift({ offset, speed }: Drift, end: number, height: number, dt: number): Drift {
  let edge = clamp(offset, end);
  const past = offset - edge;
  if (past === 0) {
    const kept = Math.exp(-dt / GLIDE_SECONDS);
    const next = offset + speed * GLIDE_SECONDS * (1 - kept);
    edge = clamp(next, end);
    if (next === edge) return { offset: next, speed: Math.abs(speed) < SLOWEST ? 0 : speed * kept };
  }
  // It swings out with the speed that is left and comes back without swinging over.
  const fastest = MAX_SWING * height * SPRING * Math.E;
  const left = Math.min(Math.max(speed, -fastest), fastest);
  const push = left + SPRING * past;
  const fade = Math.exp(-SPRING * dt);
  const next = (past + push * dt) * fade;
  if (past * next < 0 || Math.abs(next) < NEAREST) return { offset: edge, speed: 0 };
  return { offset: edge + next, speed: (left - SPRING * push * dt) * fade };
}
