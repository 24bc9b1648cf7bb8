/** A heavy helicopter with two engines on its back and rockets under short wings. */

import { craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, GUNMETAL, paint, STEEL } from '../kit/materials.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { rotorPicture } from './helicopter.ts';
import { bothSides, box, canopy, fin, knob } from './parts.ts';

const colors = LIVERIES.gunship;
const [red, white, dark] = [colors.main, colors.accent, colors.frame].map(paint);

export const gunship = craftPicture({ width: 152, height: 256 }, (craft) => {
  bothSides((side) => {
    const stub = wing({ side, tip: 3, thickness: 0.3 }, [12, -14, 20], [66, 2, 20, -4]);
    craft.add(stub, dark);
    for (const x of [46, 62]) {
      const rocket = body({ x: side * x, z: 2 }, [-22, 0, 0], [-18, 4.4, 4.4], [18, 4.8, 4.8], [24, 3, 3]);
      craft.add(rocket, white, { shadow: 1.8 });
      craft.paint(rocket, red, { along: [0, 0.3] });
      craft.paint(rocket, STEEL, { along: [0.88, 1] });
    }
  });
  bothSides((side) => {
    const tail = wing({ side, tip: 4, thickness: 0.2 }, [3, 92, 112], [34, 98, 112]);
    craft.add(tail, red);
    craft.paint(tail, white, { along: [0.6, 0.8] });
  });
  const boom = body({ z: 2 }, [30, 14, 13], [56, 9, 9], [118, 5, 5]);
  craft.add(boom, red);
  craft.paint(boom, white, { along: [0.56, 0.66] });
  craft.seams(boom, [0.3, 0.8]);
  const cabin = body(
    { z: 4, squareness: 2.5 },
    [-112, 0, 0],
    [-108, 9, 8],
    [-88, 20, 17],
    [-40, 28, 24],
    [16, 27, 23],
    [50, 12, 12],
  );
  craft.add(cabin, red, { shadow: 4 });
  craft.paint(cabin, white, { along: [0.58, 0.64] });
  craft.paint(cabin, white, { along: [0.66, 0.68] });
  craft.seams(cabin, [0.44, 0.84]);
  // two glass canopies, one behind the other
  canopy(craft, { front: -104, back: -72, width: 13, z: 14, bars: [0.5] });
  canopy(craft, { front: -70, back: -32, width: 15, z: 22, bars: [0.35, 0.65] });
  bothSides((side) => {
    const motor = body({ x: side * 17, z: 22 }, [-26, 8, 7], [-20, 10, 9], [18, 9, 9], [34, 5, 5]);
    craft.add(motor, dark, { shadow: 3 });
    craft.paint(motor, STEEL, { along: [0, 0.1] });
    craft.paint(motor, GOLD_TRIM, { along: [0.14, 0.2] });
  });
  craft.plate(box([0, 2], 16, 40, 4), 28, colors.deep, { bevel: 2.4 });
  knob(craft, [0, 0, 32], 9, GUNMETAL, { shadow: 1.6 });
  fin(craft, { color: colors.deep, thickness: 4, edge: '#ffffff' }, [88, 6], [100, 32], [118, 32], [117, 4]);
});

export const gunshipRotor = rotorPicture({ reach: 108, blades: 5, tip: colors.main });
