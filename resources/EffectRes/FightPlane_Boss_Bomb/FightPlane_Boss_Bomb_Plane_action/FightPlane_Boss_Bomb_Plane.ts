import { type Clip, quadraticOut, type Tracks } from '../../../../src/engine/index.ts';
import { EXPLOSION_RATE, explosionFrames } from '../../../../src/game/effects/explosionFrames.ts';

/** Number of small explosions before the hull breaks. */
export const BLASTS = 8;
/** Number of pieces into which the hull breaks. */
export const CHUNKS = 14;
/** Time at which the hull breaks, in seconds. */
const HULL_BREAKS = 0.9;

/** Explosions shake the hull until it bursts and its pieces fly away. */
export default (): Clip => {
  const tracks: Record<string, Tracks> = {
    hull: {
      x: Array.from({ length: 16 }, (_, i) => [(i / 15) * HULL_BREAKS, i % 2 ? 7 : -7] as const),
      scale: [
        [HULL_BREAKS - 0.1, 1],
        [HULL_BREAKS + 0.14, 1.2, quadraticOut],
      ],
      opacity: [
        [HULL_BREAKS, 255],
        [HULL_BREAKS + 0.14, 0],
      ],
    },
    fireball: blast(HULL_BREAKS - 0.08),
  };
  for (let i = 0; i < BLASTS; i++) tracks[`blast-${i}`] = blast(i * 0.1);
  for (let i = 0; i < CHUNKS; i++) tracks[`chunk-${i}`] = flight(i);
  return { name: 'FightPlane_Boss_Bomb_Plane', tracks };
};

function blast(start: number): Tracks {
  const frames = explosionFrames();
  return {
    opacity: [
      [start, 0],
      [start + 0.01, 255],
      [start + frames.length / EXPLOSION_RATE, 255],
      [start + frames.length / EXPLOSION_RATE + 0.05, 0],
    ],
    frame: frames.map((frame, i) => [start + i / EXPLOSION_RATE, frame] as const),
  };
}

function flight(i: number): Tracks {
  const angle = (i / CHUNKS) * 2 * Math.PI + (i % 3) * 0.3;
  const reach = 260 + ((i * 97) % 200);
  const end = HULL_BREAKS + 0.8 + (i % 4) * 0.1;
  return {
    x: [
      [HULL_BREAKS, Math.cos(angle) * 70],
      [end, Math.cos(angle) * reach, quadraticOut],
    ],
    y: [
      [HULL_BREAKS, Math.sin(angle) * 40],
      [end, Math.sin(angle) * reach, quadraticOut],
    ],
    angle: [
      [HULL_BREAKS, 0],
      [end, (i % 2 ? 1 : -1) * 540],
    ],
    opacity: [
      [HULL_BREAKS, 0],
      [HULL_BREAKS + 0.02, 255],
      [end - 0.3, 255],
      [end, 0],
    ],
  };
}
