import { backOut, type Clip } from '../../../src/engine/index.ts';

/** The light behind a row of rewards spreads from its center. */
export default (): Clip => ({
  name: 'reward_light_blue',
  tracks: {
    '': {
      scaleX: [
        [0, 0.2],
        [0.3, 1, backOut],
      ],
      scaleY: [
        [0, 0.4],
        [0.2, 1],
      ],
      opacity: [
        [0, 0],
        [0.15, 255],
      ],
    },
  },
});
