/** Boss 404: a moth with four shining wings and a body of violet metal. */

import { colorRamp } from '../kit/color.ts';
import { type Craft, craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, lamp, metal, paint } from '../kit/materials.ts';
import { times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { starPoints } from '../kit/shapes.ts';
import { body, type Surface, wing } from '../kit/surfaces.ts';
import { bothSides, engine, knob, ring, tube, turret } from './parts.ts';

const colors = LIVERIES.moth;
const [violet, deep] = [paint(colors.main), paint(colors.deep)];

/** Colors of a wing, from the body to the rim. */
const AURORA = [
  [0, '#1f9bff'],
  [0.3, '#1fe0c8'],
  [0.55, '#6cf58a'],
  [0.78, '#c86cff'],
  [1, '#ff5fc0'],
] as const;
const BANDS = 20;

const frame = { width: 488, height: 392, heading: 180, outline: 2.4, eyeDistance: 1400, shiftY: 6 };
export const moth = craftPicture(frame, (craft) => {
  bothSides((side) => {
    const hind = wing(
      { side, tip: 14, thickness: 0.05, soft: true },
      [16, 6, 70],
      [60, 10, 124],
      [112, 28, 158],
      [150, 62, 150],
    );
    sail(craft, hind, 4);
    eyespot(craft, [side * 96, 90, 6], 15);
  });
  abdomen(craft);
  bothSides((side) => {
    const fore = wing(
      { side, tip: 12, thickness: 0.05, z: 12, soft: true },
      [16, -70, 14],
      [70, -116, 40],
      [130, -146, 44],
      [186, -158, 14],
      [222, -150, -56],
    );
    sail(craft, fore, 8);
    eyespot(craft, [side * 128, -56, 18], 23);
  });
  bothSides((side) => {
    const place = { x: side * 40, z: 10, front: -20, back: 52, radius: 13 };
    engine(craft, { ...place, material: violet, fire: colors.eye, flame: 0, shadow: 4 });
  });
  chest(craft);
  head(craft);
});

/** A wing: bands of color in a frame of dark metal and gold. */
function sail(craft: Craft, surface: Surface, shadow: number) {
  craft.add(surface, deep, { shadow, shine: 1 });
  for (const i of times(BANDS, (n) => n)) {
    const along = (share: number) => 0.05 + 0.86 * share;
    const band = { across: [0.13, 0.9], along: [along(i / BANDS), along((i + 1.08) / BANDS)] } as const;
    craft.paint(surface, paint(colorRamp(AURORA, i / (BANDS - 1))), band);
  }
  craft.paint(surface, GOLD_TRIM, { across: [0.1, 0.13] });
  craft.paint(surface, GOLD_TRIM, { across: [0.9, 0.925], along: [0.05, 0.91] });
  for (const share of [0.3, 0.5, 0.7]) {
    craft.paint(surface, deep, { across: [share, share + 0.018], along: [0.05, 0.91] });
  }
  for (const share of [0.24, 0.46, 0.68]) craft.paint(surface, deep, { along: [share, share + 0.012] });
  for (const share of times(6, (i) => 0.2 + i * 0.13)) {
    const [x, y, z] = surface.at(0.965, share);
    craft.glow([x, y, z], 8, colors.glow, 0.9);
  }
}

function eyespot(craft: Craft, [x, y, z]: [number, number, number], radius: number) {
  craft.plate(ring([x, y], radius * 1.24, 32), z, colors.deep, { bevel: 2.4, shadow: 3 });
  tube(craft, [x, y, z + 2], { radius, wall: radius * 0.24, color: GOLD, hole: '#3a0c5c' });
  knob(craft, [x, y, z + 2], radius * 0.56, lamp(colors.eye), { shadow: 0 });
  craft.glow([x, y, z + 4], radius * 1.5, colors.eye, 0.75);
}

function abdomen(craft: Craft) {
  const main = body({ z: 8 }, [10, 16, 14], [36, 26, 22], [80, 25, 21], [128, 13, 12], [158, 0, 0]);
  craft.add(main, violet, { shadow: 6 });
  for (const i of times(5, (n) => n)) {
    craft.paint(main, deep, { along: [0.22 + i * 0.15, 0.28 + i * 0.15] });
    craft.paint(main, GOLD_TRIM, { along: [0.28 + i * 0.15, 0.295 + i * 0.15] });
  }
  for (const y of [50, 74, 98]) {
    knob(craft, [0, y, 30], 5.4, lamp(colors.glow), { shadow: 0.8 });
    craft.glow([0, y, 34], 13, colors.glow, 0.7);
  }
}

function chest(craft: Craft) {
  const main = body(
    { z: 18, squareness: 2.3 },
    [-84, 14, 12],
    [-66, 32, 26],
    [-30, 40, 32],
    [8, 32, 26],
    [30, 12, 12],
  );
  craft.add(main, violet, { shadow: 7 });
  craft.paint(main, GOLD_TRIM, { along: [0.2, 0.235] });
  craft.paint(main, deep, { along: [0.235, 0.3] });
  craft.paint(main, GOLD_TRIM, { along: [0.8, 0.83] });
  craft.seams(main, [0.42, 0.62], [0.28, 0.72]);
  tube(craft, [0, -24, 50], { radius: 22, wall: 6, color: GOLD, hole: '#0a3a5c' });
  craft.plate(starPoints([0, -24], 15, { points: 6, inner: 0.55 }), 50, colors.glow, {
    bevel: 2.4,
    shadow: 0,
  });
  knob(craft, [0, -24, 52], 7, lamp(colors.glow));
  craft.glow([0, -24, 54], 34, colors.glow, 0.85);
  bothSides((side) => turret(craft, [side * 28, 0, 42], 8, GOLD, side * -12));
}

function head(craft: Craft) {
  bothSides((side) => {
    const stem = wing({ side, thickness: 0.3, z: 20 }, [10, -108, -102], [36, -146, -139], [70, -172, -167]);
    craft.add(stem, GOLD_TRIM, { shadow: 3 });
    for (const share of times(6, (i) => 0.34 + i * 0.12)) {
      const [x, y] = stem.at(0.5, share);
      const feather = wing(
        { side, thickness: 0.2, z: 21 },
        [side * x, y - 2, y + 2],
        [side * x + 3, y - 17, y - 15],
      );
      craft.add(feather, GOLD_TRIM, { shadow: 1, line: 0.8 });
    }
    craft.glow([side * 70, -169, 22], 11, colors.glow, 0.9);
  });
  const main = body({ z: 22 }, [-132, 0, 0], [-128, 12, 10], [-108, 25, 20], [-84, 23, 19], [-72, 12, 12]);
  craft.add(main, violet, { shadow: 5 });
  craft.paint(main, GOLD_TRIM, { along: [0.72, 0.78] });
  bothSides((side) => {
    const eye = body(
      { x: side * 19, z: 32 },
      [-122, 0, 0],
      [-118, 6, 6],
      [-103, 11, 10],
      [-88, 6, 6],
      [-85, 0, 0],
    );
    craft.add(eye, metal(colors.eye), { shadow: 2, overhangs: true });
    craft.glow([side * 20, -104, 42], 20, colors.eye, 0.7);
  });
  const crown = [-12, -12, -6, -7, 0, -15, 6, -7, 12, -12, 10, 4, -10, 4];
  const points = times(7, (i): [number, number] => [crown[2 * i] * 1.2, crown[2 * i + 1] * 1.2 - 94]);
  craft.plate(points, 44, colors.accent, { bevel: 2, shadow: 2, shine: 0.9 });
}
