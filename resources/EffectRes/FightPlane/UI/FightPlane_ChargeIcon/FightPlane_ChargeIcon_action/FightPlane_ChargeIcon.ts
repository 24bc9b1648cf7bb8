import type { Clip } from '../../../../../../src/engine/index.ts';

const ROUND = 2.4;

/** The bag shakes now and then, and the rays behind it turn. */
export default (): Clip => ({
  name: 'FightPlane_ChargeIcon',
  mode: 'loop',
  tracks: {
    bag: {
      angle: [
        [0, 0],
        [0.08, -9],
        [0.2, 9],
        [0.32, -7],
        [0.44, 5],
        [0.54, 0],
        [ROUND, 0],
      ],
      scale: [
        [0, 1],
        [0.12, 1.12],
        [0.44, 1.08],
        [0.56, 1],
        [ROUND, 1],
      ],
    },
    // after an eighth of a turn, the eight equal rays look as they did at the start, so the clip can repeat
    rays: {
      angle: [
        [0, 0],
        [ROUND, 45],
      ],
    },
  },
});
