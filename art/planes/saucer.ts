/** A flying saucer with a glass dome in the middle and lamps around its rim. */

import { craftPicture } from '../kit/craft.ts';
import { glass, lamp, paint } from '../kit/materials.ts';
import { polar, times } from '../kit/math.ts';
import { LIVERIES } from '../kit/palette.ts';
import { knob, ring, tube } from './parts.ts';

const colors = LIVERIES.saucer;

export const saucer = craftPicture({ width: 112, height: 112 }, (craft) => {
  craft.plate(ring([0, 0], 51, 60), 0, colors.main, { bevel: 9, overhangs: true, shine: 0.8 });
  craft.plate(ring([0, 0], 35, 40), 8, colors.accent, { bevel: 4, shadow: 2 });
  const panels = times(8, (i) => (i / 8) * 2 * Math.PI);
  for (const angle of panels) {
    const [x, y] = polar([0, 0], 42, angle + Math.PI / 8);
    knob(craft, [x, y, 5], 4.4, lamp(colors.lamp), { shadow: 0.8 });
  }
  tube(craft, [0, 0, 10], { radius: 26, wall: 5, color: '#f0b429', hole: '#0d4f3c' });
  knob(craft, [0, 0, 12], 20, glass(colors.glass), { shadow: 0 });
  // the eye of the pilot, which looks in the direction of flight
  craft.plate(ring([0, -9], 5, 12), 22, '#ffffff', { bevel: 1, shadow: 0.6 });
  knob(craft, [0, -10.5, 23], 2.6, paint('#16203f'), { shadow: 0 });
});
