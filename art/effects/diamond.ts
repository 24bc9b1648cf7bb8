/** A spinning diamond in eight frames. */

import { colorRamp } from '../kit/color.ts';
import {
  cross,
  dot,
  mix,
  normalize,
  type Point,
  radians,
  subtract,
  times,
  type Vector,
} from '../kit/math.ts';
import { INK, LIGHT } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { starPoints } from '../kit/shapes.ts';
import { fill, grown, path, stroke } from '../kit/svg.ts';

const SIZE = 64;
const SIDES = 8;
/** Angle at which the viewer looks down on the diamond. */
const TILT = radians(24);
/**
 * Two rings of corners: around the flat top, and around the widest part of the diamond. The numbers are radius, height
 * above the middle, and turn. With a turn of 0.5, the corners of one ring lie halfway between those of the other.
 */
const [TABLE, GIRDLE] = [
  [16.5, 14, 0.5],
  [28, 4, 0],
] as const;
const TIP: Vector = [0, -28, 0];
/** Colors of the facets, from those in the shade to those that reflect the light. */
const FACET_COLORS = [
  [0, '#1558C4'],
  [0.3, '#2A8FF0'],
  [0.55, '#5CC8FF'],
  [0.78, '#B4F0FF'],
  [1, '#FFFFFF'],
] as const;

interface Facet {
  corners: Vector[];
  /** True for every second facet. */
  odd: boolean;
}

export const diamond = (frame: number): Picture =>
  plain({ width: SIZE, height: SIZE }, () => {
    const turn = (frame / 8) * (360 / (SIDES / 2));
    const facets = facetsAt(turn)
      .map((facet) => ({ ...facet, normal: outwards(facet.corners) }))
      .filter(({ normal }) => normal[2] > 0.02)
      .map(({ corners, normal, odd }) => ({ shape: path(corners.map(flat)), color: sparkle(normal, odd) }));
    const edges = facets.map(({ shape }) => shape).join('');
    const glint = frame === 1 || frame === 5 ? 9 : frame === 2 || frame === 6 ? 5 : 0;
    return (
      grown(edges, INK, 1.8) +
      facets.map(({ shape, color }) => fill(shape, color) + stroke(shape, color, 0.4)).join('') +
      stroke(edges, '#FFFFFF', 0.7, 0.45) +
      (glint ? fill(path(starPoints([20, 21], glint, { points: 4, inner: 0.13 })), '#FFFFFF') : '')
    );
  });

function facetsAt(turn: number): Facet[] {
  const ring = ([radius, height, offset]: typeof TABLE | typeof GIRDLE) =>
    times(SIDES, (i): Vector => {
      const angle = radians(((i + offset) * 360) / SIDES + turn);
      return tilted([radius * Math.sin(angle), height, radius * Math.cos(angle)]);
    });
  const [table, girdle, tip] = [ring(TABLE), ring(GIRDLE), tilted(TIP)];
  const sides = times(SIDES, (i): Facet[] => {
    const next = (i + 1) % SIDES;
    const odd = i % 2 === 1;
    return [
      { corners: [table[i], girdle[i], girdle[next]], odd },
      { corners: [table[i], girdle[next], table[next]], odd: !odd },
      { corners: [girdle[next], girdle[i], tip], odd },
    ];
  });
  return [{ corners: table, odd: false }, ...sides.flat()];
}

/** Tilts a point towards the viewer. y points up, z at the viewer. */
const tilted = ([x, y, z]: Vector): Vector => [
  x,
  y * Math.cos(TILT) - z * Math.sin(TILT),
  y * Math.sin(TILT) + z * Math.cos(TILT),
];
const flat = ([x, y]: Vector): Point => [SIZE / 2 + x, SIZE / 2 - y - 1];

function outwards([a, b, c]: Vector[]): Vector {
  const [x, y, z] = normalize(cross(subtract(b, a), subtract(c, a)));
  return [x, -y, z];
}

/** Returns the color of a facet. */
function sparkle(normal: Vector, odd: boolean) {
  const lit = mix(0.42, 0.9, dot(normal, LIGHT));
  const within = 0.2 * Math.sin(normal[0] * 7 + (odd ? 1.2 : -1.4));
  return colorRamp(FACET_COLORS, Math.min(1, Math.max(0, lit + within)));
}
