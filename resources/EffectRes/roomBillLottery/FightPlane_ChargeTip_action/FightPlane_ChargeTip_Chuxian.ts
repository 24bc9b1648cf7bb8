import type { Clip } from '../../../../src/engine/index.ts';

/** The strip for the prize wheel pops up and begins to glow. */
export default (): Clip => ({
  name: 'FightPlane_ChargeTip_Chuxian',
  tracks: {
    strip: {
      scale: [
        [0, 0.86],
        [0.16, 1.06],
        [0.28, 1],
      ],
    },
    'strip/Loop': {
      opacity: [
        [0, 0],
        [0.28, 255],
      ],
    },
  },
});
