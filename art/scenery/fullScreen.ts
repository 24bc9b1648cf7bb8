/** Helpers for pictures that fill the whole screen. */

import type { Picture, Size } from '../kit/picture.ts';
import { circle } from '../kit/shapes.ts';
import { group, type Markup } from '../kit/svg.ts';

/** Large enough to cover every screen from 3:4 (1001 x 1334) to 9:21 (750 x 1750) when it is centered. */
export const FULL_SCREEN: Size = { width: 1004, height: 1752 };
export const whole = `M0 0H${FULL_SCREEN.width}V${FULL_SCREEN.height}H0Z`;

/** Returns a picture as a part of a larger drawing. `[x, y]` is its center there. */
export const placed = (
  picture: Picture,
  [x, y]: readonly [number, number],
  scale: number,
  opacity = 1,
): Markup => {
  const corner = [x - (picture.width * scale) / 2, y - (picture.height * scale) / 2];
  return group({ transform: `translate(${corner}) scale(${scale})`, opacity }, picture.draw(scale));
};

export type Ball = readonly [x: number, y: number, radius: number];

/**
 * Returns the outline of a cloud bank that consists of round balls. The area below each ball is filled down to the
 * lower edge of the picture, so that there are no gaps. `down` moves the balls down.
 */
export const cloudOutline = (balls: readonly Ball[], down = 0) =>
  balls
    .map(([x, y, radius]) => {
      const [left, right] = [x - radius, x + radius];
      return `${circle(x, y + down, radius)}M${left} ${y + down}H${right}V${FULL_SCREEN.height}H${left}Z`;
    })
    .join('');
