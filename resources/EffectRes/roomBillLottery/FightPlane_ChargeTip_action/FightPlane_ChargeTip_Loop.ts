import type { Clip } from '../../../../src/engine/index.ts';

/** Makes the glow pulse around the strip that invites the player to the prize wheel. */
export default (): Clip => ({
  name: 'FightPlane_ChargeTip_Loop',
  mode: 'loop',
  tracks: {
    'strip/Loop': {
      opacity: [
        [0, 255],
        [0.6, 110],
        [1.2, 255],
      ],
    },
  },
});
