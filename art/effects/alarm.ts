/** Pictures for the announcement of a boss. */

import { lettering } from '../kit/lettering.ts';
import { type Point, times } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, polygon, roundedBox, starPoints } from '../kit/shapes.ts';
import {
  blurred,
  boxRadial,
  clipped,
  downwards,
  fill,
  grown,
  linearGradient,
  type Markup,
  moved,
  path,
  stroke,
} from '../kit/svg.ts';
import { textStyles } from '../ui/text.ts';

/** A red ring. The game enlarges it up to eight times. */
export const alarmRing: Picture = plain({ width: 200, height: 200, oversampling: 2, density: 0.75 }, () => {
  const ring = circle(100, 100, 78);
  return (
    fill(
      circle(100, 100, 100),
      boxRadial({}, [0.5, '#ff2a3c', 0], [0.8, '#ff2a3c', 0.5], [1, '#ff2a3c', 0]),
    ) +
    stroke(ring, '#ff6a5c', 9, 0.9) +
    stroke(ring, '#ffe0c8', 3)
  );
});

/** Distance after which the warning strip repeats its pattern. Must be the same as `PERIOD` in `KyUIBossComming.ts`. */
const PERIOD = 776;
const STRIP = { width: 1060, height: 60 };

export const alarmStrip: Picture = plain({ ...STRIP, oversampling: 2 }, () => {
  const { width, height } = STRIP;
  const hazard = times(Math.ceil(width / 48.5) + 2, (i) => {
    const x = i * 48.5 - 48.5;
    return path([
      [x, 0],
      [x + 24, 0],
      [x + 6, 14],
      [x - 18, 14],
    ]);
  }).join('');
  const edge = fill(`M0 0H${width}V14H0Z`, '#ffc928') + clipped(`M0 0H${width}V14H0Z`, fill(hazard, INK));
  const words = times(7, (i) => {
    const x = (i - 0.5) * (PERIOD / 4);
    return (
      lettering('警告', { ...textStyles.light, size: 26, weight: 900, letterGap: 0.3 }, [x, 30]) +
      fill(path(starPoints([x + 97, 30], 9, { points: 4, inner: 0.4 })), '#ffd23c')
    );
  }).join('');
  return (
    fill(`M0 0H${width}V${height}H0Z`, downwards('#f03044', '#a5122c')) +
    edge +
    moved(0, height - 14, edge) +
    fill(`M0 14H${width}V16H0ZM0 ${height - 16}H${width}V${height - 14}H0Z`, INK) +
    words
  );
});

export const alarmSign: Picture = plain({ width: 560, height: 220, density: 1 }, () => {
  const triangle = (size: number) =>
    polygon(
      20,
      [280, 110 - size],
      [280 + size * 1.06, 110 + size * 0.82],
      [280 - size * 1.06, 110 + size * 0.82],
    );
  const beam = (side: 1 | -1): Markup =>
    times(4, (i) => {
      const y = 62 + i * 32;
      const [near, far] = [280 + side * (78 + i * 13), 280 + side * (268 - i * 30)];
      const light = linearGradient([near, y], [far, y], [0, '#ff5a4a'], [1, '#ff2a3c', 0]);
      return fill(
        path([
          [near, y],
          [far, y + 5],
          [far, y + 9],
          [near + side * 7, y + 17],
        ]),
        light,
      );
    }).join('');
  const mark = `${roundedBox(269, 66, 22, 58, 10)}${circle(280, 144, 12.5)}`;
  return (
    beam(1) +
    beam(-1) +
    blurred(9, fill(triangle(100), '#ff2a3c', 0.8)) +
    grown(triangle(84), INK, 5) +
    fill(triangle(84), downwards('#fff0a0', '#ffc928', '#f08a12')) +
    fill(triangle(66), INK) +
    fill(triangle(58), downwards('#ff6a5c', '#d4142c')) +
    grown(mark, INK, 3.4) +
    fill(mark, '#ffffff')
  );
});

export const alarmTitle: Picture = plain({ width: 620, height: 170 }, () => {
  const style = {
    ...textStyles.start,
    size: 122,
    fill: ['#fff6c0', '#ff9a1c'],
    edge: { color: '#8c1329', width: 0.1, drop: 0.07 },
    extraWeight: 0.03,
  };
  const place: Point = [310, 84];
  const outer = { ...style, fill: [INK], edge: { color: INK, width: 0.15, drop: 0.06 } };
  return lettering('强敌来袭', outer, place) + lettering('强敌来袭', style, place);
});

/** Red light for one edge of the screen. The game stretches it along the edge. */
export const frameLight: Picture = plain({ width: 16, height: 90, oversampling: 2 }, () =>
  fill(
    'M0 0H16V90H0Z',
    linearGradient(
      [0, 0],
      [0, 90],
      [0, '#ffd27a'],
      [0.07, '#ff6a3c', 0.9],
      [0.25, '#ff2a3c', 0.5],
      [0.6, '#ff2a3c', 0.14],
      [1, '#ff2a3c', 0],
    ),
  ),
);
