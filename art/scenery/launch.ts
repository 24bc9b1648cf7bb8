/** The sky of the launch screen. It is calm and pale at the bottom, where the small print is. */

import { SKY_PALE } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { fill, linearGradient, type Markup, radialGradient } from '../kit/svg.ts';
import { type Ball, cloudOutline, FULL_SCREEN, placed, whole } from './fullScreen.ts';
import { balloon, largeCloud, middleCloud, rays, smallCloud } from './sky.ts';

export const launchSky: Picture = plain({ ...FULL_SCREEN, oversampling: 1.5 }, () => {
  const depth = linearGradient(
    [0, 0],
    [0, 1300],
    [0, '#1E73E6'],
    [0.42, '#46A4F8'],
    [0.75, '#9ADBFF'],
    [1, '#D8F2FF'],
  );
  const sun = radialGradient([176, 290], 640, [0, '#fff', 0.85], [0.14, '#ECFAFF', 0.5], [1, '#AAE0FF', 0]);
  return (
    fill(whole, depth) +
    fill(whole, sun) +
    placed(rays, [502, 850], 1.9, 0.8) +
    placed(smallCloud, [690, 470], 0.9, 0.6) +
    placed(middleCloud, [150, 560], 1.15, 0.75) +
    placed(largeCloud, [880, 640], 0.85, 0.8) +
    placed(balloon('#F9776E', '#F6E3D2'), [152, 770], 0.52) +
    placed(balloon('#FBC25C', '#E9F3FF'), [851, 800], 0.45) +
    cloudBank()
  );
});

/** The clouds behind the plane, as circles. */
const BANK: readonly Ball[] = [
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
];
/** The clouds at the lower edge of the launch picture, as circles. They are in front of all others. */
const NEAR: readonly Ball[] = [
  [40, 1420, 110],
  [180, 1468, 80],
  [300, 1500, 74],
  [430, 1524, 86],
  [580, 1528, 92],
  [716, 1500, 78],
  [830, 1462, 88],
  [970, 1410, 118],
];

function cloudBank(): Markup {
  const white = linearGradient([0, 1040], [0, 1420], [0, '#FFFFFF'], [0.6, '#FFFFFF'], [1, SKY_PALE]);
  const pale = linearGradient([0, 1300], [0, 1560], [0, '#FFFFFF'], [1, SKY_PALE]);
  return (
    fill(cloudOutline(BANK, -20), '#D2E8FC') +
    fill(cloudOutline(BANK), white) +
    fill(cloudOutline(NEAR), pale)
  );
}
