/** A plane that carries a striped disc as wide as itself. */

import { craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, paint, STEEL } from '../kit/materials.ts';
import { type Point, polar, times } from '../kit/math.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, fin, knob, propeller, ring } from './parts.ts';

const colors = LIVERIES.radar;
const [white, red, slate] = [colors.main, colors.accent, colors.deep].map(paint);

export const radar = craftPicture({ width: 188, height: 188 }, (craft) => {
  bothSides((side) => {
    const tail = wing({ side, tip: 5, thickness: 0.2 }, [4, 58, 76], [34, 62, 77]);
    craft.add(tail, slate);
    craft.paint(tail, red, { along: [0.6, 1] });
  });
  bothSides((side) => {
    const main = wing({ side, tip: 8, thickness: 0.2 }, [6, -22, 20], [78, -12, 10]);
    craft.add(main, slate);
    craft.paint(main, red, { along: [0.82, 1] });
    const pod = body({ x: side * 66, z: 2 }, [-32, 6, 6], [-28, 8, 8], [4, 8, 8], [22, 2, 2]);
    craft.add(pod, white, { shadow: 2 });
    craft.paint(pod, STEEL, { along: [0, 0.14] });
    propeller(craft, [side * 66, -35, 2], 15, GOLD_TRIM);
  });
  const hull = body({ z: 2 }, [-84, 0, 0], [-81, 7, 6], [-66, 13, 12], [0, 14, 14], [50, 9, 10], [84, 3, 3]);
  craft.add(hull, white, { shadow: 3 });
  craft.paint(hull, red, { along: [0, 0.07] });
  canopy(craft, { front: -78, back: -56, width: 9, z: 10, bars: [0.35, 0.65] });

  // the disc and its curved stripes
  const z = 26;
  craft.plate(ring([0, 2], 55, 48), z, colors.main, { bevel: 4, shadow: 7, overhangs: true });
  for (const i of times(6, (n) => n)) {
    const bent = (radius: number, width: number): Point =>
      polar([0, 2], radius, (i / 6) * 2 * Math.PI + radius * 0.014 + width);
    const sail = [...times(9, (n) => bent(14 + n * 4.2, 0)), ...times(9, (n) => bent(47.6 - n * 4.2, 0.52))];
    craft.plate(sail, z, colors.accent, { bevel: 1, shadow: 0, line: 0.3 });
  }
  knob(craft, [0, 2, z + 1], 12, GOLD_TRIM, { shadow: 1.5 });
  fin(craft, { color: colors.accent, thickness: 3.4 }, [60, 6], [68, 26], [82, 26], [83, 6]);
});
