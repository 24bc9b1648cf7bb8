/** An aircraft that looks like a manta ray, with two wide wings, two horns and a thin tail. */

import { craftPicture } from '../kit/craft.ts';
import { glass, lamp, paint } from '../kit/materials.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, knob } from './parts.ts';

const colors = LIVERIES.manta;
const [purple, pale, deep] = [colors.main, colors.accent, colors.deep].map(paint);

export const manta = craftPicture({ width: 204, height: 216, shiftY: -14 }, (craft) => {
  const whip = body({ z: -2 }, [40, 7, 6], [60, 4, 4], [104, 1.6, 1.6], [116, 0, 0]);
  craft.add(whip, deep);
  craft.paint(whip, pale, { along: [0.5, 0.58] });
  bothSides((side) => {
    const horn = body({ x: side * 17, z: 2 }, [-84, 0, 0], [-80, 3.4, 3], [-66, 6.4, 6], [-48, 7, 6]);
    craft.add(horn, purple);
    craft.paint(horn, pale, { along: [0, 0.3] });
  });
  bothSides((side) => {
    const main = wing(
      { side, tip: 5, thickness: 0.1 },
      [0, -68, 60, 8],
      [22, -62, 62, 7],
      [48, -44, 52, 2],
      [72, -16, 42, -4],
      [88, 14, 40, -10],
    );
    craft.add(main, purple, { shadow: 2 });
    craft.paint(main, pale, { across: [0, 0.07] });
    craft.paint(main, deep, { across: [0.82, 1], along: [0.12, 1] });
    craft.paint(main, pale, { across: [0.79, 0.82], along: [0.12, 1] });
    craft.seams(main, [0.42, 0.66], [0.1, 0.78]);
    for (const [x, y, size] of [
      [44, -10, 5.6],
      [58, 8, 4.6],
      [70, 24, 3.6],
    ]) {
      knob(craft, [side * x, y, 6], size, lamp(colors.lamp), { shadow: 0.6 });
    }
  });
  const spine = body({ z: 10 }, [-60, 0, 0], [-54, 9, 5], [-26, 15, 10], [20, 11, 9], [60, 2, 2]);
  craft.add(spine, purple, { shadow: 3 });
  craft.paint(spine, pale, { across: [0.45, 0.55], along: [0.5, 1] });
  canopy(craft, { front: -48, back: -10, width: 9, z: 18, glass: glass('#17a8c4') });
});
