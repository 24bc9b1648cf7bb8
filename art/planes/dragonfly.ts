/** An aircraft that looks like a dragonfly, with four glassy wings and a long golden tail. */

import { craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, lamp, paint } from '../kit/materials.ts';
import { times } from '../kit/math.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, knob } from './parts.ts';

const colors = LIVERIES.dragonfly;
const [gold, rust] = [colors.main, colors.accent].map(paint);
const film = paint(colors.wing);

export const dragonfly = craftPicture({ width: 140, height: 128 }, (craft) => {
  bothSides((side) => {
    const rear = wing({ side, tip: 7, thickness: 0.08 }, [4, -8, 4], [30, -2, 20], [54, 12, 30]);
    craft.add(rear, film, { shadow: 1.5 });
    craft.paint(rear, GOLD_TRIM, { across: [0, 0.14] });
    craft.seams(rear, [0.3, 0.5, 0.72], [0.14, 1]);
  });
  bothSides((side) => {
    const front = wing(
      { side, tip: 7, thickness: 0.08, z: 4 },
      [4, -24, -12],
      [32, -34, -14],
      [58, -38, -20],
    );
    craft.add(front, film, { shadow: 2.5 });
    craft.paint(front, GOLD_TRIM, { across: [0, 0.14] });
    craft.paint(front, rust, { along: [0.86, 1], across: [0, 0.5] });
    craft.seams(front, [0.3, 0.5, 0.72], [0.14, 1]);
  });
  const tail = body({ z: 4 }, [-4, 5, 5], [10, 4, 4], [44, 3.6, 3.6], [54, 5.4, 5], [60, 1, 1]);
  craft.add(tail, gold, { shadow: 2 });
  for (const i of times(4, (n) => n)) craft.paint(tail, rust, { along: [0.2 + i * 0.19, 0.27 + i * 0.19] });
  const chest = body({ z: 6 }, [-42, 4, 4], [-34, 8, 8], [-16, 11, 11], [-2, 6, 6], [4, 1, 1]);
  craft.add(chest, gold, { shadow: 3 });
  craft.paint(chest, rust, { across: [0.43, 0.57], along: [0.3, 1] });
  craft.paint(chest, GOLD_TRIM, { along: [0.28, 0.34] });
  bothSides((side) => knob(craft, [side * 8, -42, 8], 8.4, lamp(colors.eye), { overhangs: true }));
});
