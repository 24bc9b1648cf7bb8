/** Building blocks of icons, and objects that several icons show. */

import { inked, type Shape, shape } from '../kit/flat.ts';
import type { Point } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { circle, emblem, polygon, roundedBox, star } from '../kit/shapes.ts';
import { fill, grown, type Markup, path, stroke, turned } from '../kit/svg.ts';

export const icon = (...items: (Shape | Markup)[]): Markup => inked({ outer: 5, inner: 2.6 }, ...items);

/** A highlight at the upper left of shiny objects. */
export const glint = (x: number, y: number, length = 9, width = 6): Markup =>
  turned(-38, [x, y], fill(roundedBox(x - length / 2, y - width / 2, length, width, width), '#fff', 0.92));

/** A cartridge, 20 wide and 66 high. */
export function cartridgeAt(x: number, top: number): Shape {
  const [left, right, neck, foot] = [x - 10, x + 10, top + 24, top + 66];
  const tip = `V${neck}Q${x - 9},${top + 8} ${x},${top}Q${x + 9},${top + 8} ${right},${neck}`;
  const base = `V${foot - 4}Q${right},${foot} ${right - 4},${foot}H${left + 4}Q${left},${foot} `;
  return shape(`M${left},${foot - 4}${tip}${base}${left},${foot - 4}Z`, 'gold');
}

export const goldStar = (x: number, y: number, radius: number, line: string): Markup =>
  fill(star(x, y, radius), '#FFF6D2') + stroke(star(x, y, radius), line, 2.5);

export function coinAt(x: number, y: number, radius: number): Markup {
  const size = radius * 0.5;
  const shade = radius * 0.04;
  return (
    inked(
      { outer: Math.min(5, radius * 0.16), inner: 2.6 },
      shape(circle(x, y, radius), 'gold', radius * 0.13),
      fill(circle(x, y, radius * 0.74), '#F59A16'),
      fill(circle(x + radius * 0.05, y + radius * 0.07, radius * 0.69), '#FFC933'),
      fill(emblem(x + shade, y + shade * 2, size), '#C96A08'),
      fill(emblem(x, y, size), '#FFFBE0'),
    ) + glint(x - radius * 0.58, y - radius * 0.62, radius * 0.3, radius * 0.15)
  );
}

/** A cut gem with three facets above and three below, brightest at the upper left. */
export function gemAt(x: number, y: number, size: number): Markup {
  const at = ([dx, dy]: Point): Point => [x + dx * size, y + dy * size];
  const facet = (color: string, ...points: Point[]) => fill(path(points.map(at)), color);
  const topLeft: Point = [-0.5, -0.72];
  const topRight: Point = [0.5, -0.72];
  const left: Point = [-1, -0.2];
  const right: Point = [1, -0.2];
  const beltLeft: Point = [-0.46, -0.2];
  const beltRight: Point = [0.46, -0.2];
  const tip: Point = [0, 0.9];
  const outline = polygon(size * 0.08, ...[topLeft, topRight, right, tip, left].map(at));
  return (
    grown(outline, INK, Math.min(6.3, size * 0.18)) +
    facet('#C9FAFF', topLeft, left, beltLeft) +
    facet('#7CEBFF', topLeft, topRight, beltRight, beltLeft) +
    facet('#36BDF6', topRight, right, beltRight) +
    facet('#6FE3FF', left, beltLeft, tip) +
    facet('#2FB4F4', beltLeft, beltRight, tip) +
    facet('#1478D2', beltRight, right, tip) +
    facet('#EFFFFF', topLeft, [0.06, -0.72], [-0.3, -0.2], beltLeft)
  );
}

/** A line with a border in another color. */
export const edgedLine = (
  line: string,
  width: number,
  color: string,
  edge: string,
  edgeWidth: number,
): Markup => stroke(line, edge, width + 2 * edgeWidth) + stroke(line, color, width);
