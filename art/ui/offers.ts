/** Icons of offers such as gifts, gift packs and invitations, on a grid of 96 x 96. */

import { shape } from '../kit/flat.ts';
import { letterOutlines } from '../kit/lettering.ts';
import { type Point, polar, radians, times } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { circle, polygon, roundedBox, starPoints } from '../kit/shapes.ts';
import { fill, type Markup, moved, path, stroke } from '../kit/svg.ts';
import { coinAt, edgedLine, gemAt, glint, goldStar, icon } from './iconParts.ts';

/** The gift for the first payment: a full bag. */
const charge = (): Markup =>
  icon(
    shape(polygon(4, [34, 26], [28, 8], [40, 13], [48, 7], [56, 13], [68, 8], [62, 26]), 'violet', 3),
    shape('M35,28Q10,46 10,68Q10,88 34,88H62Q86,88 86,68Q86,46 61,28Z', 'violet', 5),
    shape(roundedBox(30, 21, 36, 11, 5.5), 'gold', 2.5),
  ) +
  coinAt(48, 59, 20) +
  gemAt(76, 74, 13) +
  glint(27, 52, 11, 6);

const bargain = (): Markup =>
  icon(
    shape('M42,29Q24,32 19,22Q16,12 26,10Q37,9 44,26Z', 'gold', 3),
    shape('M46,29Q64,32 69,22Q72,12 62,10Q51,9 44,26Z', 'gold', 3),
    shape(roundedBox(13, 42, 62, 44, 6), 'mint'),
    shape(roundedBox(37, 42, 14, 44, 0.1), 'gold', 2.5),
    shape(roundedBox(8, 27, 72, 18, 6), 'mint', 3.5),
    shape(roundedBox(35, 27, 18, 18, 2), 'gold', 3),
  ) +
  icon(shape(path(starPoints([70, 68], 20, { points: 9, inner: 0.82 })), 'coral', 3)) +
  edgedLine('M64,75L77,61', 4, '#fff', '#A81C32', 1) +
  fill(circle(64.5, 63, 3.6) + circle(76, 73.5, 3.6), '#fff');

const invite = (): Markup =>
  icon(
    shape('M46,84V74Q46,56 62,56Q82,56 84,74V84Z', 'coral', 4),
    shape(circle(63, 36, 15), 'cream', 3.5),
    shape('M48,33Q47,17 63,17Q79,17 78,33Q63,24 48,33Z', 'coral', 3),
  ) +
  icon(
    shape('M9,88V78Q9,58 32,58Q55,58 55,78V88Z', 'sky', 5),
    shape(circle(32, 37, 18), 'cream', 4),
    shape('M14,34Q13,14 32,14Q51,14 50,34Q32,24 14,34Z', 'sky', 3.5),
    stroke('M25.5,39V41M38.5,39V41', INK, 5),
    stroke('M27,47.5Q32,51.5 37,47.5', INK, 3),
  ) +
  icon(shape(circle(73, 73, 16), 'mint', 3.5)) +
  stroke('M73,65V81M65,73H81', '#fff', 6);

const STARS: readonly Point[] = [
  [27, 34],
  [39, 45],
  [28, 61],
  [49, 63],
  [68, 60],
];

const starmap = (): Markup =>
  icon(
    shape(roundedBox(17, 18, 62, 60, 3), 'navy', 3),
    stroke(path(STARS), '#8FB6FF', 2.4),
    ...STARS.map(([x, y]) => fill(circle(x, y, 3.4), '#fff')),
    shape(roundedBox(9, 10, 78, 15, 7.5), 'gold', 3.5),
    shape(roundedBox(9, 71, 78, 15, 7.5), 'gold', 3.5),
  ) + icon(shape(path(starPoints([58, 43], 17, { inner: 0.5 })), 'gold', 4));

/** Free gold for players without any: a coin on a parachute. */
const relief = (): Markup => {
  const canopy = 'M9,42Q8,7 48,7Q88,7 87,42Q80,33 70,41Q59,32 48,41Q37,32 26,41Q16,33 9,42Z';
  const strip = 'M26,41Q28,14 48,7Q68,14 70,41Q59,32 48,41Q37,32 26,41Z';
  return (
    edgedLine('M11,42L42,66M85,42L54,66M48,42V58', 2.4, '#fff', INK, 2.2) +
    icon(shape(canopy, 'coral', 5), shape(strip, 'white', 4)) +
    glint(23, 20, 11, 6) +
    coinAt(48, 70, 19)
  );
};

/** Icon of the button that lets the game use the player's name and picture: a shield with a check mark. */
const grant = (): Markup =>
  icon(
    shape('M48,7Q64,18 84,17V46Q84,75 48,89Q12,75 12,46V17Q32,18 48,7Z', 'mint', 6),
    stroke('M48,17Q62,25 75,25V46Q75,68 48,79Q21,68 21,46V25Q34,25 48,17Z', '#D2FAC8', 2.4, 0.8),
  ) + edgedLine('M30,47L43,61L67,34', 9, '#fff', '#0A6142', 3);

/** The dragon coin, which players get for inviting friends. */
const dragon = (): Markup => {
  const { outline, width } = letterOutlines('龙', { font: 'display', weight: 400, size: 50 });
  const letter = (y: number, color: string) => moved(48 - width / 2, y, fill(outline, color));
  return (
    icon(
      shape(circle(48, 48, 38), 'gold', 5),
      fill(circle(48, 48, 29), '#0F7D54'),
      fill(circle(48, 50, 27), '#2FC081'),
    ) +
    letter(50, '#0A6142') +
    letter(48, '#FFF6B8') +
    glint(26, 24, 11, 5.5)
  );
};

/** Mission points. */
const points = (): Markup => {
  const corners = times(6, (i) => polar([48, 48], 42, radians(60 * i - 90)));
  return (
    icon(shape(polygon(8, ...corners), 'sky', 5), fill(circle(48, 48, 25), '#1A5DC8')) +
    goldStar(48, 48, 21, '#113F96')
  );
};

export const offers = { charge, bargain, invite, starmap, relief, grant, dragon, points };
