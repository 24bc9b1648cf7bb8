/** The ground of the second room: dunes, flat mountains, an oasis and a large skeleton. */

import { type Point, polar, type Random, seededRandom, smoothstep, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle } from '../kit/shapes.ts';
import { blurred, fill, group, type Markup, moved, path, stroke, turned } from '../kit/svg.ts';
import { areasAbove, bent, type Field, GROUND, PERIOD, repeated, roughNoise, sampled } from './fields.ts';
import { dusk, flood, relief, tiers } from './terrain.ts';

const SAND = [
  [0, '#d99a5c'],
  [0.45, '#e9b676'],
  [0.8, '#f3cd92'],
  [1, '#fbe2b4'],
] as const;
const ROCK = [
  [0, '#a4573c'],
  [0.35, '#c0704a'],
  [0.7, '#d68a5c'],
  [1, '#e9ab7c'],
] as const;
/** Center of each mountain, and half of its width and height. */
const MOUNTAINS = [
  [150, 260, 120, 84],
  [250, 330, 60, 44],
  [900, 640, 130, 110],
  [800, 760, 56, 44],
  [120, 1060, 90, 70],
  [880, 1330, 110, 80],
  [520, 1500, 46, 34],
] as const;
const OASIS: Point = [470, 930];
const BONES: readonly (readonly [x: number, y: number, course: number])[] = [[560, 330, 24]];

export const desert: Picture = plain({ ...GROUND, oversampling: 1.5, density: 1 }, () => {
  const random = seededRandom(4);
  const dunes = sampled(duneHeights());
  const rocks = sampled(around(MOUNTAINS, 0.34));
  return [
    flood('#e3ab6c'),
    tiers(dunes, SAND, { from: -0.5, step: 0.09, count: 14 }),
    relief(dunes, { lit: '#fff3cc', dark: '#9c4a3a', strength: 0.09, from: 0.16, step: 0.16 }),
    ...BONES.map(bones),
    mountains(rocks),
    dusk('#dcab94'),
    oasis(random),
    flood('#f0a070', 0.16),
  ].join('');
});

/** Returns the heights of the dunes: long crests on gentle hills. */
function duneHeights(): Field {
  const [crests, swell] = [roughNoise(12, 12, 2), roughNoise(19, 5, 3)];
  const field = bent((x, y) => 1 - Math.abs(crests(x * 0.42, y + x * 0.3)) * 2.1, 23, 46);
  return (x, y) => field(x, y) * 0.62 + swell(x, y) * 0.42 - 0.15;
}

/** Returns a height map with a ragged, oval hill at each place. */
function around(places: readonly (readonly [number, number, number, number])[], rough: number): Field {
  const border = roughNoise(71, 16, 4);
  return (x, y) => {
    const near = places.map(([centerX, centerY, width, height]) => {
      const down = Math.abs(y - centerY) % PERIOD;
      return 1 - Math.hypot((x - centerX) / width, Math.min(down, PERIOD - down) / height);
    });
    const base = Math.max(...near);
    return base < -0.8 ? -1 : base + border(x, y) * rough;
  };
}

function mountains(rocks: Field): Markup {
  const stepped: Field = (x, y) => {
    const height = rocks(x, y);
    return (
      smoothstep(0, 0.1, height) * 0.4 +
      smoothstep(0.22, 0.3, height) * 0.3 +
      smoothstep(0.46, 0.54, height) * 0.3
    );
  };
  const [foot] = areasAbove(rocks, [0]);
  const shadow = blurred(5, moved(20, 26, fill(foot, '#7a3430', 0.36)));
  return (
    shadow +
    tiers(stepped, ROCK, { from: 0.06, step: 0.08, count: 12 }) +
    relief(stepped, { lit: '#ffe0b0', dark: '#5a2238', strength: 0.1, from: 0.2, step: 0.35 })
  );
}

function oasis(random: Random): Markup {
  const [x, y] = OASIS;
  const border = roughNoise(81, 20, 3);
  const basin: Field = (px, py) => 1 - Math.hypot((px - x) / 120, (py - y) / 84) + border(px, py) * 0.3;
  const [grass, meadow, shore, pool, deep] = areasAbove(basin, [0, 0.16, 0.4, 0.45, 0.66]);
  const palms = times(26, () => polar([x, y], random.between(60, 104), random.between(0, 6.28)));
  const trees = palms
    .map(([px, py]): Point => [px, y + (py - y) * 0.72])
    .sort((a, b) => a[1] - b[1])
    .map((place) => palm(place, random.between(8, 13), random.between(0, 1)));
  return (
    fill(grass, '#b9c766', 0.6) +
    fill(meadow, '#86b650') +
    fill(shore, '#f0dca4') +
    fill(pool, '#3fb7d6') +
    fill(deep, '#2590c4') +
    trees.join('')
  );
}

function palm([x, y]: Point, size: number, turn: number): Markup {
  const leaves = (reach: number) =>
    times(7, (i) => {
      const angle = ((i + turn) / 7) * 2 * Math.PI;
      const [tip, side] = [polar([x, y], reach, angle), polar([x, y], reach * 0.55, angle + 0.42)];
      return path([[x, y], side, tip, polar([x, y], reach * 0.55, angle - 0.42)]);
    }).join('');
  return (
    moved(6, 8, fill(leaves(size), '#5a3a2a', 0.35)) +
    fill(leaves(size), '#2f7d3f') +
    fill(leaves(size * 0.6), '#6db84c')
  );
}

/** A spine with ribs and a skull, lying in the sand. */
function bones([x, y, course]: (typeof BONES)[number]): Markup {
  const ribs = times(9, (i) => {
    const [along, reach] = [i * 15 - 60, 34 * Math.sin(((i + 1.4) / 10.5) * Math.PI)];
    return `M${along} 0Q${along + 8} ${-reach} ${along + 20} ${-reach * 1.1}M${along} 0Q${along + 8} ${reach} ${along + 20} ${reach * 1.1}`;
  }).join('');
  const spine = 'M-104 0Q0 -6 96 6';
  const skull = `${circle(-112, 0, 15)}M-122 -9L-148 -4L-148 4L-122 9Z`;
  const drawing =
    moved(5, 7, stroke(ribs + spine, '#8a4a34', 5, 0.34) + fill(skull, '#8a4a34', 0.34)) +
    stroke(ribs, '#fbeccc', 4.4) +
    stroke(spine, '#fff6e0', 7) +
    fill(skull, '#fff6e0') +
    fill(circle(-116, -6, 3) + circle(-116, 6, 3), '#a06a4a');
  let copies = '';
  repeated(y, 160, (copy) => {
    copies += moved(x, copy, turned(course, [0, 0], drawing));
  });
  return group({ opacity: 0.85 }, copies);
}
