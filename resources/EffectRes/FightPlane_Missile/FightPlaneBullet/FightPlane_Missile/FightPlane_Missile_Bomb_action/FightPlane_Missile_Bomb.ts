import { type Clip, type Frame, quadraticOut, type Tracks } from '../../../../../../src/engine/index.ts';
import { explosionFrames } from '../../../../../../src/game/effects/explosionFrames.ts';

/** Position, size and start time of each fire. */
export const FIRES = [
  [0, 0, 1, 0],
  [-78, 34, 0.62, 0.08],
  [80, 22, 0.66, 0.13],
  [-44, -62, 0.56, 0.2],
  [52, -58, 0.6, 0.26],
  [6, 84, 0.58, 0.31],
] as const;
export const SPLINTERS = 14;

const FRAME = 0.055;

/** A flash with rays, a shock wave, several fires, and glitter that flies in all directions. */
export default (): Clip => {
  const tracks: Record<string, Tracks> = {
    flash: {
      scale: [
        [0, 0.3],
        [0.12, 1.7, quadraticOut],
        [0.4, 2],
      ],
      opacity: [
        [0, 255],
        [0.1, 255],
        [0.4, 0],
      ],
    },
    rays: {
      scale: [
        [0, 0.2],
        [0.25, 0.9, quadraticOut],
        [0.7, 1.05],
      ],
      angle: [
        [0, 0],
        [0.7, 50],
      ],
      opacity: [
        [0, 230],
        [0.2, 150],
        [0.6, 0],
      ],
    },
    wave: {
      scale: [
        [0, 0.1],
        [0.5, 2.1, quadraticOut],
      ],
      opacity: [
        [0, 200],
        [0.45, 0],
      ],
    },
  };
  const frames = explosionFrames();
  for (const [i, [, , , start]] of FIRES.entries()) {
    const burning = frames.map((frame, at): [number, Frame | null] => [start + at * FRAME, frame]);
    tracks[`fire-${i}`] = { frame: [[0, null], ...burning, [start + frames.length * FRAME, null]] };
  }
  for (let i = 0; i < SPLINTERS; i++) tracks[`splinter-${i}`] = thrown(i);
  return { name: 'FightPlane_Missile_Bomb', tracks };
};

function thrown(i: number): Tracks {
  const angle = i * 2.4;
  const reach = 110 + ((i * 47) % 120);
  const end = 0.6 + (i % 4) * 0.09;
  return {
    x: [
      [0, 0],
      [end, Math.cos(angle) * reach, quadraticOut],
    ],
    y: [
      [0, 0],
      [end, Math.sin(angle) * reach, quadraticOut],
    ],
    scale: [
      [0, 0.2],
      [0.15, 0.75],
      [end, 0],
    ],
  };
}
