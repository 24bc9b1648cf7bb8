/** An aircraft with one large fan in a ring, and a small cabin on top. */

import { craftPicture } from '../kit/craft.ts';
import { glass, paint, STEEL } from '../kit/materials.ts';
import { LIVERIES } from '../kit/palette.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, canopy, fan, fin } from './parts.ts';

const colors = LIVERIES.ringFan;
const [lime, pink] = [colors.main, colors.accent].map(paint);

export const ringFan = craftPicture({ width: 124, height: 128 }, (craft) => {
  fan(craft, [0, 0, 0], 53, colors.main, colors.accent);
  bothSides((side) => {
    const strut = wing({ side, z: 4, thickness: 0.5 }, [6, -5, 5], [46, -4, 4]);
    craft.add(strut, STEEL, { shadow: 2 });
    craft.paint(strut, pink, { along: [0.4, 0.7] });
  });
  const pod = body({ z: 8 }, [-60, 0, 0], [-57, 5, 5], [-34, 12, 11], [4, 12, 11], [40, 6, 6], [58, 2, 2]);
  craft.add(pod, lime, { shadow: 3.5 });
  craft.paint(pod, pink, { along: [0, 0.12] });
  craft.paint(pod, pink, { across: [0.43, 0.57], along: [0.56, 1] });
  craft.seams(pod, [0.5, 0.74]);
  canopy(craft, { front: -46, back: -10, width: 8.5, z: 16, glass: glass('#8c1d7c') });
  fin(craft, { color: colors.accent, thickness: 3 }, [34, 10], [46, 26], [58, 26], [57, 8]);
});
