import { RATE, type Signal } from './signal.ts';

/** Seconds in which a piece fades into the next one. */
const FADE = 0.05;

/**
 * Cuts a loop into overlapping pieces of equal length. Each fades in while the one before fades out, so that together
 * they sound like the loop. The fade ends before the notes at the cut begin, so no piece starts with an incomplete
 * note.
 */
export function cut(loop: Signal, count: number): Signal[] {
  const fade = FADE * RATE;
  const length = loop.length / count;
  return Array.from({ length: count }, (_, piece) => {
    const start = Math.round(piece * length) - fade;
    return Float32Array.from({ length: Math.round(length) + fade }, (_, i) => {
      const strength = Math.min(1, i / fade, (length + fade - i) / fade);
      return strength * (loop.at((start + i) % loop.length) ?? 0);
    });
  });
}
