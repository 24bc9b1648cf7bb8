import { backOut, type Clip } from '../../../src/engine/index.ts';

/** The rays behind the title grow and keep turning. */
export default (): Clip => ({
  name: 'reward_light_yellow',
  tracks: {
    '': {
      scale: [
        [0, 0.4],
        [0.45, 1.6, backOut],
      ],
      opacity: [
        [0, 0],
        [0.2, 255],
      ],
      angle: [
        [0, 0],
        [60, 540],
      ],
    },
  },
});
