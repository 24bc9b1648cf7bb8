/** A large plane with two hulls, which carries a heap of gold on the deck between them. */

import { type Craft, craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, paint } from '../kit/materials.ts';
import { seededRandom, times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { plateMosaic } from '../kit/plating.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, box, canopy, engine, fin, ring, rivets, row, type Side, turret } from './parts.ts';

const colors = LIVERIES.carrier;
const [violet, cream, deep] = [colors.main, colors.accent, colors.deep].map(paint);

export const carrier = craftPicture({ width: 328, height: 300, shiftY: 2, outline: 2 }, (craft) => {
  bothSides((side) => {
    const outer = wing({ side, tip: 5, thickness: 0.16 }, [70, -38, 44], [150, 12, 50, -8]);
    craft.add(outer, violet);
    craft.paint(outer, cream, { along: [0.72, 0.8] });
    craft.paint(outer, GOLD_TRIM, { across: [0, 0.1] });
    craft.seams(outer, [0.3, 0.5], [0.1, 1]);
    const place = { x: side * 118, z: 2, front: -14, back: 40, radius: 11 };
    engine(craft, { ...place, material: cream, fire: colors.fire, flame: 28 });
  });
  const bridge = (side: Side) => wing({ side, thickness: 0.14 }, [0, 62, 94], [70, 62, 94]);
  bothSides((side) => {
    craft.add(bridge(side), violet);
    craft.paint(bridge(side), GOLD_TRIM, { across: [0, 0.12] });
  });
  bothSides((side) => hull(craft, side));
  deck(craft);
  bothSides((side) => {
    const blade = { x: side * 66, color: colors.main, thickness: 4, edge: '#ffd65a' };
    fin(craft, blade, [62, 16], [82, 44], [100, 44], [100, 12]);
  });
});

function hull(craft: Craft, side: Side) {
  const x = side * 66;
  const nozzle = { x, z: 4, front: 70, back: 102, radius: 15, intake: false };
  engine(craft, { ...nozzle, material: deep, fire: colors.fire, flame: 34 });
  const main = body(
    { x, z: 6, squareness: 2.5 },
    [-116, 0, 0],
    [-111, 8, 7],
    [-86, 18, 15],
    [-20, 22, 19],
    [60, 21, 18],
    [96, 15, 13],
  );
  craft.add(main, violet, { shadow: 4 });
  craft.paint(main, cream, { along: [0, 0.1] });
  craft.paint(main, GOLD_TRIM, { along: [0.1, 0.125] });
  craft.paint(main, deep, { across: [0.42, 0.58], along: [0.5, 0.94] });
  const plates = plateMosaic({ across: [0.27, 0.73], along: [0.14, 0.96] }, 4, 0.05, side + 5);
  craft.plating(main, plates, { seed: 4, contrast: 0.16 });
  turret(craft, [x, -36, 24], 11, GOLD, side * -8);
}

/** The deck between the hulls, full of coins. */
function deck(craft: Craft) {
  craft.plate(box([0, 2], 96, 124, 14), 18, colors.accent, { bevel: 4, shadow: 5, overhangs: true });
  craft.plate(box([0, 6], 76, 96, 10), 19, GOLD, { bevel: 3, shadow: 1 });
  craft.plate(box([0, 6], 68, 88, 8), 19, '#6e3c12', { bevel: 1, shadow: 0 });
  bothSides((side) => rivets(craft, row([side * 43, -44], [side * 43, 52], 9), 19, 1.4));
  // the coins are arranged like the seeds of a sunflower, and the outermost ones lie lowest
  const random = seededRandom(12);
  const coins = times(70, (i) => {
    const distance = Math.sqrt(1 - i / 70);
    const angle = i * 2.4 + random.between(-0.3, 0.3);
    const [x, y] = [Math.cos(angle) * distance * 29, 6 + Math.sin(angle) * distance * 39];
    return [x, y, 20 + (1 - distance) * 22] as const;
  });
  for (const [x, y, z] of coins) {
    craft.plate(ring([x, y], 8, 20), z, '#ffbe1a', { bevel: 1.9, shadow: 1.6, shine: 0.9 });
  }
  const bridge = body({ z: 24, squareness: 2.6 }, [-74, 4, 4], [-68, 20, 12], [-52, 26, 14], [-44, 16, 8]);
  craft.add(bridge, violet, { shadow: 3.5 });
  craft.paint(bridge, GOLD_TRIM, { along: [0.7, 0.78] });
  canopy(craft, { front: -70, back: -50, width: 13, z: 32, bars: [0.5] });
}
