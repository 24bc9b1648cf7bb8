import type { Clip } from '../../../src/engine/index.ts';
import { frame } from '../../../src/game/widgets/frames/index.ts';

export const BOLTS = 7;
const SHAPES = 4;
const FLICKER = 0.05;

export default (): Clip => ({
  name: 'FightPlane_Ele_Sphere1',
  mode: 'loop',
  tracks: Object.fromEntries(
    Array.from({ length: BOLTS }, (_, i) => [
      `arm-${i}/bolt`,
      {
        frame: Array.from(
          { length: SHAPES + 1 },
          (_frame, at) => [at * FLICKER, frame(`storm-bolt-${(at + i) % SHAPES}`)] as const,
        ),
      },
    ]),
  ),
});
