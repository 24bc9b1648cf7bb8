/** Medals for the first places of a ranking, and the poster that announces the rankings. */

import { shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import type { ToneName } from '../kit/palette.ts';
import { type Picture, part, plain } from '../kit/picture.ts';
import { circle, ellipse, polygon, roundedBox } from '../kit/shapes.ts';
import { clipped, downwards, fill, group, type Markup, moved, stroke, turned } from '../kit/svg.ts';
import { button } from './buttons.ts';
import { icon } from './iconParts.ts';
import { icons } from './icons.ts';
import { burst } from './ornaments.ts';
import { title, windowFrame } from './panels.ts';
import { pilots } from './pilots.ts';
import { textStyles } from './text.ts';

const number = { ...textStyles.winnings, size: 46 };

const medal = (tone: ToneName, place?: number): Picture =>
  plain(
    { width: 96, height: 96 },
    () =>
      icon(
        shape(polygon(2, [24, 52], [44, 60], [36, 92], [27, 82], [14, 86]), 'coral', 3),
        shape(polygon(2, [72, 52], [52, 60], [60, 92], [69, 82], [82, 86]), 'coral', 3),
        shape(circle(48, 40, 34), tone, 5),
        shape(circle(48, 40, 25), tone, 3),
      ) + (place ? lettering(String(place), number, [48, 39]) : ''),
  );

/** An arrow that shows that a player has risen or fallen in the ranking. */
const arrow = (tone: ToneName, angle: number): Picture =>
  plain({ width: 96, height: 96 }, () =>
    turned(
      angle,
      [48, 48],
      icon(shape(polygon(4, [48, 10], [86, 50], [64, 50], [64, 86], [32, 86], [32, 50], [10, 50]), tone, 5)),
    ),
  );

export const rankMedals: Record<string, Picture> = {
  phb_mingci: medal('sky'),
  phb_mingci1: medal('gold', 1),
  phb_mingci2: medal('steel', 2),
  phb_mingci3: medal('bronze', 3),
  'rank-up': arrow('mint', 0),
  'rank-down': arrow('coral', 180),
};

const scaled = (x: number, y: number, factor: number, drawing: Markup): Markup =>
  group({ transform: `translate(${x} ${y}) scale(${factor})` }, drawing);

const SIZE = { width: 640, height: 880 };
const FLOOR = 640;

/** A pilot on a step of the podium, and the prize for that place. */
function winner(
  pilot: Markup,
  place: number,
  x: number,
  height: number,
  tone: ToneName,
  prize: string,
): Markup {
  const top = FLOOR - height;
  const size = place === 1 ? 1.9 : 1.55;
  const radius = 42 * size;
  const face = circle(x, top - radius + 6, radius);
  return (
    icon(shape(roundedBox(x - 84, top, 168, height, 12), tone, 6)) +
    lettering(String(place), { ...textStyles.winnings, size: 60 }, [x, top + 8 + height / 2]) +
    stroke(face, '#14245A', 14) +
    stroke(face, '#FFFFFF', 7) +
    clipped(face, scaled(x - radius, top - 2 * radius + 6, size, pilot)) +
    lettering(prize, { ...textStyles.lightMoney, size: 30 }, [x, FLOOR + 34])
  );
}

/** The poster that announces the rankings. Its texts are part of the picture, so the panel adds only two buttons. */
const poster: Picture = {
  ...plain(SIZE, () => {
    const { width, height } = SIZE;
    const page = roundedBox(38, 66, width - 76, height - 110, 26);
    const rays = scaled(width / 2 - 430, -220, 860 / 240, burst({ width: 240, height: 240 }));
    return (
      moved(12, 24, windowFrame({ width: width - 24, height: height - 40 })) +
      fill(page, downwards('#6A3FE0', '#2A3FB8', '#152A80')) +
      clipped(page, group({ opacity: 0.5 }, rays)) +
      fill(ellipse(width / 2, FLOOR, 272, 16), '#0A1440', 0.4) +
      scaled(width / 2 - 79, 124, 1.65, icons.rank()) +
      winner(pilots.fox(), 2, 138, 122, 'steel', '10元话费') +
      winner(pilots.panda(), 3, 502, 92, 'bronze', '10元话费') +
      winner(pilots.cat(), 1, width / 2, 168, 'gold', '30元话费') +
      lettering('击落目标赢积分，日榜周榜月榜同时争霸', { ...textStyles.light, size: 26 }, [width / 2, 714]) +
      moved(width / 2 - 190, 8, title({ width: 380, height: 92 })) +
      lettering('排行争霸', { ...textStyles.title, size: 56 }, [width / 2, 50])
    );
  }),
  density: 1.25,
};

export const rankPoster: Record<string, Picture> = {
  'rank-poster': poster,
  'rank-go': part(
    300,
    96,
    (box) =>
      button('gold')(box) + lettering('前往', textStyles.buttonGold, [box.width / 2, box.height / 2 - 4]),
  ),
};
