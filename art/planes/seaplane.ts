/** A seaplane with one round wing and two long floats. */

import { craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, paint, STEEL } from '../kit/materials.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, fin, propeller } from './parts.ts';

const colors = LIVERIES.seaplane;
const [orange, cream, blue] = [colors.main, colors.accent, colors.deep].map(paint);

export const seaplane = craftPicture({ width: 108, height: 104 }, (craft) => {
  bothSides((side) => {
    const float = body(
      { x: side * 23, z: -10 },
      [-42, 0, 0],
      [-39, 4, 4],
      [-26, 6.6, 6],
      [6, 6.6, 6],
      [30, 2.4, 3],
    );
    craft.add(float, cream, { shadow: 1.5 });
    craft.paint(float, blue, { along: [0, 0.2] });
    craft.seams(float, [0.46, 0.7]);
  });
  bothSides((side) => {
    const tail = wing({ side, tip: 5, thickness: 0.2 }, [2, 28, 41], [15, 30, 41]);
    craft.add(tail, orange);
    craft.paint(tail, cream, { along: [0.62, 1] });
  });
  bothSides((side) => {
    const main = wing({ side, tip: 10, thickness: 0.2 }, [0, -16, 10], [36, -13, 8]);
    craft.add(main, orange, { shadow: 3 });
    craft.paint(main, cream, { along: [0.56, 0.7] });
    craft.paint(main, blue, { along: [0.6, 0.66] });
    craft.seams(main, [0.24, 0.42, 0.78], [0.08, 1]);
  });
  const hull = body({ z: 5 }, [-37, 7, 7], [-33, 10, 10], [-18, 10.5, 11], [14, 7, 8], [45, 1.6, 3]);
  craft.add(hull, orange, { shadow: 3 });
  craft.paint(hull, STEEL, { along: [0, 0.07] });
  craft.paint(hull, blue, { along: [0.07, 0.2] });
  craft.paint(hull, cream, { along: [0.2, 0.24] });
  canopy(craft, { front: -15, back: 11, width: 5.6, z: 14 });
  propeller(craft, [0, -40, 5], 20, GOLD_TRIM, 3.4);
  fin(craft, { color: colors.deep, thickness: 3, edge: '#ffd65a' }, [26, 6], [34, 20], [45, 20], [44, 5]);
});
