import { RATE, type Signal } from './signal.ts';

/** Seconds during which one piece fades out and the next one fades in. */
const FADE = 0.05;

/** Cuts a loop into `count` pieces of equal length. At each cut, one piece fades out while the next one fades in. */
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
