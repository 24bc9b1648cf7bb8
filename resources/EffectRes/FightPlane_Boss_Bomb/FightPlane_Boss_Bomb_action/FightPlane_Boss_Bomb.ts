import { type Clip, quadraticOut, type Tracks } from '../../../../src/engine/index.ts';

export const GLITTERS = 24;
const HULL_BREAKS = 0.86;

/** A glow grows during the first explosions, then comes a flash, and finally rays and gold. */
export default (): Clip => {
  const tracks: Record<string, Tracks> = {
    flash: {
      opacity: [
        [0, 0],
        [HULL_BREAKS, 0],
        [HULL_BREAKS + 0.04, 150],
        [HULL_BREAKS + 0.3, 0, quadraticOut],
      ],
    },
    'light/glow': {
      scale: [
        [0, 0.4],
        [HULL_BREAKS, 3.4],
        [HULL_BREAKS + 0.5, 6],
      ],
      opacity: [
        [0, 0],
        [HULL_BREAKS, 200],
        [HULL_BREAKS + 0.5, 0],
      ],
    },
    'light/rays': {
      scale: [
        [HULL_BREAKS, 0.3],
        [HULL_BREAKS + 0.3, 2, quadraticOut],
        [HULL_BREAKS + 1.1, 2.5],
      ],
      angle: [
        [HULL_BREAKS, 0],
        [HULL_BREAKS + 1.1, 40],
      ],
      opacity: [
        [HULL_BREAKS, 0],
        [HULL_BREAKS + 0.06, 230],
        [HULL_BREAKS + 0.4, 150],
        [HULL_BREAKS + 1.1, 0],
      ],
    },
    'light/wave': wave(HULL_BREAKS),
    'light/wave-2': wave(HULL_BREAKS + 0.16),
  };
  for (let i = 0; i < GLITTERS; i++) tracks[`light/glitter-${i}`] = thrown(i);
  return { name: 'FightPlane_Boss_Bomb1', tracks };
};

const wave = (start: number): Tracks => ({
  scale: [
    [start, 0.2],
    [start + 0.6, 5, quadraticOut],
  ],
  opacity: [
    [start, 0],
    [start + 0.03, 255],
    [start + 0.6, 0],
  ],
});

function thrown(i: number): Tracks {
  const angle = i * 2.4;
  const reach = 180 + ((i * 61) % 330);
  const end = HULL_BREAKS + 0.7 + (i % 5) * 0.12;
  return {
    x: [
      [HULL_BREAKS, 0],
      [end, Math.cos(angle) * reach, quadraticOut],
    ],
    y: [
      [HULL_BREAKS, 0],
      [end, Math.sin(angle) * reach, quadraticOut],
    ],
    scale: [
      [HULL_BREAKS, 0.3],
      [HULL_BREAKS + 0.2, 1.5],
      [end, 0],
    ],
  };
}
