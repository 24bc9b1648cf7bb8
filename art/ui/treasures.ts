/** Pictures of the shop's packs of gold and diamonds. The number in each name is the pack's `index` in `shop.json`. */

import { type Shape, shape } from '../kit/flat.ts';
import { times } from '../kit/math.ts';
import { INK, type ToneName } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, ellipse, polygon, roundedBox, starPoints } from '../kit/shapes.ts';
import { fill, type Markup, path } from '../kit/svg.ts';
import { coinAt, gemAt, glint, icon } from './iconParts.ts';

const SIZE = { width: 200, height: 156 };
const MIDDLE = SIZE.width / 2;

type Piece = (x: number, y: number, size: number) => Markup;

/** Rows of coins or gems, from back to front. Each number is the length of a row. */
const heap = (piece: Piece, x: number, y: number, size: number, ...rows: number[]): Markup =>
  rows
    .flatMap((count, row) =>
      times(count, (i) => piece(x + (i - (count - 1) / 2) * size * 1.62, y + row * size * 0.95, size)),
    )
    .join('');

const sparkle = (x: number, y: number, size: number): Markup =>
  fill(path(starPoints([x, y], size, { points: 4, inner: 0.16 })), '#FFFFFF');

const ground = (width: number): Markup => fill(ellipse(MIDDLE, 144, width / 2, 9), INK, 0.3);

const sack = (tone: ToneName, sign: Markup): Markup =>
  icon(
    shape('M82,44Q56,62 46,92Q36,138 66,142H134Q164,138 154,92Q144,62 118,44Z', tone, 6),
    shape(polygon(5, [80, 40], [70, 20], [86, 25], [100, 16], [114, 25], [130, 20], [120, 40]), tone, 3),
    shape(roundedBox(76, 36, 48, 13, 6.5), 'gold', 3),
  ) +
  glint(66, 78, 18, 8) +
  sign;

interface Chest {
  wood: ToneName;
  content: Markup;
  /** Coins or gems in front of the chest. */
  spilled?: Markup;
}

const chest = ({ wood, content, spilled = '' }: Chest): Markup => {
  const bands = (top: number, height: number): Shape[] =>
    [46, 140].map((x) => shape(roundedBox(x, top, 14, height, 2), 'gold', 2.5));
  return (
    icon(
      shape('M24,74V38Q25,10 54,9H146Q175,10 176,38V74Z', wood, 6),
      ...bands(10, 60),
      shape('M38,76V44Q39,27 58,26H142Q161,27 162,44V76Z', 'navy', 3),
    ) +
    content +
    icon(
      shape(polygon(8, [20, 82], [180, 82], [172, 143], [28, 143]), wood, 6),
      ...bands(82, 61),
      shape(roundedBox(15, 76, 170, 15, 6), 'gold', 3.5),
      shape(roundedBox(86, 80, 28, 30, 8), 'gold', 4),
      fill(circle(100, 92, 4.4) + roundedBox(97.8, 92, 4.4, 11, 1), INK),
    ) +
    spilled
  );
};

const coins: (() => Markup)[] = [
  () => ground(84) + coinAt(MIDDLE, 92, 46),
  () => ground(130) + heap(coinAt, MIDDLE, 72, 33, 1, 2),
  () => ground(164) + heap(coinAt, MIDDLE, 46, 26, 1, 2, 3, 2),
  () =>
    ground(180) +
    sack('coral', coinAt(MIDDLE, 100, 25)) +
    heap(coinAt, 38, 126, 19, 1) +
    heap(coinAt, 166, 122, 22, 1),
  () => ground(184) + chest({ wood: 'brown', content: heap(coinAt, MIDDLE, 54, 20, 3, 4) }),
  () =>
    ground(196) +
    chest({
      wood: 'coral',
      content: heap(coinAt, MIDDLE, 36, 20, 2, 3, 4),
      spilled: heap(coinAt, 27, 130, 17, 1) + heap(coinAt, 170, 130, 17, 1),
    }),
  () =>
    ground(198) +
    chest({
      wood: 'violet',
      content: heap(coinAt, MIDDLE, 26, 20, 1, 3, 4, 4) + gemAt(66, 46, 17) + gemAt(134, 40, 19),
      spilled: heap(coinAt, 42, 112, 17, 1, 2) + heap(coinAt, 172, 128, 18, 1) + gemAt(150, 138, 13),
    }) +
    sparkle(28, 30, 15) +
    sparkle(176, 22, 12),
];

const diamonds: (() => Markup)[] = [
  () => ground(80) + gemAt(MIDDLE, 90, 42),
  () => ground(120) + gemAt(72, 104, 31) + gemAt(122, 96, 41),
  () =>
    ground(160) + gemAt(MIDDLE, 62, 38) + gemAt(56, 106, 33) + gemAt(146, 106, 33) + gemAt(MIDDLE, 118, 27),
  () => ground(176) + heap(gemAt, MIDDLE, 46, 31, 1, 2, 3) + gemAt(MIDDLE, 126, 24),
  () => ground(184) + sack('violet', gemAt(MIDDLE, 100, 26)) + gemAt(36, 126, 19) + gemAt(166, 122, 23),
  () => ground(184) + chest({ wood: 'sky', content: heap(gemAt, MIDDLE, 48, 22, 3, 4) }),
  () =>
    ground(198) +
    chest({
      wood: 'violet',
      content: heap(gemAt, MIDDLE, 25, 22, 1, 2, 4, 4),
      spilled: gemAt(26, 132, 20) + gemAt(172, 134, 17) + gemAt(56, 142, 12),
    }) +
    sparkle(30, 26, 15) +
    sparkle(174, 20, 13),
  () =>
    ground(184) +
    chest({ wood: 'mint', content: heap(gemAt, MIDDLE, 44, 21, 2, 4), spilled: gemAt(168, 134, 18) }),
];

const pictures = (name: string, drawings: (() => Markup)[]): Record<string, Picture> =>
  Object.fromEntries(drawings.map((draw, i) => [`${name}_${i}`, plain(SIZE, draw)]));

export const treasures = { ...pictures('shop_coin', coins), ...pictures('shop_diamonds', diamonds) };
