/** Random numbers and arithmetic, shared by the drawings, the sounds, the game's rules and the server. */

export type Point = [x: number, y: number];
export type Range = readonly [from: number, to: number];

export const times = <T>(count: number, make: (index: number) => T): T[] =>
  Array.from({ length: count }, (_, index) => make(index));

export const clamp = (value: number, low = 0, high = 1) => Math.min(high, Math.max(low, value));
export const mix = (from: number, to: number, share: number) => from + (to - from) * share;

export interface Random {
  /** Returns a number from 0 (included) to 1 (excluded). */
  next(): number;
  between(low: number, high: number): number;
}

/** Returns a source of random numbers. The same seed always gives the same numbers, on every machine. */
export function seededRandom(seed: number): Random {
  let state = seed >>> 0;
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let bits = Math.imul(state ^ (state >>> 15), 1 | state);
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits;
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  };
  return { next, between: (low, high) => mix(low, high, next()) };
}

/** Returns how far each row is from the first one, by adding up the distances between neighbors (`step`). */
export function milestones<Row>(rows: readonly Row[], step: (from: Row, to: Row) => number): number[] {
  const reached = [0];
  for (let i = 1; i < rows.length; i++) reached.push(reached[i - 1] + step(rows[i - 1], rows[i]));
  return reached;
}

/**
 * Finds the last value in `reached` below `distance`. Returns its index, and the share of the way to the next value.
 */
export function locate(reached: readonly number[], distance: number): [index: number, share: number] {
  const next = reached.findIndex((milestone) => milestone >= distance);
  const index = clamp(next - 1, 0, reached.length - 2);
  return [index, (distance - reached[index]) / (reached[index + 1] - reached[index])];
}
