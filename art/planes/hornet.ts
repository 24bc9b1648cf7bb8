/** Boss 402: a striped hornet with four glassy wings, glowing eyes and a sting that fires. */

import { type Craft, craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, GUNMETAL, lamp, metal, paint, STEEL } from '../kit/materials.ts';
import { times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { plateMosaic } from '../kit/plating.ts';
import { body, wing } from '../kit/surfaces.ts';
import { bothSides, box, engine, knob, ring, rivets, type Side, tube, turret, vent } from './parts.ts';

const colors = LIVERIES.hornet;
const [yellow, black, film] = [colors.main, colors.deep, colors.wing].map(paint);

const frame = {
  width: 404,
  height: 372,
  scale: 0.84,
  heading: 180,
  outline: 2.4,
  eyeDistance: 1400,
  shiftY: 0,
};
export const hornet = craftPicture(frame, (craft) => {
  bothSides((side) => hindWing(craft, side));
  abdomen(craft);
  bothSides((side) => {
    const place = { x: side * 62, z: 4, front: -26, back: 64, radius: 19 };
    engine(craft, { ...place, material: yellow, fire: colors.fire, flame: 54, shadow: 4 });
    craft.plate(box([side * 62, 10], 15, 34, 4), 24, colors.deep, { bevel: 2.4 });
    vent(craft, [side * 62, 10, 25], { width: 8, height: 24, slats: 4, heat: colors.fire });
  });
  bothSides((side) => foreWing(craft, side));
  bothSides((side) => claw(craft, side));
  chest(craft);
  head(craft);
});

function foreWing(craft: Craft, side: Side) {
  const pane = wing(
    { side, tip: 10, thickness: 0.06, z: 14, soft: true },
    [26, -66, -24],
    [90, -96, -26],
    [170, -104, -40],
    [214, -88, -50],
  );
  craft.add(pane, film, { shadow: 8, shine: 0.9 });
  craft.paint(pane, black, { across: [0, 0.16] });
  craft.paint(pane, GOLD_TRIM, { across: [0.16, 0.21] });
  craft.paint(pane, yellow, { along: [0.9, 1], across: [0.21, 1] });
  craft.paint(pane, yellow, { along: [0, 0.14] });
  ribs(craft, pane, [0.28, 0.44, 0.6, 0.76], [0.46, 0.72]);
  for (const share of [0.3, 0.5, 0.7]) {
    const [x, y, z] = pane.at(0.08, share);
    knob(craft, [x, y, z], 4.4, lamp('#ff5a1c'), { shadow: 0.6 });
  }
}

function hindWing(craft: Craft, side: Side) {
  const pane = wing({ side, tip: 10, thickness: 0.06 }, [24, -10, 34], [96, 18, 78], [164, 62, 110]);
  craft.add(pane, film, { shadow: 4, shine: 0.9 });
  craft.paint(pane, black, { across: [0, 0.14] });
  craft.paint(pane, GOLD_TRIM, { across: [0.14, 0.2] });
  craft.paint(pane, yellow, { along: [0.88, 1], across: [0.2, 1] });
  ribs(craft, pane, [0.36, 0.54, 0.72], [0.5, 0.76]);
}

function ribs(
  craft: Craft,
  pane: ReturnType<typeof wing>,
  along: readonly number[],
  across: readonly number[],
) {
  for (const share of along)
    craft.paint(pane, GOLD_TRIM, { along: [share, share + 0.012], across: [0.2, 1] });
  for (const share of across) craft.paint(pane, GOLD_TRIM, { across: [share, share + 0.025] });
}

function abdomen(craft: Craft) {
  const sting = body({ z: 4 }, [148, 9, 9], [168, 7, 7], [190, 3, 3], [200, 0, 0]);
  craft.add(sting, STEEL);
  craft.glow([0, 198, 4], 16, colors.fire, 0.9);
  const main = body(
    { z: 8, squareness: 2.2 },
    [14, 22, 18],
    [44, 42, 34],
    [84, 46, 38],
    [126, 32, 27],
    [158, 9, 9],
  );
  craft.add(main, yellow, { shadow: 6 });
  for (const i of times(4, (n) => n)) craft.paint(main, black, { along: [0.2 + i * 0.19, 0.3 + i * 0.19] });
  for (const i of times(4, (n) => n))
    craft.paint(main, GOLD_TRIM, { along: [0.3 + i * 0.19, 0.312 + i * 0.19] });
  const plates = plateMosaic({ across: [0.27, 0.73], along: [0.1, 0.94] }, 2, 0.05, 4);
  craft.plating(main, plates, { seed: 3, contrast: 0.13 });
  for (const y of [52, 82, 110]) {
    craft.plate(ring([0, y], 9, 8), 46, colors.steel, { bevel: 2, shadow: 1.6 });
    knob(craft, [0, y, 48], 5.6, lamp('#ffb01c'), { shadow: 0.6 });
  }
}

/** A leg that ends in a gun. */
function claw(craft: Craft, side: Side) {
  const upper = wing({ side, thickness: 0.5, z: 6 }, [24, -84, -64], [58, -112, -94]);
  craft.add(upper, black, { shadow: 3 });
  const barrel = body(
    { x: side * 62, z: 10 },
    [-176, 4, 4],
    [-173, 6.6, 6],
    [-163, 6.6, 6],
    [-162, 4.6, 4.6],
    [-128, 5.6, 5],
  );
  craft.add(barrel, STEEL, { shadow: 3 });
  const casing = body({ x: side * 62, z: 12 }, [-136, 4, 4], [-128, 10, 9], [-96, 11.5, 10], [-78, 5, 5]);
  craft.add(casing, yellow, { shadow: 3 });
  craft.paint(casing, black, { along: [0.36, 0.56] });
  craft.glow([side * 62, -175, 10], 12, colors.fire, 0.9);
}

function chest(craft: Craft) {
  const main = body(
    { z: 16, squareness: 2.4 },
    [-92, 20, 16],
    [-76, 38, 30],
    [-40, 50, 38],
    [0, 44, 34],
    [30, 20, 18],
  );
  craft.add(main, black, { shadow: 7 });
  craft.paint(main, yellow, { along: [0.16, 0.32] });
  craft.paint(main, GOLD_TRIM, { along: [0.32, 0.345] });
  craft.paint(main, yellow, { along: [0.84, 0.95] });
  const plates = plateMosaic({ across: [0.27, 0.73], along: [0.345, 0.84] }, 1.2, 0.08, 7);
  craft.plating(main, plates, { seed: 6, contrast: 0.2 });
  craft.plate(ring([0, -30], 31, 8), 52, colors.steel, { bevel: 4, shadow: 4 });
  rivets(craft, ring([0, -30], 27, 16), 53, 1.2);
  tube(craft, [0, -30, 54], { radius: 22, wall: 6, color: GOLD, hole: '#5a1408' });
  knob(craft, [0, -30, 54], 13, lamp('#ff8a1c'), { shadow: 0 });
  craft.glow([0, -30, 58], 32, '#ffa01c', 0.85);
  bothSides((side) => turret(craft, [side * 36, -4, 44], 9, colors.main, side * -10));
}

function head(craft: Craft) {
  bothSides((side) => {
    const jaw = wing({ side, thickness: 0.4, z: 4 }, [4, -170, -146], [22, -186, -160], [14, -200, -190]);
    craft.add(jaw, STEEL, { shadow: 2 });
    const feeler = body({ x: side * 24, z: 26 }, [-196, 0, 0], [-190, 3.4, 3.4], [-184, 2, 2], [-146, 3, 3]);
    craft.add(feeler, GUNMETAL, { shadow: 3 });
    craft.glow([side * 24, -193, 26], 9, '#ffd24a', 0.9);
  });
  const main = body(
    { z: 18, squareness: 2.3 },
    [-172, 8, 8],
    [-162, 26, 20],
    [-136, 38, 28],
    [-104, 32, 26],
    [-86, 16, 14],
  );
  craft.add(main, yellow, { shadow: 6 });
  craft.paint(main, black, { across: [0.44, 0.56], along: [0.1, 0.9] });
  craft.seams(main, [0.34, 0.62]);
  bothSides((side) => {
    const eye = body(
      { x: side * 28, z: 30, squareness: 2.1 },
      [-160, 0, 0],
      [-154, 9, 9],
      [-134, 16, 15],
      [-112, 9, 9],
      [-107, 0, 0],
    );
    craft.add(eye, metal(colors.eye), { shadow: 3, overhangs: true });
    craft.seams(eye, [0.3, 0.5, 0.7], [0.3, 0.7]);
    craft.glow([side * 30, -136, 46], 26, colors.eye, 0.6);
  });
}
