/** Boss 401: a very wide battleship. All its guns point forward. */

import { type Craft, craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, glass, lamp, paint, STEEL } from '../kit/materials.ts';
import type { Point } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { mirrorPlate, plateMosaic } from '../kit/plating.ts';
import { starPoints } from '../kit/shapes.ts';
import { body, wing } from '../kit/surfaces.ts';
import {
  bothSides,
  box,
  canopy,
  engine,
  fin,
  knob,
  ring,
  rivets,
  row,
  type Side,
  tube,
  turret,
  vent,
} from './parts.ts';

const colors = LIVERIES.dreadnought;
const { fire } = colors;
const [red, armor, dark] = [colors.main, colors.armor, colors.deep].map(paint);

/** Moves points of the right half to the given side. */
const mirrored = (side: Side, ...points: Point[]): Point[] => points.map(([x, y]) => [side * x, y]);

const frame = { width: 640, height: 290, heading: 180, outline: 2.4, eyeDistance: 1400, shiftY: -4 };
export const dreadnought = craftPicture(frame, (craft) => {
  for (const [x, radius] of [
    [216, 12],
    [166, 15],
    [112, 15],
  ]) {
    bothSides((side) => {
      const place = { x: side * x, z: -6, front: 6, back: 74, radius };
      engine(craft, { ...place, material: red, fire, flame: 46 });
    });
  }
  bothSides((side) => hull(craft, side));
  bothSides((side) => deck(craft, side));
  bothSides((side) => longGun(craft, side));
  citadel(craft);
  nose(craft);
  reactor(craft);
  bothSides((side) => {
    for (const [x, y] of row([70, -58], [196, -36], 5)) craft.glow([side * x, y, 8], 7, '#ffd24a', 0.9);
    const blade = { x: side * 54, color: colors.main, thickness: 5, lean: 0.2 * side, edge: '#ffc94a' };
    fin(craft, blade, [34, 20], [58, 52], [84, 52], [86, 18]);
  });
});

/** One half of the hull, from the middle to the tip. */
function hull(craft: Craft, side: Side) {
  const main = wing(
    { side, tip: 4, thickness: 0.1 },
    [0, -66, 64, 8],
    [90, -62, 62, 8],
    [200, -42, 54, 3],
    [202, -38, 44, 2],
    [256, -18, 34, -4],
    [258, -14, 26, -4],
    [308, 14, 28, -14],
  );
  craft.add(main, armor, { shadow: 5 });
  craft.paint(main, red, { across: [0, 0.17] });
  craft.paint(main, STEEL, { across: [0, 0.04] });
  craft.paint(main, GOLD_TRIM, { across: [0.17, 0.2] });
  craft.paint(main, red, { along: [0.84, 1] });
  craft.paint(main, GOLD_TRIM, { along: [0.83, 0.842] });
  const plates = plateMosaic({ across: [0.2, 1], along: [0.1, 0.83] }, 2.4, 0.02, 5);
  craft.plating(main, plates, { seed: 5, contrast: 0.3 });
  craft.glow([side * 304, 20, -12], 15, '#ff4a2a', 0.95);
  for (const [x, y] of row([222, 10], [286, 18], 4)) knob(craft, [side * x, y, 0], 4.6, lamp('#ff4a2a'));
}

/** Armor, portholes and three turrets on one half of the hull. */
function deck(craft: Craft, side: Side) {
  const shield = (z: number, ...points: Point[]) =>
    craft.plate(mirrored(side, ...points), z, colors.main, { bevel: 3.4, shadow: 3 });
  shield(14, [52, -44], [98, -42], [98, -26], [52, -26]);
  shield(14, [52, 34], [98, 34], [98, 50], [52, 52]);
  shield(10, [106, -38], [150, -28], [150, -14], [106, -24]);
  shield(10, [106, 34], [150, 32], [150, 44], [106, 48]);
  for (const [from, to] of [
    [
      [56, -35],
      [94, -34],
    ],
    [
      [56, 42],
      [94, 42],
    ],
    [
      [110, -31],
      [146, -22],
    ],
    [
      [110, 41],
      [146, 38],
    ],
  ] as [Point, Point][]) {
    rivets(craft, mirrored(side, ...row(from, to, 6)), 15, 1.2);
  }
  vent(craft, [side * 176, 30, 8], { width: 30, height: 18, slats: 3, heat: fire });
  for (const [x, y] of row([160, -16], [160, 14], 3)) {
    craft.plate(ring([side * x, y], 6.4, 8), 10, colors.steel, { bevel: 1.4 });
    knob(craft, [side * x, y, 12], 3.8, lamp('#ffb01c'), { shadow: 0.6 });
  }
  const gun = (x: number, y: number, radius: number, aim: number) =>
    turret(craft, [side * x, y, 16], radius, colors.main, aim * -side);
  gun(206, 4, 12, 12);
  gun(130, 4, 17, 7);
  gun(76, 4, 20, 3);
}

