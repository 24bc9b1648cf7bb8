/** A plane with a short cabin between two long booms, which carry the tail. */

import { craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, glass, paint, STEEL } from '../kit/materials.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, fin, propeller } from './parts.ts';

const colors = LIVERIES.twinBoom;
const [pink, white, deep] = [colors.main, colors.accent, colors.deep].map(paint);

export const twinBoom = craftPicture({ width: 116, height: 108 }, (craft) => {
  const tail = (side: 1 | -1) => wing({ side, thickness: 0.2 }, [0, 31, 45], [25, 31, 45]);
  bothSides((side) => {
    craft.add(tail(side), white);
    craft.paint(tail(side), deep, { across: [0.7, 1] });
  });
  bothSides((side) => {
    const main = wing({ side, tip: 5, thickness: 0.2 }, [0, -20, 4], [24, -19, 3], [48, -12, 0]);
    craft.add(main, pink);
    craft.paint(main, white, { along: [0.68, 1] });
    craft.paint(main, deep, { along: [0.64, 0.68] });
    craft.seams(main, [0.28, 0.5], [0.08, 1]);
  });
  bothSides((side) => {
    const x = side * 25;
    const boom = body({ x, z: 4 }, [-34, 5, 5], [-30, 7.6, 7.6], [-12, 8, 8], [14, 5, 5], [48, 3, 3]);
    craft.add(boom, pink, { shadow: 2.5 });
    craft.paint(boom, STEEL, { along: [0, 0.1] });
    craft.paint(boom, white, { along: [0.52, 0.58] });
    craft.seams(boom, [0.34]);
    propeller(craft, [x, -37, 4], 15, GOLD_TRIM, 2.8);
  });
  const cabin = body({ z: 5 }, [-28, 0, 0], [-26, 4, 4], [-14, 8.6, 9], [4, 8, 8], [20, 0, 2]);
  craft.add(cabin, white, { shadow: 2.5 });
  craft.paint(cabin, pink, { along: [0.62, 1] });
  canopy(craft, { front: -22, back: 2, width: 6, z: 12, glass: glass(colors.glass) });
  bothSides((side) => {
    const blade = { x: side * 25, color: colors.deep, thickness: 2.8, edge: '#ffb0d0' };
    fin(craft, blade, [30, 5], [36, 17], [46, 17], [47, 4]);
  });
});
