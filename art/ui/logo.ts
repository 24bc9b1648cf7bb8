/** Titles in large letters on a coral background, between two wings. */

import { letterOutlines } from '../kit/lettering.ts';
import { mix, times } from '../kit/math.ts';
import { BUTTON_SIDES, INK, TONES } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { roundedBox, starPoints } from '../kit/shapes.ts';
import {
  fill,
  group,
  grown,
  linearGradient,
  type Markup,
  moved,
  type Paint,
  path,
  stroke,
} from '../kit/svg.ts';
import { leftWing, rightWing } from './ornaments.ts';

const SIZE = 150;
const [WIDTH, HEIGHT] = [740, 232];
const MIDDLE = 106;
const EDGE = BUTTON_SIDES.coral.deep;

/** Draws a title of four characters. */
const poster = (words: string): Picture =>
  plain({ width: WIDTH, height: HEIGHT }, () => {
    const letters = [...words].map((letter, i) => {
      const { outline, width } = letterOutlines(letter, { font: 'display', weight: 400, size: SIZE });
      // the letters form a slight arch and lean outwards
      const place = (i / (words.length - 1)) * 2 - 1;
      const [x, y] = [WIDTH / 2 + place * 1.44 * SIZE, MIDDLE + place ** 2 * 14];
      const transform = `translate(${x} ${y}) rotate(${place * 5}) translate(${-width / 2} 0)`;
      return { outline, transform };
    });
    // fills the holes in the letters and the gaps between them
    const mortar = { outline: roundedBox(130, MIDDLE + 4, WIDTH - 260, 50, 20), transform: 'rotate(0)' };

    const layer = (shapes: typeof letters, draw: (outline: string) => Markup) =>
      shapes.map(({ outline, transform }) => group({ transform }, draw(outline))).join('');
    /** Draws the letters, enlarged by `width` on every side. */
    const ground = (width: number, paint: Paint) =>
      layer([mortar, ...letters], (outline) => stroke(outline, paint, width * 2) + fill(outline, paint));
    const downwards = (...colors: string[]) =>
      linearGradient(
        [0, -SIZE * 0.5],
        [0, SIZE * 0.5],
        ...colors.map((color, i) => [i / (colors.length - 1), color] as const),
      );

    const line = ground(20.5, INK);
    return (
      wings() +
      moved(0, 19, group({ opacity: 0.26 }, line)) +
      times(5, (i) => moved(0, mix(12, 0, i / 4), line)).join('') +
      moved(0, 6, ground(16.5, '#D06A08')) +
      // only one color, because a gradient would start anew at each letter
      ground(16.5, '#FFD23F') +
      ground(11.5, TONES.coral.bottom) +
      layer(letters, (outline) => grown(outline, EDGE, 6.5)) +
      moved(
        0,
        5,
        layer(letters, (outline) => fill(outline, '#5E0A1C')),
      ) +
      layer(letters, (outline) => fill(outline, downwards('#FFFFFF', '#FFFFFF', '#FFE9AE', '#FFC23A'))) +
      glint(97, 57, 22)
    );
  });

const glint = (x: number, y: number, size: number) =>
  fill(path(starPoints([x, y], size, { points: 4, inner: 0.14 })), '#fff');

function wings(): Markup {
  const size = { width: 150, height: 98 };
  const [scale, top] = [1.25, 44];
  const wing = (x: number, markup: Markup) =>
    group({ transform: `translate(${x} ${top}) scale(${scale})` }, markup);
  return wing(5, leftWing()) + wing(WIDTH - 5 - size.width * scale, rightWing(size));
}

export const logo = poster('云霄猎影');
export const giftTitle = poster('新手礼包');
