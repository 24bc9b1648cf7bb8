import type { Clip } from '../../../../src/engine/index.ts';

/** The glow around the strip that offers a draw of the prize wheel pulses until the player has used the draw. */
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
