/** The sky behind the hall. Its rays meet behind the plane, and its clouds lie behind the buttons. */

import { type Picture, plain } from '../kit/picture.ts';
import { fill, linearGradient, type Markup, radialGradient } from '../kit/svg.ts';
import { type Ball, cloudOutline, FULL_SCREEN, placed, whole } from './fullScreen.ts';
import { balloon, largeCloud, middleCloud, rays, smallCloud } from './sky.ts';

export const hallSky: Picture = plain({ ...FULL_SCREEN, oversampling: 1.5 }, () => {
  const depth = linearGradient(
    [0, 120],
    [0, 1180],
    [0, '#1E73E6'],
    [0.34, '#46A4F8'],
    [0.72, '#9ADBFF'],
    [1, '#D8F2FF'],
  );
  const sun = radialGradient([140, 300], 700, [0, '#fff', 0.75], [0.3, '#ECFAFF', 0.38], [1, '#AAE0FF', 0]);
  return (
    fill(whole, depth) +
    fill(whole, sun) +
    placed(rays, [502, 790], 2, 0.95) +
    placed(middleCloud, [652, 458], 0.56, 0.65) +
    placed(largeCloud, [130, 500], 0.8, 0.85) +
    placed(largeCloud, [872, 512], 0.72, 0.85) +
    placed(smallCloud, [470, 300], 0.8, 0.4) +
    // balloons between the columns of buttons and the nose of the plane
    placed(balloon('#F9776E', '#F6E3D2'), [336, 536], 0.58) +
    placed(balloon('#FBC25C', '#E9F3FF'), [674, 566], 0.4, 0.9) +
    cloudFloor()
  );
});

const FAR: readonly Ball[] = [
  [-20, 1010, 130],
  [96, 966, 86],
  [190, 1020, 76],
  [286, 1066, 70],
  [716, 1058, 74],
  [812, 1006, 82],
  [910, 960, 92],
  [1020, 1000, 130],
];
const NEAR: readonly Ball[] = [
  [-10, 1092, 104],
  [104, 1102, 84],
  [206, 1134, 66],
  [302, 1132, 58],
  [394, 1122, 66],
  [492, 1134, 62],
  [588, 1120, 68],
  [690, 1126, 62],
  [786, 1112, 72],
  [884, 1096, 84],
  [1010, 1090, 104],
];

function cloudFloor(): Markup {
  const far = linearGradient([0, 880], [0, 1160], [0, '#FFFFFF'], [1, '#DDEFFE']);
  const near = linearGradient([0, 1040], [0, 1560], [0, '#FFFFFF'], [0.3, '#F2F9FF'], [1, '#B9DCFB']);
  return (
    fill(cloudOutline(FAR, -14), '#D2E8FC', 0.8) +
    fill(cloudOutline(FAR), far) +
    fill(cloudOutline(NEAR, -14), '#CBE4FB') +
    fill(cloudOutline(NEAR), near)
  );
}
