/** Returns an action's progress, from 0 to 1. `share` is the part of the action's time that has passed. */
export type Easing = (share: number) => number;

export const linear: Easing = (t) => t;
/** Fast at first. */
export const easeOut: Easing = (t) => Math.sqrt(t);
/** Slow at first. */
export const easeIn: Easing = (t) => t * t;
export const easeInOut: Easing = (t) => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) ** 2);
export const quadraticOut: Easing = (t) => 1 - (1 - t) ** 2;
export const cubicOut: Easing = (t) => 1 - (1 - t) ** 3;
export const quinticOut: Easing = (t) => 1 - (1 - t) ** 5;
/** Exceeds the final value slightly, then returns to it. */
export const backOut: Easing = (t) => 1 + 2.70158 * (t - 1) ** 3 + 1.70158 * (t - 1) ** 2;
