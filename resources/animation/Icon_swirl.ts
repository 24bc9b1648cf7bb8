import type { Clip } from '../../src/engine/index.ts';

const ROUND = 5;

/** The swirl behind the entrance to the timed room turns and pulses. */
export default (): Clip => ({
  name: 'Icon_swirl',
  mode: 'loop',
  tracks: {
    '': {
      angle: [
        [0, 0],
        [ROUND, 360],
      ],
      opacity: [
        [0, 255],
        [ROUND / 4, 150],
        [ROUND / 2, 255],
        [(3 * ROUND) / 4, 150],
        [ROUND, 255],
      ],
    },
  },
});
