/** A fighter with four wings in the shape of an X, and an engine at the tip of each. */

import { craftPicture } from '../kit/craft.ts';
import { GUNMETAL, paint, STEEL } from '../kit/materials.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, engine } from './parts.ts';

const colors = LIVERIES.crossWing;
const [navy, white] = [colors.main, colors.accent].map(paint);

export const crossWing = craftPicture({ width: 122, height: 144, shiftY: 1 }, (craft) => {
  for (const end of [1, -1]) {
    bothSides((side) => {
      const place = { x: side * 47, front: end * 40 - 13, back: end * 40 + 9, radius: 6 };
      engine(craft, { ...place, material: white, fire: colors.fire, flame: 13 });
    });
    bothSides((side) => {
      const blade = wing(
        { side, thickness: 0.22 },
        [4, end * 8 - 12, end * 8 + 12],
        [24, end * 23 - 9, end * 23 + 9],
        [46, end * 39 - 7, end * 39 + 6],
      );
      craft.add(blade, navy, { shadow: 2 });
      craft.paint(blade, white, { along: [0.5, 0.66] });
      craft.seams(blade, [0.3, 0.8], [0.1, 1]);
    });
  }
  const hull = body({ z: 5 }, [-54, 0, 0], [-50, 3, 3], [-26, 7.5, 7], [6, 10, 10], [34, 8, 8], [42, 5, 5]);
  craft.add(hull, navy, { shadow: 3 });
  craft.paint(hull, white, { along: [0, 0.16] });
  craft.paint(hull, white, { across: [0.44, 0.56], along: [0.6, 0.92] });
  craft.paint(hull, GUNMETAL, { along: [0.94, 1] });
  craft.paint(hull, STEEL, { along: [0, 0.05] });
  canopy(craft, { front: -24, back: 4, width: 6, z: 12 });
  craft.glow([0, 42, 8], 9, colors.fire, 0.8);
});
