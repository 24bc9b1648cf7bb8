/*
 * Gives the ten explosion pictures, numbered 0 to 9, in order.
 */
import { frame } from '../widgets/frames/index.ts';

/** Pictures per second. */
export const EXPLOSION_RATE = 24;

export const explosionFrames = () => Array.from({ length: 10 }, (_, i) => frame(`explosion-${i}`));
