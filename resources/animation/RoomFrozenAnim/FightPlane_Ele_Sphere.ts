import { type Clip, easeIn, quadraticOut } from '../../../src/engine/index.ts';

/** Seconds until the targets freeze. */
const TARGETS_FREEZE = 1.1;
const END = 1.5;

/**
 * The start of a storm: the field gets dark, a sphere of lightning grows over everything, and a flash ends the clip.
 */
export default (): Clip => ({
  name: 'FightPlane_Ele_Sphere',
  tracks: {
    night: {
      opacity: [
        [0, 0],
        [0.15, 165],
        [TARGETS_FREEZE, 140],
        [END, 0],
      ],
    },
    'storm/sphere': {
      scale: [
        [0, 0.05],
        [0.35, 0.85, quadraticOut],
        [TARGETS_FREEZE, 4.4, easeIn],
        [END, 5],
      ],
      angle: [
        [0, 0],
        [END, 80],
      ],
      opacity: [
        [0, 0],
        [0.08, 255],
        [TARGETS_FREEZE, 235],
        [END - 0.1, 0],
      ],
    },
    'storm/sphere-2': {
      scale: [
        [0.25, 0.05],
        [0.5, 0.6, quadraticOut],
        [TARGETS_FREEZE, 2.7, easeIn],
        [END, 4],
      ],
      angle: [
        [0, 0],
        [END, -120],
      ],
      opacity: [
        [0.25, 0],
        [0.3, 230],
        [TARGETS_FREEZE, 180],
        [END - 0.15, 0],
      ],
    },
    'storm/bolts': {
      scale: [
        [0, 0.3],
        [0.35, 0.9, quadraticOut],
        [TARGETS_FREEZE, 2.3, easeIn],
      ],
      angle: [
        [0, 0],
        [TARGETS_FREEZE, 35],
      ],
      opacity: [
        [0, 255],
        [TARGETS_FREEZE, 255],
        [TARGETS_FREEZE + 0.12, 0],
      ],
    },
    flash: {
      opacity: [
        [TARGETS_FREEZE - 0.05, 0],
        [TARGETS_FREEZE - 0.03, 190],
        [TARGETS_FREEZE + 0.05, 0],
      ],
    },
  },
});
