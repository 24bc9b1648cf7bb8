/** Light behind prizes that the player receives. */

import { type Point, polar, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, starPoints } from '../kit/shapes.ts';
import {
  boxRadial,
  fill,
  linearGradient,
  type Markup,
  moved,
  path,
  radialGradient,
  stroke,
} from '../kit/svg.ts';

const RAYS = 480;

function rays(): Markup {
  const center: Point = [RAYS / 2, RAYS / 2];
  const beam = (i: number, reach: number, width: number) => {
    const angle = (i / 16) * 2 * Math.PI + 0.1;
    return path([center, polar(center, reach, angle - width), polar(center, reach, angle + width)]);
  };
  const light = (reach: number) =>
    radialGradient(center, reach, [0, '#FFF6C9'], [0.35, '#FFE27A', 0.85], [1, '#FFC531', 0]);
  const beams = (odd: number, reach: number, width: number) =>
    fill(times(8, (i) => beam(2 * i + odd, reach, width)).join(''), light(reach), 0.75);
  return (
    beams(0, RAYS / 2, 0.13) +
    beams(1, RAYS * 0.38, 0.09) +
    fill(circle(...center, RAYS * 0.3), boxRadial({}, [0, '#FFF6C9', 0.9], [1, '#FFC531', 0]))
  );
}

/** Golden beams, alternately long and short. The game turns them slowly. */
export const rewardRays: Picture = plain({ width: RAYS, height: RAYS, oversampling: 1 }, rays);

/** The upper right quarter of the beams. The game draws it four times to show all beams. */
export const rewardRaysQuarter: Picture = plain(
  { width: RAYS / 2, height: RAYS / 2, oversampling: 1, gaps: true },
  () => moved(-RAYS / 2, 0, rays()),
);

const BAND = { width: 1000, height: 196 };

/** A band of blue light behind a row of prizes. Its ends fade out. */
export const rewardBand: Picture = plain({ ...BAND, oversampling: 2, density: 0.75 }, () => {
  const { width, height } = BAND;
  const across = (color: string, opacity: number) =>
    linearGradient(
      [0, 0],
      [width, 0],
      [0, color, 0],
      [0.3, color, opacity],
      [0.7, color, opacity],
      [1, color, 0],
    );
  const edge = (y: number): Markup =>
    stroke(`M0 ${y}H${width}`, across('#5CBEFF', 0.5), 9) +
    stroke(`M0 ${y}H${width}`, across('#FFFFFF', 1), 3);
  const glints = [
    [150, 12, 9],
    [262, 184, 13],
    [396, 10, 7],
    [590, 186, 8],
    [716, 14, 13],
    [862, 182, 9],
  ].map(([x, y, size]) => fill(path(starPoints([x, y], size, { points: 4, inner: 0.16 })), '#FFFFFF'));
  return (
    fill(`M0 12H${width}V${height - 12}H0Z`, across('#1F68D8', 0.92)) +
    fill(
      `M0 12H${width}V${height - 12}H0Z`,
      radialGradient([width / 2, height / 2], 330, [0, '#8FD8FF', 0.85], [1, '#2B86F2', 0]),
    ) +
    edge(12) +
    edge(height - 12) +
    glints.join('')
  );
});
