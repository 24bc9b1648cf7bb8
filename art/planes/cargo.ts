/** A cargo drone: six fans around a crate with golden bands. */

import { craftPicture } from '../kit/craft.ts';
import { lamp, paint } from '../kit/materials.ts';
import { polar, times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { starPoints } from '../kit/shapes.ts';
import { body } from '../kit/surfaces.ts';
import { box, canopy, fan, knob, onRay, ring, rivets } from './parts.ts';

const colors = LIVERIES.cargo;

export const cargo = craftPicture({ width: 196, height: 196 }, (craft) => {
  const rays = times(6, (i) => ((i + 0.5) / 6) * 2 * Math.PI);
  for (const angle of rays) {
    const arm = onRay(angle, [12, -6], [58, -6], [58, 6], [12, 6]);
    craft.plate(arm, 0, colors.frame, { bevel: 2, shadow: 2, overhangs: true });
  }
  for (const angle of rays) {
    const [x, y] = polar([0, 0], 64, angle);
    fan(craft, [x, y, 2], 27, colors.main, colors.accent);
  }

  craft.plate(ring([0, 0], 42, 6), 8, colors.frame, { bevel: 4, shadow: 4, overhangs: true });
  craft.plate(box([0, 4], 48, 48, 3), 14, colors.crate, { bevel: 4, shadow: 4 });
  for (const x of [-8, 8])
    craft.plate(box([x, 4], 1.4, 40), 15, '#6e3c12', { bevel: 0.3, shadow: 0, line: 0 });
  for (const x of [-18, 18]) {
    craft.plate(box([x, 4], 7, 48), 16, GOLD, { bevel: 1.4, shadow: 1 });
    rivets(
      craft,
      [
        [x, -14],
        [x, 4],
        [x, 22],
      ],
      17,
      1.3,
    );
  }
  craft.plate(starPoints([0, 4], 13), 17, '#ffe27a', { bevel: 2.6, shadow: 1.4 });
  const nose = body({ z: 8 }, [-48, 0, 0], [-46, 6, 6], [-32, 11, 10], [-18, 9, 8], [-14, 0, 0]);
  craft.add(nose, paint(colors.accent), { shadow: 2.5 });
  canopy(craft, { front: -43, back: -24, width: 6.4, z: 15, bars: [0.5] });
  for (const x of [-14, 14]) knob(craft, [x, 32, 12], 3.4, lamp('#ff4a2a'), { shadow: 0.6 });
});
