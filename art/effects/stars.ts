/** Pictures behind the button that leads to the timed room. */

import { type Point, polar, seededRandom, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, starPoints } from '../kit/shapes.ts';
import { blurred, boxRadial, fill, path } from '../kit/svg.ts';

const SIZE = 168;
const CENTER: Point = [SIZE / 2, SIZE / 2];

export const nebula: Picture = plain({ width: SIZE, height: SIZE, oversampling: 2 }, () => {
  const random = seededRandom(7);
  const stars = times(16, () => {
    const at = polar(CENTER, random.between(30, 72), random.between(0, 2 * Math.PI));
    return fill(path(starPoints(at, random.between(2.5, 7), { points: 4, inner: 0.2 })), '#fff');
  });
  const cloud = boxRadial(
    {},
    [0, '#F1E6FF', 0.95],
    [0.3, '#A77BFF', 0.9],
    [0.7, '#5A34D0', 0.62],
    [1, '#3D2096', 0],
  );
  return fill(circle(...CENTER, SIZE / 2), cloud) + stars.join('');
});

const ARMS = 3;
const STEPS = 30;

export const swirl: Picture = plain({ width: SIZE, height: SIZE, oversampling: 2 }, () => {
  const arm = (start: number) => {
    const edge = (side: number) =>
      times(STEPS + 1, (i) => {
        const share = i / STEPS;
        const width = 4.5 * Math.sin(share * Math.PI) ** 1.4;
        return polar(CENTER, 24 + 52 * share ** 0.8 + side * width, start + 2.8 * share);
      });
    return path([...edge(1), ...edge(-1).reverse()]);
  };
  const arms = times(ARMS, (i) => arm((i / ARMS) * 2 * Math.PI)).join('');
  return blurred(3, fill(arms, '#FFE27A', 0.8)) + fill(arms, '#FFFBEA');
});
