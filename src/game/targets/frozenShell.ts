import { backOut, type Clip, ClipPlayer, SceneNode, type Template, type Tracks } from '../../engine/index.ts';
import { frame, picture } from '../widgets/frames/index.ts';

/** Sizes and tilts of the crystals along the edge of the ice. */
const SHAPES = [
  [1.15, -6],
  [0.62, 14],
  [0.84, -16],
  [0.54, 4],
  [1, 10],
  [0.7, -12],
  [0.9, 7],
] as const;
const MOST_CRYSTALS = 20;
const SPARKS = 3;

/** Number of times that each spark flashes. This is enough for the whole duration of the skill that freezes targets. */
const FLASHES = 9;
const FLICKER_SECONDS = 0.06;

type Key = readonly [seconds: number, value: number];

/** Ice that covers targets of a certain size. The ice doesn't turn with the target. */
export const frozenShell = (name: string, width: number, height: number): Template => ({
  build() {
    const shell = new SceneNode(name);
    picture(shell, 'ice-sheet', 0, 0, { width, height }).node.name = 'ice';
    const [rimX, rimY] = [width * 0.44, height * 0.44];
    const large = 34 + Math.sqrt(rimX * rimY) * 0.24;
    const count = Math.min(MOST_CRYSTALS, Math.round((Math.PI * (rimX + rimY)) / (large * 0.78)));
    for (let i = 0; i < count; i++) {
      const turn = (i / count) * 2 * Math.PI;
      const [share, lean] = SHAPES[i % SHAPES.length];
      const size = large * share;
      const crystal = picture(shell, 'ice-crystal', Math.sin(turn) * rimX, Math.cos(turn) * rimY, {
        width: size * 0.62,
        height: size,
        anchor: [0.5, 0.24],
      }).node;
      crystal.name = `crystal-${i}`;
      // each crystal points away from the center
      crystal.angle = (Math.atan2(Math.sin(turn) * rimY, Math.cos(turn) * rimX) * 180) / Math.PI + lean;
    }
    const reach = Math.min(width, 1.4 * height) * 0.62;
    for (let i = 0; i < SPARKS; i++) {
      const place = [(i - 1) * width * 0.24, (i % 2 ? 0.16 : -0.14) * height] as const;
      const spark = picture(shell, 'ice-spark-0', ...place, {
        width: reach,
        height: reach * 0.53,
        blend: 'add',
      });
      spark.node.name = `spark-${i}`;
      spark.node.angle = i * 50 - 40;
    }
    shell.addComponent(new ClipPlayer([freezing(name)()]));
    return shell;
  },
});

/** The ice closes around the target, crystals grow at its edge, and sparks cross it from time to time. */
export const freezing = (name: string) => (): Clip => {
  const tracks: Record<string, Tracks> = {
    ice: {
      scale: [
        [0, 0.5],
        [0.22, 1, backOut],
      ],
      opacity: [
        [0, 0],
        [0.12, 255],
      ],
    },
  };
  for (let i = 0; i < MOST_CRYSTALS; i++) {
    const start = 0.08 + (i % 5) * 0.04;
    tracks[`crystal-${i}`] = {
      scale: [
        [start, 0],
        [start + 0.2, 1, backOut],
      ],
    };
  }
  for (let i = 0; i < SPARKS; i++) tracks[`spark-${i}`] = crackling(i);
  return { name, tracks };
};

/** The clip `freezing` in reverse. No code plays it yet, so the ice disappears without an animation. */
export const melting = (name: string) => (): Clip => ({ ...freezing(name)(), name, mode: 'backwards' });

function crackling(order: number): Tracks {
  const flashes = Array.from({ length: FLASHES }, (_, round) => round * 0.9 + order * 0.3 + 0.1);
  return {
    opacity: flashes.flatMap((at): Key[] => [
      [at, 0],
      [at + 0.03, 255],
      [at + 0.24, 200],
      [at + 0.3, 0],
    ]),
    frame: flashes.flatMap((at) =>
      [0, 1, 2, 3].map((i) => [at + i * FLICKER_SECONDS, frame(`ice-spark-${(i + order) % 4}`)] as const),
    ),
  };
}
