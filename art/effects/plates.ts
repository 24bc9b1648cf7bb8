/** Plates that show how much the player got for a target, and the light behind them. */

import { inked, shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import { type Point, polar, times } from '../kit/math.ts';
import { INK, TONES } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, polygon, roundedBox, star, starPoints } from '../kit/shapes.ts';
import {
  blurred,
  boxRadial,
  downwards,
  fill,
  group,
  type Markup,
  moved,
  path,
  radialGradient,
  stroke,
  turned,
} from '../kit/svg.ts';
import { aircraft } from '../planes/index.ts';
import { placed } from '../scenery/fullScreen.ts';
import { icons } from '../ui/icons.ts';
import { leftWing, rightWing } from '../ui/ornaments.ts';
import { textStyles } from '../ui/text.ts';
import { rocket } from './bullets.ts';
import { coin } from './coin.ts';

interface Enamel {
  top: string;
  bottom: string;
  /** Color of the flash behind the plate. */
  light: string;
}

const [WIDTH, HEIGHT] = [460, 460];
/**
 * Returns the position at which the game writes the amount. `lower` is its distance below the middle of the picture.
 */
const amountAt = (lower = 3): Point => [WIDTH / 2, HEIGHT / 2 + lower];

/** A gold rim, a colored frame, and a dark field on which the amount can be read from afar. */
function shield([x, y]: Point, { top, bottom }: Enamel): Markup {
  const box = (halfWidth: number, halfHeight: number, radius: number) =>
    roundedBox(x - halfWidth, y - halfHeight, 2 * halfWidth, 2 * halfHeight, radius);
  const rim = box(186, 60, 40);
  return (
    moved(0, 9, fill(rim, INK, 0.3)) +
    inked({ outer: 5, inner: 0 }, shape(rim, 'gold', 6)) +
    fill(box(174, 48, 30), INK) +
    fill(box(171, 45, 28), downwards(top, bottom)) +
    fill(box(160, 36, 24), INK) +
    fill(box(157, 33, 22), downwards('#0E1C4E', '#20377F')) +
    [-1, 1].map((side) => stud(x + side * 172, y)).join('')
  );
}

const stud = (x: number, y: number) =>
  inked({ outer: 3.5, inner: 0 }, shape(circle(x, y, 15), 'gold', 3)) + fill(star(x, y, 9), '#B8540A');

/** Coins at both ends of the plate's lower edge. */
const coins = ([x, y]: Point) =>
  [
    [-150, 50, 3, 0.7],
    [-116, 60, 4, 0.86],
    [150, 50, 5, 0.7],
    [116, 60, 4, 0.86],
    [-82, 68, 5, 0.62],
    [82, 68, 3, 0.62],
  ]
    .map(([dx, dy, frame, scale]) => placed(coin(frame), [x + dx, y + dy], scale))
    .join('');

const GOLD: Enamel = { top: '#FF7C64', bottom: '#D4283A', light: '#FFC531' };

const plate: Picture = plain({ width: WIDTH, height: HEIGHT }, () => {
  const [x, y] = amountAt();
  const wing = { width: 150, height: 98 };
  const crest = polygon(
    8,
    [x - 46, y - 50],
    [x - 34, y - 104],
    [x, y - 122],
    [x + 34, y - 104],
    [x + 46, y - 50],
  );
  return (
    moved(x - 196, y - 112, leftWing()) +
    moved(x + 46, y - 112, rightWing(wing)) +
    inked({ outer: 5, inner: 2.6 }, shape(crest, 'coral', 5)) +
    fill(star(x, y - 82, 25), '#FFE27A') +
    stroke(star(x, y - 82, 25), '#A81C32', 2.6) +
    shield([x, y], GOLD) +
    coins([x, y])
  );
});

/** A plate with a boss on its upper edge. */
const bossPlate = (boss: Picture, scale: number, enamel: Enamel, lower?: number): Picture =>
  plain({ width: WIDTH, height: HEIGHT, density: 1 }, () => {
    const [x, y] = amountAt(lower);
    const middle = y - 34 - (boss.height * scale) / 2;
    return shield([x, y], enamel) + placed(boss, [x, middle], scale) + coins([x, y]);
  });

