/** Paints the grounds of the rooms from their height fields. */

import { colorRamp } from '../kit/color.ts';
import { times } from '../kit/math.ts';
import { fill, group, type Markup } from '../kit/svg.ts';
import { areasAbove, type Field, GROUND } from './fields.ts';

export type Ramp = readonly (readonly [number, string])[];

export const flood = (color: string, opacity = 1): Markup =>
  fill(`M0 0H${GROUND.width}V${GROUND.height}H0Z`, color, opacity);

/**
 * Draws all land above the height `from` as a terrace of `count` flat steps. The lowest step has the first color of
 * `ramp`, and the highest step has the last.
 */
export function tiers(
  field: Field,
  ramp: Ramp,
  { from, step, count }: { from: number; step: number; count: number },
  opacityOf: (i: number) => number = () => 1,
): Markup {
  const levels = times(count, (i) => from + i * step);
  return areasAbove(field, levels)
    .map((area, i) => fill(area, colorRamp(ramp, i / (count - 1)), opacityOf(i)))
    .join('');
}

/** Darkens everything drawn so far, so that shots and targets stand out. */
export const dusk = (color: string): Markup => group({ style: 'mix-blend-mode:multiply' }, flood(color));

export interface Relief {
  lit: string;
  dark: string;
  /** Opacity of each layer of light or shade. Steep slopes get several layers. */
  strength?: number;
  /** Flatter slopes than this are neither brightened nor darkened. */
  from?: number;
  step?: number;
}

/** Brightens slopes that face the light, and darkens the others. */
export function relief(
  field: Field,
  { lit, dark, strength = 0.12, from = 0.12, step = 0.13 }: Relief,
): Markup {
  const slope: Field = (x, y) => (field(x + 5, y + 6) - field(x - 5, y - 6)) * 5;
  const levels = times(7, (i) => from + i * step);
  const shaded = areasAbove((x, y) => -slope(x, y), levels).map((area) => fill(area, dark, strength));
  const bright = areasAbove(slope, levels).map((area) => fill(area, lit, strength));
  return [...shaded, ...bright].join('');
}
