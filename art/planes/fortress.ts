/** Boss 403: a round castle on eight fans, with guns on all sides. */

import { type Craft, craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, lamp, paint } from '../kit/materials.ts';
import { type Point, polar, times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { starPoints } from '../kit/shapes.ts';
import { body } from '../kit/surfaces.ts';
import { bothSides, box, canopy, fan, knob, onRay, ring, rivets, tube, turret, vent } from './parts.ts';

const colors = LIVERIES.fortress;
const EIGHTH = Math.PI / 4;
const CENTER: Point = [0, 0];

const frame = { width: 396, height: 396, heading: 180, outline: 2.4, eyeDistance: 1400 };
export const fortress = craftPicture(frame, (craft) => {
  bridgehead(craft);
  fans(craft);
  wall(craft);
  towers(craft);
  court(craft);
  keep(craft);
});

/** The front of this castle-shaped plane. It shows which way the plane flies. */
function bridgehead(craft: Craft) {
  const prow: Point[] = [
    [-40, -120],
    [-26, -170],
    [26, -170],
    [40, -120],
  ];
  craft.plate(prow, 0, colors.armor, { bevel: 5, shadow: 4, overhangs: true });
}

function fans(craft: Craft) {
  for (const angle of times(8, (i) => i * EIGHTH + EIGHTH / 2)) {
    const arm = onRay(angle, [100, -16], [156, -11], [156, 11], [100, 16]);
    craft.plate(arm, -4, colors.deep, { bevel: 3, shadow: 3, overhangs: true });
    const [x, y] = polar(CENTER, 152, angle);
    fan(craft, [x, y, 0], 34, colors.main, GOLD);
  }
}

function wall(craft: Craft) {
  craft.plate(ring(CENTER, 136, 48), 6, colors.armor, { bevel: 7, shadow: 7, overhangs: true });
  for (const i of times(24, (n) => n)) {
    const angle = (i / 24) * 2 * Math.PI;
    const block = onRay(angle, [113, -13], [129, -15], [129, 15], [113, 13]);
    const color = i % 3 ? colors.main : colors.steel;
    craft.plate(block, 12, color, { bevel: 2.6, shadow: 1.2 });
  }
  rivets(craft, ring(CENTER, 109, 48), 12, 1.2);
  craft.plate(ring(CENTER, 104, 48), 16, GOLD, { bevel: 3, shadow: 5 });
  craft.plate(ring(CENTER, 99, 48), 18, colors.deep, { bevel: 3, shadow: 1 });
}

function towers(craft: Craft) {
  for (const i of times(8, (n) => n)) {
    const angle = i * EIGHTH - Math.PI / 2;
    const [x, y] = polar(CENTER, 121, angle);
    craft.plate(ring([x, y], 23, 8), 20, colors.steel, { bevel: 4, shadow: 5 });
    rivets(craft, ring([x, y], 19.5, 8), 21, 1.2);
    turret(craft, [x, y, 24], i % 2 ? 13 : 15, i % 2 ? GOLD : colors.main, i * 45);
  }
}

/** The area between the wall and the tower in the middle: vents, lamps and walkways. */
function court(craft: Craft) {
  for (const i of times(8, (n) => n)) {
    const angle = (i + 0.5) * EIGHTH;
    const walk = onRay(angle, [52, -15], [96, -24], [96, 24], [52, 15]);
    craft.plate(walk, 20, colors.armor, { bevel: 3, shadow: 2 });
    const slot = onRay(angle, [64, -6], [86, -9], [86, 9], [64, 6]);
    craft.plate(slot, 21, colors.fire, { bevel: 0, shadow: 0, line: 0.8, shine: 0 });
    for (const out of [68, 74.5, 81]) {
      const slat = onRay(angle, [out, -9], [out + 3, -9.5], [out + 3, 9.5], [out, 9]);
      craft.plate(slat, 22, colors.steel, { bevel: 0.8, shadow: 0.6, line: 0.3 });
    }
    const [x, y] = polar(CENTER, 88, i * EIGHTH);
    knob(craft, [x, y, 20], 5, lamp('#ffb01c'), { shadow: 0.8 });
    craft.glow([x, y, 22], 10, '#ffd24a', 0.7);
  }
}

/** The cabin at the front, and the tower in the middle with its glowing core. */
function keep(craft: Craft) {
  const house = body({ z: 24, squareness: 2.6 }, [-160, 6, 6], [-152, 17, 12], [-126, 22, 16], [-96, 18, 14]);
  craft.add(house, paint(colors.main), { shadow: 5 });
  craft.paint(house, GOLD_TRIM, { along: [0.72, 0.78] });
  canopy(craft, { front: -154, back: -122, width: 13, z: 34, bars: [0.35, 0.65], rim: '#f0b429' });

  craft.plate(ring(CENTER, 58, 8), 34, colors.steel, { bevel: 6, shadow: 8 });
  for (const i of times(8, (n) => n)) {
    const shield = onRay((i + 0.5) * EIGHTH, [40, -13], [51, -17], [51, 17], [40, 13]);
    craft.plate(shield, 40, colors.main, { bevel: 2.6, shadow: 2 });
  }
  rivets(craft, ring(CENTER, 37, 16), 41, 1.2);
  tube(craft, [0, 0, 46], { radius: 34, wall: 9, color: GOLD, hole: '#0a3a5c' });
  craft.plate(starPoints(CENTER, 24, { points: 8, inner: 0.55 }), 46, '#3fc4ff', {
    bevel: 3,
    shadow: 0,
    shine: 0.9,
  });
  knob(craft, [0, 0, 48], 11, lamp('#7be4ff'));
  craft.glow([0, 0, 50], 42, colors.fire, 0.85);
  bothSides((side) => {
    craft.plate(box([side * 30, 82], 12, 30, 3), 26, colors.main, { bevel: 2.4 });
    vent(craft, [side * 30, 82, 27], { width: 6, height: 20, slats: 4, heat: '#ff8a1c' });
  });
}