const DREADNOUGHT: Enamel = { top: '#F4525A', bottom: '#A5122C', light: '#FF6A4A' };
const HORNET: Enamel = { top: '#FFC928', bottom: '#D97A0C', light: '#FFD23C' };
const FORTRESS: Enamel = { top: '#2FC89A', bottom: '#0B7A5C', light: '#5CF0C0' };
const MOTH: Enamel = { top: '#B07CFF', bottom: '#5B2BC4', light: '#E08CFF' };

const MISSILES: Enamel = { top: '#5CBEFF', bottom: '#1A50EA', light: '#FFB03C' };

/** The plate for missiles: three missiles in front of a golden star. The amount stands below them. */
const missilePlate: Picture = plain({ width: 600, height: 560 }, () => {
  const [x, y] = [300, 330];
  const burst = (radius: number, inner: number) =>
    path(starPoints([x, y - 120], radius, { points: 14, inner, turn: 0.11 }));
  const missile = (dx: number, dy: number, turn: number, scale: number) =>
    turned(turn, [x + dx, y + dy], placed(rocket(), [x + dx, y + dy], scale));
  const wing = (left: number, markup: Markup) =>
    group({ transform: `translate(${left} ${y - 190}) scale(1.5)` }, markup);
  return (
    wing(x - 282, leftWing()) +
    wing(x + 57, rightWing({ width: 150, height: 98 })) +
    moved(0, 8, fill(burst(186, 0.68), INK, 0.3)) +
    inked({ outer: 5, inner: 0 }, shape(burst(182, 0.68), 'gold', 6)) +
    fill(burst(150, 0.64), '#FFF6C9') +
    missile(-88, -118, -26, 2.1) +
    missile(88, -118, 26, 2.1) +
    missile(0, -146, 0, 2.7) +
    group({ transform: `translate(${x} ${y}) scale(1.24 1.16)` }, shield([0, 0], MISSILES)) +
    coins([x - 40, y + 8]) +
    coins([x + 40, y + 8])
  );
});

const FLASH = 260;
const flashOf = ({ light }: Enamel): Picture =>
  plain({ width: FLASH, height: FLASH, oversampling: 2, density: 0.5 }, () => {
    const center: Point = [FLASH / 2, FLASH / 2];
    const burst = (radius: number, inner: number, points: number, turn = 0) =>
      path(starPoints(center, radius, { points, inner, turn }));
    return (
      fill(circle(...center, FLASH / 2), boxRadial({}, [0, light, 0.9], [0.5, light, 0.45], [1, light, 0])) +
      blurred(3, fill(burst(122, 0.42, 12), light, 0.8)) +
      fill(burst(108, 0.4, 12, 0.04), '#FFFFFF', 0.85) +
      stroke(circle(...center, 92), '#FFFFFF', 5, 0.9)
    );
  });

const RAYS = 320;
/** Beams of light that turn behind the number, on plates that show an amount of gold. */
const turningLight: Picture = plain({ width: RAYS, height: RAYS, oversampling: 2, density: 0.5 }, () => {
  const center: Point = [RAYS / 2, RAYS / 2];
  const light = radialGradient(
    center,
    RAYS / 2,
    [0.1, '#FFF6C9', 0.95],
    [0.5, '#FFD23C', 0.7],
    [1, '#FFB21C', 0],
  );
  const beams = times(10, (i) => {
    const angle = (i / 10) * 2 * Math.PI + 0.07;
    const reach = RAYS * (i % 2 ? 0.5 : 0.38);
    return path([center, polar(center, reach, angle - 0.12), polar(center, reach, angle + 0.12)]);
  });
  return fill(beams.join(''), light);
});

