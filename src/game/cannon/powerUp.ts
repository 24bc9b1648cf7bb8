/*
 * Builds the burning plane of the rage skill from layered pictures, and makes the clips that
 * animate it. Clips find their pictures by node name, so the names set in the template and the
 * track names must stay the same. The first clip passed in drives the flames in a player of its
 * own; the others share a player on the effect's node.
 */
import { backOut, type Clip, ClipPlayer, quadraticOut, type Tracks } from '../../engine/index.ts';
import { KyNormalAniAppearManager } from '../effects/KyNormalAniAppearManager.ts';
import { group, picture, template } from '../widgets/frames/index.ts';

/** Names of the animations for one level of the rage skill. */
interface PowerUp {
  appear: string;
  loop: string;
  fire: string;
  /** Skin of the bullets. */
  shots: 5 | 6;
}

/**
 * Length of one pulse of `blazing`. Its first and last keys are equal, so a repeat shows no jump.
 */
const BEAT = 0.5;
/**
 * `breakingOut` has one track for each ring. A third ring would need its own track, or it would
 * stay invisible.
 */
const RINGS = 2;
/**
 * Horizontal positions of the flames. `roaring` makes a track for each entry, and neighbours
 * flicker in opposite phase: one starts at 0.9, the next at 1.15.
 */
const tails = [-14, 14];

/** Makes the template of the burning plane that replaces the player's plane during a rage. */
export const powerUp = ({ appear, loop, fire, shots }: PowerUp, clips: readonly (() => Clip)[]) =>
  template(KyNormalAniAppearManager, (effect) => {
    effect.animationAppearName = appear;
    effect.animationLoopName = loop;
    const { node } = effect;
    picture(node, `rage-aura-${shots}`, 0, 0, { blend: 'add' }).node.name = 'aura';
    const burning = group(node, 0, 0, 0, 0, 'tails');
    for (const [i, x] of tails.entries()) {
      // Anchored at the top edge, so the flame stays attached to the plane and only its lower end
      // moves when `roaring` scales its height of 190 between 171 and 218.5.
      const tail = picture(burning, `rage-tail-${shots}`, x, -52, {
        width: 58,
        height: 190,
        anchor: [0.5, 1],
      });
      tail.node.name = `tail-${i}`;
    }
    picture(node, 'zaderuve_room_self_zaderuve_0_C').node.name = 'plane';
    const heat = picture(node, `rage-heat-${shots}`, 0, 0, { blend: 'add' }).node;
    heat.name = 'heat';
    for (let i = 0; i < RINGS; i++) {
      const ring = picture(node, 'zaderuve_room_ui_skill_FreeEff', 0, 0, { blend: 'add' }).node;
      ring.name = `ring-${i}`;
      // Hidden until its track starts, at 0.05 or 0.15.
      ring.opacity = 0;
    }
    const [burningClip, ...others] = clips.map((clip) => clip());
    burning.addComponent(new ClipPlayer([burningClip], fire));
    node.addComponent(new ClipPlayer(others));
  });

/** Clip for the start of a rage: the plane glows white, and rings of fire spread from it. */
export const breakingOut = (name: string) => (): Clip => ({
  name,
  tracks: {
    aura: {
      scale: [
        [0, 0.3],
        [0.3, 1.25, backOut],
        [0.45, 1],
      ],
      opacity: [
        [0, 0],
        [0.12, 255],
      ],
    },
    heat: {
      scale: [
        [0, 1],
        [0.1, 1.15],
        [0.4, 1],
      ],
      opacity: [
        [0, 0],
        [0.1, 255],
        [0.45, 60],
      ],
    },
    'ring-0': ring(0.05),
    'ring-1': ring(0.15),
  },
});

/**
 * Can be declared below `breakingOut`, because it is called only when a clip is made. With a start
 * of 0.15, the ring is opaque at 0.17 and gone at 0.45, together with the clip's last keys.
 */
const ring = (start: number): Tracks => ({
  scale: [
    [start, 0.6],
    [start + 0.3, 3.6, quadraticOut],
  ],
  opacity: [
    [start, 0],
    [start + 0.02, 255],
    [start + 0.3, 0],
  ],
});

/**
 * Begins with the values at which `breakingOut` ends (aura at scale 1 and opacity 255, heat at
 * 60), so the change of clips isn't visible.
 */
export const blazing = (name: string) => (): Clip => ({
  name,
  tracks: {
    aura: {
      scale: [
        [0, 1],
        [BEAT / 2, 1.07],
        [BEAT, 1],
      ],
      opacity: [
        [0, 255],
        [BEAT / 2, 200],
        [BEAT, 255],
      ],
    },
    heat: {
      opacity: [
        [0, 60],
        [BEAT / 2, 110],
        [BEAT, 60],
      ],
    },
  },
});

/** Makes the flames of the engines flicker during the rage skill. */
export const roaring = (name: string) => (): Clip => ({
  name,
  mode: 'loop',
  tracks: Object.fromEntries(
    tails.map((_x, i) => [
      `tail-${i}`,
      { scaleY: Array.from({ length: 9 }, (_, at) => [at * 0.05, (at + i) % 2 ? 1.15 : 0.9] as const) },
    ]),
  ),
});
