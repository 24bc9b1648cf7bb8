import type { Clip } from '../../../../src/engine/index.ts';

export default (): Clip => ({
  name: 'FightPlane_ChargeTip',
  mode: 'loop',
  tracks: {
    Loop: {
      opacity: [
        [0, 255],
        [0.6, 110],
        [1.2, 255],
      ],
    },
  },
});
