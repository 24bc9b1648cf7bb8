/** The app's icon, for home screens and browser tabs. */

import { type Picture, plain } from '../kit/picture.ts';
import { fill, linearGradient, radialGradient } from '../kit/svg.ts';
import { aircraft } from '../planes/index.ts';
import { placed } from './fullScreen.ts';
import { largeCloud, rays } from './sky.ts';

const SIDE = 128;
const whole = `M0 0H${SIDE}V${SIDE}H0Z`;

/** Square, because phones round the corners themselves. */
export const appIcon: Picture = plain({ width: SIDE, height: SIDE, oversampling: 2 }, () => {
  const depth = linearGradient([0, 0], [0, SIDE], [0, '#1E73E6'], [0.6, '#46A4F8'], [1, '#9ADBFF']);
  const sun = radialGradient([64, 64], 70, [0, '#fff'], [0.5, '#F4FCFF', 0.85], [1, '#AAE0FF', 0]);
  return (
    fill(whole, depth) +
    placed(rays, [64, 64], 0.5) +
    fill(whole, sun) +
    placed(largeCloud, [10, 130], 0.4) +
    placed(largeCloud, [112, 132], 0.4) +
    placed(aircraft.player({ heading: 45 }), [61, 67], 0.75)
  );
});
