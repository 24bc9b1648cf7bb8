/** An aircraft that looks like a turtle: a dome of thick plates with four short wings. */

import { craftPicture } from '../kit/craft.ts';
import { glass, paint } from '../kit/materials.ts';
import { type Point, polar, times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, engine, knob, ring, rivets } from './parts.ts';

const colors = LIVERIES.turtle;
const [skin, pale] = [paint(colors.skin), paint(colors.accent)];

export const turtle = craftPicture({ width: 200, height: 212, shiftY: -4 }, (craft) => {
  bothSides((side) => {
    engine(craft, {
      x: side * 24,
      z: -4,
      front: 44,
      back: 80,
      radius: 11,
      material: skin,
      fire: '#ff9a2c',
      flame: 22,
    });
    const hind = wing({ side, tip: 7, thickness: 0.3 }, [30, 26, 60], [70, 50, 74, -4]);
    craft.add(hind, skin);
    craft.paint(hind, pale, { along: [0.72, 0.82] });
    const fore = wing({ side, tip: 9, thickness: 0.3 }, [34, -48, -8], [78, -34, -6, -4]);
    craft.add(fore, skin);
    craft.paint(fore, pale, { along: [0.66, 0.76] });
  });
  const head = body({ z: 0 }, [-96, 6, 5], [-92, 13, 11], [-76, 17, 15], [-54, 14, 13], [-40, 12, 10]);
  craft.add(head, skin, { shadow: 3 });
  canopy(craft, { front: -90, back: -64, width: 10, z: 10, bars: [0.5], glass: glass(colors.glass) });

  craft.plate(ring([0, 4], 69, 48), 6, GOLD, { bevel: 5, shadow: 5, overhangs: true });
  const center: Point = [0, 4];
  const plateAt = (i: number, from: number, to: number, count: number, z: number) => {
    const edge = (radius: number, share: number) =>
      polar(center, radius, ((i + share) / count) * 2 * Math.PI);
    const rim = [edge(from, 0.04), edge(from, 0.96), edge(to, 0.97), edge(to, 0.5), edge(to, 0.03)];
    craft.plate(rim, z, colors.shell, { bevel: 3.4, shadow: 1.2, shine: 0.8 });
  };
  craft.plate(ring(center, 62, 48), 10, '#7a3c10', { bevel: 2, shadow: 1 });
  for (const i of times(12, (n) => n)) plateAt(i, 44, 61, 12, 12);
  for (const i of times(6, (n) => n)) plateAt(i, 21, 42, 6, 20);
  craft.plate(ring(center, 20, 6), 26, colors.shell, { bevel: 4.4, shadow: 1.4, shine: 0.8 });
  rivets(craft, ring(center, 65.5, 24), 8, 1.4);
  knob(craft, [0, 4, 28], 7, pale, { shadow: 1 });
});