function longGun(craft: Craft, side: Side) {
  const x = side * 103;
  const barrel = body(
    { x, z: 12 },
    [-104, 4.4, 4.4],
    [-102, 6.4, 6],
    [-92, 6.4, 6],
    [-91, 4.6, 4.6],
    [-46, 5.6, 5],
  );
  craft.add(barrel, STEEL, { shadow: 3 });
  craft.glow([x, -103, 12], 12, fire, 0.9);
  const casing = body({ x, z: 14, squareness: 2.7 }, [-62, 3, 3], [-56, 9, 8], [-20, 11, 10], [56, 9, 8]);
  craft.add(casing, armor, { shadow: 4 });
  craft.paint(casing, red, { along: [0, 0.3] });
  craft.paint(casing, GOLD_TRIM, { along: [0.3, 0.34] });
  craft.seams(casing, [0.5, 0.66, 0.82]);
}

function citadel(craft: Craft) {
  bothSides((side) => {
    const place = { x: side * 20, z: 6, front: 50, back: 92, radius: 17 };
    engine(craft, { ...place, material: dark, fire, flame: 48, intake: false });
  });
  const main = body(
    { z: 14, squareness: 2.8 },
    [-96, 8, 6],
    [-88, 22, 15],
    [-60, 38, 26],
    [0, 48, 34],
    [50, 44, 30],
    [82, 26, 18],
  );
  craft.add(main, armor, { shadow: 7 });
  craft.paint(main, red, { along: [0, 0.2] });
  craft.paint(main, GOLD_TRIM, { along: [0.2, 0.225] });
  craft.paint(main, red, { across: [0.25, 0.34], along: [0.225, 0.9] });
  craft.paint(main, red, { across: [0.66, 0.75], along: [0.225, 0.9] });
  const plates = plateMosaic({ across: [0.5, 0.75], along: [0.225, 0.96] }, 3, 0.04, 9);
  craft.plating(main, [...plates, ...plates.map(mirrorPlate)], { seed: 9, contrast: 0.3 });
  craft.plate(box([0, 60], 40, 26, 5), 44, colors.main, { bevel: 3, shadow: 3 });
  vent(craft, [0, 60, 45], { width: 26, height: 14, slats: 3, heat: fire });
}

function nose(craft: Craft) {
  tube(craft, [0, -84, 26], { radius: 13, wall: 4.6, color: GOLD });
  knob(craft, [0, -84, 28], 7, lamp('#ff5a1c'), { shadow: 0 });
  craft.glow([0, -84, 30], 28, '#ff6a1c', 0.9);
  const bridge = { front: -72, back: -38, width: 17, z: 38, bars: [0.3, 0.6] };
  canopy(craft, { ...bridge, glass: glass('#c4700e'), rim: '#f0b429' });
}

function reactor(craft: Craft) {
  craft.plate(ring([0, 8], 38, 8), 46, colors.steel, { bevel: 4, shadow: 5 });
  rivets(craft, ring([0, 8], 33.5, 16), 47, 1.2);
  tube(craft, [0, 8, 48], { radius: 28, wall: 8, color: GOLD, hole: '#5a1408' });
  const star = starPoints([0, 8], 19, { points: 8, inner: 0.55 });
  craft.plate(star, 48, '#ff8a1c', { bevel: 2.6, shadow: 0, shine: 0.9 });
  knob(craft, [0, 8, 50], 9, lamp('#ffb01c'));
  craft.glow([0, 8, 52], 36, '#ffa01c', 0.8);
}
