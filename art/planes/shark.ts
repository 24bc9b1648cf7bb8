/** A fat grey plane with teeth. Its wings look like the fins of a shark. */

import { craftPicture } from '../kit/craft.ts';
import { GUNMETAL, paint } from '../kit/materials.ts';
import type { Point } from '../kit/math.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, engine, fin, knob } from './parts.ts';

const colors = LIVERIES.shark;
const [grey, white, red] = [colors.main, colors.accent, colors.mouth].map(paint);

export const shark = craftPicture({ width: 184, height: 204, shiftY: -3 }, (craft) => {
  bothSides((side) => {
    const tail = wing({ side, tip: 3, thickness: 0.2 }, [4, 54, 74], [38, 76, 90, -4]);
    craft.add(tail, grey);
    craft.paint(tail, white, { along: [0.68, 1] });
  });
  bothSides((side) => {
    engine(craft, { x: side * 24, z: -2, front: 0, back: 52, radius: 11, material: grey, flame: 26 });
  });
  bothSides((side) => {
    const main = wing({ side, tip: 4, thickness: 0.2 }, [8, -34, 26], [34, -10, 30, 2], [80, 38, 48, -8]);
    craft.add(main, grey, { shadow: 2.5 });
    craft.paint(main, white, { along: [0.74, 1] });
    craft.paint(main, red, { along: [0.7, 0.74] });
    craft.seams(main, [0.24, 0.46], [0.12, 1]);
  });
  const hull = body(
    { z: 5 },
    [-82, 6, 5],
    [-78, 12, 10],
    [-58, 19, 17],
    [-22, 23, 21],
    [26, 17, 17],
    [76, 5, 7],
  );
  craft.add(hull, grey, { shadow: 4 });
  // the open mouth: red between two rows of teeth
  bothSides((side) => {
    const at = (share: number) => 0.5 - side * share;
    const lip: Point[] = [
      [at(0.05), 0.02],
      [at(0.12), 0.25],
      [at(0.24), 0.3],
      [at(0.24), 0],
    ];
    craft.decal(hull, red, ...lip);
    for (const i of [0, 1, 2, 3]) {
      const from = 0.05 + i * 0.055;
      const tip = 0.17 + (i % 2) * 0.012;
      const edge = (along: number) => 0.055 + along * 0.26;
      const tooth: Point[] = [
        [at(edge(from)), from],
        [at(tip), from + 0.026],
        [at(edge(from + 0.052)), from + 0.052],
      ];
      craft.decal(hull, white, ...tooth);
    }
    knob(craft, [side * 14, -38, 18], 5, white, { shadow: 0.8 });
    knob(craft, [side * 14.5, -39.5, 21], 2.6, GUNMETAL, { shadow: 0 });
  });
  craft.seams(hull, [0.5, 0.66]);
  canopy(craft, { front: -36, back: 4, width: 9.5, z: 22 });
  fin(craft, { color: colors.main, thickness: 4.4, edge: '#ffffff' }, [14, 18], [44, 52], [58, 52], [52, 12]);
});
