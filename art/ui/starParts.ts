/**
 * Portrait frames and badges for three kinds of star players: those with the most gold (yellow), those who play most
 * (green), and those with the most hits (blue).
 */

import { inked, shape } from '../kit/flat.ts';
import type { ToneName } from '../kit/palette.ts';
import { type Picture, part, plain } from '../kit/picture.ts';
import { circle, roundedBox } from '../kit/shapes.ts';
import { fill, type Markup } from '../kit/svg.ts';
import { porthole } from './badges.ts';
import { coinAt } from './iconParts.ts';

const SIZE = 52;
const MIDDLE = SIZE / 2;

const ring = (rim: string, side: string): Picture => part(104, 104, porthole(rim, side));

const badge = (tone: ToneName, sign: Markup): Picture =>
  plain(
    { width: SIZE, height: SIZE },
    () => inked({ outer: 4, inner: 2.4 }, shape(circle(MIDDLE, MIDDLE, 21), tone, 3)) + sign,
  );

/** A flash of lightning, for the most active players. */
const bolt = fill('M29,10L15,29H24L21,43L37,23H28L31,10Z', '#FFFFFF');

const cross = (): Markup => {
  const arm = (x: number, y: number, width: number, height: number) => roundedBox(x, y, width, height, 1.5);
  const arms = arm(24, 8, 4, 10) + arm(24, 34, 4, 10) + arm(8, 24, 10, 4) + arm(34, 24, 10, 4);
  return (
    fill(circle(MIDDLE, MIDDLE, 13), '#FFFFFF') +
    fill(circle(MIDDLE, MIDDLE, 9), '#1F6FE0') +
    fill(arms + circle(MIDDLE, MIDDLE, 3.4), '#FFFFFF')
  );
};

export const starParts: Record<string, Picture> = {
  starPicYellow: ring('#FFD23F', '#D9780C'),
  starPicGreen: ring('#6BE184', '#0F7D54'),
  starPicBlue: ring('#6FC8FF', '#1A5DC8'),
  starIconYellow: badge('gold', coinAt(MIDDLE, MIDDLE, 16)),
  starIconGreen: badge('mint', bolt),
  starIconBlue: badge('sky', cross()),
};
