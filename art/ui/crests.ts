/** The badges of the VIP levels. Higher levels have other colors, wings and a crown. */

import { inked, shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import { INK, TONES, type ToneName } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, polygon, roundedBox, star } from '../kit/shapes.ts';
import { group, type Markup, stroke } from '../kit/svg.ts';
import { leftWing, rightWing } from './ornaments.ts';
import type { TextStyle } from './text.ts';

const SIZE = { width: 192, height: 160 };
const MIDDLE = SIZE.width / 2;
/** Colors of the levels 0 to 10. */
const ENAMELS: readonly ToneName[] = [
  'grey',
  'bronze',
  'steel',
  'mint',
  'sky',
  'glass',
  'violet',
  'violet',
  'coral',
  'coral',
  'navy',
];
const FIRST_WITH_WINGS = 4;
const FIRST_WITH_CROWN = 7;

const wings = (level: number): Markup => {
  const scale = 0.36 + (level - FIRST_WITH_WINGS) * 0.01;
  const at = (x: number) => `translate(${x} ${88 - 49 * scale}) scale(${scale})`;
  return (
    group({ transform: at(MIDDLE - 31 - 150 * scale) }, leftWing()) +
    group({ transform: at(MIDDLE + 31) }, rightWing({ width: 150, height: 98 }))
  );
};

const crown = (): Markup =>
  inked(
    { outer: 4, inner: 2.4 },
    shape(
      polygon(3, [60, 12], [78, 24], [MIDDLE, 5], [114, 24], [132, 12], [126, 42], [66, 42]),
      'gold',
      3.5,
    ),
    shape(circle(MIDDLE, 28, 5), 'coral', 2),
  );

const stars = (level: number): Markup => {
  const count = level === 0 ? 0 : ((level - 1) % 3) + 1;
  return Array.from({ length: count }, (_, i) => {
    const x = MIDDLE + (i - (count - 1) / 2) * 25;
    const y = 25 + Math.abs(i - (count - 1) / 2) * 7;
    return inked({ outer: 3.5, inner: 2 }, shape(star(x, y, 13), 'gold', 2.5));
  }).join('');
};

const figure: TextStyle = {
  font: 'text',
  weight: 900,
  size: 62,
  fill: ['#FFFFFF', '#FFE9A0'],
  edge: { color: INK, width: 0.08, drop: 0.06 },
};
const ribbon: TextStyle = { ...figure, size: 24, fill: ['#8F4303'], edge: undefined, letterGap: 0.06 };

export const crest = (level: number): Picture =>
  plain(SIZE, () => {
    const enamel = ENAMELS[level];
    const outer = polygon(12, [50, 42], [MIDDLE, 32], [142, 42], [138, 112], [MIDDLE, 142], [54, 112]);
    const inner = polygon(9, [58, 50], [MIDDLE, 41], [134, 50], [130, 107], [MIDDLE, 132], [62, 107]);
    return (
      (level >= FIRST_WITH_WINGS ? wings(level) : '') +
      inked({ outer: 4.5, inner: 2.4 }, shape(outer, 'gold', 5), shape(inner, enamel, 4)) +
      stroke(inner, TONES[enamel].lit, 2, 0.5) +
      lettering(String(level), figure, [MIDDLE, 80]) +
      inked(
        { outer: 4, inner: 2.4 },
        shape(polygon(2, [44, 119], [62, 119], [62, 141], [44, 141], [50, 130]), 'gold', 2),
        shape(polygon(2, [148, 119], [130, 119], [130, 141], [148, 141], [142, 130]), 'gold', 2),
        shape(roundedBox(60, 114, 72, 29, 6), 'gold', 3.5),
      ) +
      lettering('VIP', ribbon, [MIDDLE, 128]) +
      (level >= FIRST_WITH_CROWN ? crown() : stars(level))
    );
  });
