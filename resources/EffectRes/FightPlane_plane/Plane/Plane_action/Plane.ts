import type { Clip, Tracks } from '../../../../../src/engine/index.ts';

const ROUND = 3;

/** The engines flicker, and now and then a reflection crosses the hull. */
export default (): Clip => ({
  name: 'Plane',
  mode: 'loop',
  tracks: {
    Tail01: burning(0),
    Tail02: burning(1),
    Reflection: {
      scale: [
        [1.2, 0],
        [1.4, 1],
        [1.7, 0],
      ],
      angle: [
        [1.2, -30],
        [1.7, 50],
      ],
    },
  },
});

const burning = (order: number): Tracks => ({
  scaleY: Array.from(
    { length: 31 },
    (_, i) => [(i / 30) * ROUND, i % 30 && (i + order) % 2 ? 1.12 : 0.86] as const,
  ),
});
