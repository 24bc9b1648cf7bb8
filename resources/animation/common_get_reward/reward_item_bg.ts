import { backOut, type Clip } from '../../../src/engine/index.ts';

/** A reward pops up, and its rays keep turning. */
export default (): Clip => ({
  name: 'reward_item_bg',
  tracks: {
    '': {
      scale: [
        [0, 0.3],
        [0.35, 1, backOut],
      ],
      opacity: [
        [0, 0],
        [0.1, 255],
      ],
    },
    rays: {
      angle: [
        [0, 0],
        [60, 720],
      ],
    },
  },
});
