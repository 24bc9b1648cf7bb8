import type { Clip, Frame } from '../../../src/engine/index.ts';
import { EXPLOSION_RATE, explosionFrames } from '../../../src/game/effects/explosionFrames.ts';

/** The explosion of targets that aren't bosses, despite the name of this clip. */
export default (): Clip => ({
  name: 'BossExplosion1',
  frames: explosionFrames().filter((frame): frame is Frame => frame !== null),
  rate: EXPLOSION_RATE,
});
