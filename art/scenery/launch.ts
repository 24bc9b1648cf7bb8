/** The sky behind the launch picture. Calm and pale at the foot, where the small print stands. */

import { SKY_PALE } from '../kit/palette.ts';
import type { Picture } from '../kit/picture.ts';
import { plain } from '../kit/picture.ts';
import { circle } from '../kit/shapes.ts';
import { fill, group, linearGradient, type Markup, radialGradient } from '../kit/svg.ts';
import { balloon, largeCloud, middleCloud, rays, smallCloud } from './sky.ts';

/** Centred, it covers every screen from 3:4 (1001 x 1334) to 9:21 (750 x 1750) at its own size. */
const [WIDTH, HEIGHT] = [1004, 1752];
const whole = `M0 0H${WIDTH}V${HEIGHT}H0Z`;

export const launchSky: Picture = plain({ width: WIDTH, height: HEIGHT, oversampling: 2 }, () => {
  const depth = linearGradient(
    [0, 0],
    [0, 1300],
    [0, '#1E73E6'],
    [0.42, '#46A4F8'],
    [0.75, '#9ADBFF'],
    [1, '#D8F2FF'],
  );
  const sun = radialGradient([210, 330], 640, [0, '#fff', 0.85], [0.14, '#ECFAFF', 0.5], [1, '#AAE0FF', 0]);
  return (
    fill(whole, depth) +
    fill(whole, sun) +
    placed(rays, [502, 850], 1.9, 0.8) +
    placed(smallCloud, [690, 470], 0.9, 0.6) +
    placed(middleCloud, [150, 560], 1.15, 0.75) +
    placed(largeCloud, [880, 640], 0.85, 0.8) +
    placed(balloon('#F9776E', '#F6E3D2'), [218, 760], 0.72) +
    placed(balloon('#FBC25C', '#E9F3FF'), [796, 800], 0.6) +
    cloudBank()
  );
});

/** A picture of its own as a piece of this one, by its middle. */
const placed = (picture: Picture, [x, y]: readonly [number, number], scale: number, opacity = 1): Markup => {
  const corner = [x - (picture.width * scale) / 2, y - (picture.height * scale) / 2];
  return group({ transform: `translate(${corner}) scale(${scale})`, opacity }, picture.draw());
};

/** Higher at the sides, so that the plane rises out of a valley. */
function cloudBank(): Markup {
  const balls = [
    [-10, 1090, 120],
    [110, 1130, 96],
    [214, 1190, 84],
    [316, 1232, 72],
    [410, 1262, 66],
    [502, 1268, 70],
    [596, 1256, 68],
    [690, 1228, 74],
    [792, 1180, 88],
    [900, 1120, 100],
    [1010, 1086, 116],
  ] as const;
  const outline = (up: number) =>
    balls.map(([x, y, radius]) => circle(x, y - up, radius)).join('') +
    `M0 ${1270 - up}H${WIDTH}V${HEIGHT}H0Z M0 ${1130 - up}H200V1300H0Z M800 ${1130 - up}H${WIDTH}V1300H800Z`;
  const white = linearGradient([0, 1040], [0, HEIGHT], [0, '#FFFFFF'], [0.45, '#FFFFFF'], [0.62, SKY_PALE]);
  return fill(outline(20), '#D2E8FC') + fill(outline(0), white);
}
