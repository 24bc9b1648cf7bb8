import { RATE, type Signal } from './signal.ts';

/** Seconds during which one piece fades out and the next one fades in. */
const FADE = 0.05;

/**
 * Cuts a loop into `count` overlapping pieces of equal length. Where two pieces overlap, one fades out while the next
 * one fades in, so that together they sound like the loop. The overlap lies before the cut, so the first notes of a
 * piece are complete.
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
