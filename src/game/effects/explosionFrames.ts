import { frame } from '../widgets/frames/index.ts';

/** Frames a second. */
export const EXPLOSION_RATE = 24;

/** From the flash to the last smoke. */
export const explosionFrames = () => Array.from({ length: 10 }, (_, i) => frame(`explosion-${i}`));