/** A wide ticket with a field for the number. The game writes a line of text below that field. */
const ticketPlate: Picture = plain({ width: 600, height: 300 }, () => {
  const paper = (margin: number) => {
    const [left, top, right, bottom] = [14 + margin, 14 + margin, 586 - margin, 276 - margin];
    const bite = 26 + margin * 0.6;
    const end = (x: number, sweep: 0 | 1, from: number, to: number) =>
      `L${x} ${from}A${bite} ${bite} 0 0 ${sweep} ${x} ${to}`;
    return (
      `M${left + 20} ${top}L${right - 20} ${top}Q${right} ${top} ${right} ${top + 20}` +
      end(right, 0, 145 - bite, 145 + bite) +
      `L${right} ${bottom - 20}Q${right} ${bottom} ${right - 20} ${bottom}L${left + 20} ${bottom}` +
      `Q${left} ${bottom} ${left} ${bottom - 20}${end(left, 0, 145 + bite, 145 - bite)}L${left} ${top + 20}` +
      `Q${left} ${top} ${left + 20} ${top}Z`
    );
  };
  const { coral } = TONES;
  const dashes = group({ 'stroke-dasharray': '2 15' }, stroke('M86 46V246M514 46V246', '#FFD9C8', 6));
  const field = (margin: number) =>
    roundedBox(112 + margin, 84 + margin, 376 - 2 * margin, 108 - 2 * margin, 34 - margin);
  return (
    moved(0, 9, fill(paper(0), INK, 0.3)) +
    fill(paper(0), INK) +
    fill(paper(5), '#FFD23F') +
    fill(paper(12), downwards(coral.top, coral.bottom)) +
    dashes +
    fill(field(0), INK) +
    fill(field(4), downwards('#0E1C4E', '#20377F'))
  );
});

const ticketTitle: Picture = plain({ width: 420, height: 120 }, () => {
  const style = { ...textStyles.start, size: 82, edge: { color: '#8C1329', width: 0.1, drop: 0.06 } };
  const outer = { ...style, fill: [INK], edge: { color: INK, width: 0.15, drop: 0.05 } };
  const place: Point = [210, 58];
  return lettering('获得奖券', outer, place) + lettering('获得奖券', style, place);
});

const ticketLabel: Picture = plain({ width: 112, height: 112 }, () =>
  group({ transform: 'scale(1.166)' }, icons.ticket()),
);

const flyingTickets: Picture = plain({ width: 720, height: 240 }, () => {
  const one = ([x, y]: Point, scale: number, turn: number) =>
    turned(
      turn,
      [x, y],
      group({ transform: `translate(${x - 48 * scale} ${y - 48 * scale}) scale(${scale})` }, icons.ticket()),
    );
  return (
    one([64, 74], 0.9, -26) +
    one([48, 172], 0.66, 18) +
    one([128, 206], 0.56, -8) +
    one([656, 74], 0.9, 40) +
    one([674, 172], 0.66, -4) +
    one([592, 206], 0.56, 30)
  );
});

const down = { heading: 180 };
export const plates: Record<string, Picture> = {
  zaderuve_dish_boss_bg_type_2: plate,
  zaderuve_dish_boss_bg_type_11: bossPlate(aircraft.fortress(down), 0.5, FORTRESS),
  zaderuve_dish_boss_bg_type_12: bossPlate(aircraft.dreadnought(down), 0.62, DREADNOUGHT),
  zaderuve_dish_boss_bg_type_13: bossPlate(aircraft.hornet(down), 0.54, HORNET),
  zaderuve_dish_boss_bg_type_14: bossPlate(aircraft.moth(down), 0.5, MOTH, 15),
  zaderuve_dish_boss_bg_type_20: missilePlate,
  zaderuve_dish_boss_light_type_2: turningLight,
  zaderuve_dish_boss_light_type_11: flashOf(FORTRESS),
  zaderuve_dish_boss_light_type_12: flashOf(DREADNOUGHT),
  zaderuve_dish_boss_light_type_13: flashOf(HORNET),
  zaderuve_dish_boss_light_type_14: flashOf(MOTH),
  zaderuve_dish_boss_light_type_20: flashOf(MISSILES),
  zaderuve_dish_lottery_bg: ticketPlate,
  zaderuve_dish_lottery_title: ticketTitle,
  zaderuve_dish_lottery_label: ticketLabel,
  zaderuve_dish_lottery_fly: flyingTickets,
};
