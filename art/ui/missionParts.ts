/** The chests of the missions, and the titles next to them. */

import { type Shape, shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import { INK, type ToneName } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, polygon, roundedBox, starPoints } from '../kit/shapes.ts';
import { fill, type Markup, path } from '../kit/svg.ts';
import { coinAt, gemAt, icon } from './iconParts.ts';
import { textStyles } from './text.ts';

const WIDTH = 88;
/** Height of a closed chest. The picture of an open chest is a quarter higher. */
const HEIGHT = 72;

const bands = (top: number, height: number): Shape[] =>
  [17, 63].map((x) => shape(roundedBox(x, top, 8, height, 1), 'gold', 2));

/** The lower half of a chest. `rim` is the y coordinate of its upper edge. */
const trunk = (rim: number, wood: ToneName): (Shape | Markup)[] => [
  shape(polygon(5, [8, rim], [80, rim], [77, rim + 34], [11, rim + 34]), wood, 4),
  ...bands(rim + 3, 28),
  shape(roundedBox(5, rim - 3, 78, 9, 4), 'gold', 2.5),
  shape(roundedBox(36, rim - 2, 16, 17, 5), 'gold', 3),
  fill(circle(44, rim + 5, 2.6) + roundedBox(42.8, rim + 5, 2.4, 6, 1), INK),
];

const closed = (): Markup =>
  icon(shape('M8,34V26Q8,6 28,6H60Q80,6 80,26V34Z', 'brown', 5), ...bands(8, 24), ...trunk(33, 'brown'));

const sparkle = (x: number, y: number, size: number): Markup =>
  fill(path(starPoints([x, y], size, { points: 4, inner: 0.16 })), '#FFFFFF');

/** A chest that the player can claim. It is so full that its lid doesn't close. */
const full = (): Markup =>
  icon(shape('M8,22V18Q8,3 28,3H60Q80,3 80,18V22Z', 'coral', 4), ...bands(4, 16)) +
  coinAt(24, 28, 9) +
  coinAt(64, 28, 9) +
  gemAt(44, 27, 11) +
  icon(...trunk(33, 'coral')) +
  sparkle(12, 12, 9) +
  sparkle(78, 30, 8);

const open = (): Markup =>
  icon(
    shape('M10,48V26Q10,6 28,6H60Q78,6 78,26V48Z', 'brown', 4),
    ...bands(8, 38),
    shape('M16,48V30Q16,16 30,15H58Q72,16 72,30V48Z', 'navy', 2.5),
    ...trunk(51, 'brown'),
  );

const title = (...lines: [string, string]): Picture =>
  plain({ width: 96, height: 80 }, () =>
    lines.map((line, i) => lettering(line, { ...textStyles.title, size: 36 }, [48, 20 + 38 * i])).join(''),
  );

export const missionParts: Record<string, Picture> = {
  zaderuve_mission_box_close: plain({ width: WIDTH, height: HEIGHT }, closed),
  zaderuve_mission_finish: plain({ width: WIDTH, height: HEIGHT }, full),
  zaderuve_mission_box_open: plain({ width: WIDTH, height: 1.25 * HEIGHT }, open),
  zaderuve_mission_box_title_1: title('每日', '宝箱'),
  zaderuve_mission_box_title_2: title('每周', '宝箱'),
};
