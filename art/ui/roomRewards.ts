/**
 * Pictures for rewards in a room: the strip and the frame of the prize draw, and a cannon for the panel that unlocks
 * higher bets.
 */

import { shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import { INK, type PanelColors } from '../kit/palette.ts';
import { type Picture, part, plain, type Size } from '../kit/picture.ts';
import { circle, roundedBox } from '../kit/shapes.ts';
import { blurred, fill, group, type Markup, stroke } from '../kit/svg.ts';
import { icon } from './iconParts.ts';
import { card } from './panels.ts';
import { textStyles } from './text.ts';

// colors of the strip, dark enough for its light letters
const BLUE: PanelColors = { line: INK, lip: '#0B1F66', lit: '#7FB6FF', face: ['#2448A8', '#142A70'] };
const RED: PanelColors = { line: INK, lip: '#34041C', lit: '#FF8FA6', face: ['#A3173F', '#560827'] };
/** The strip that shows how many shots are left until the next prize draw. */
const strip = (colors: PanelColors) =>
  part(80, 80, (box) => group({ opacity: 0.84 }, card(colors)(box)), [28, 28, 28, 28]);

const stripLight = ({ width, height }: Size): Markup => {
  const ring = roundedBox(22, 22, width - 44, height - 44, 22);
  return blurred(7, stroke(ring, '#FF3D6E', 22, 0.85)) + blurred(2, stroke(ring, '#FFE3A0', 6));
};

export const prizeStripParts: Record<string, Picture> = {
  tb_blue_bg: strip(BLUE),
  tb_red_bg: strip(RED),
  'bill-light': part(140, 140, stripLight, [60, 60, 60, 60]),
};

/** A glowing frame that jumps from card to card during a prize draw, and stops at the prize. */
const frameLight = ({ width, height }: Size): Markup => {
  const ring = roundedBox(20, 20, width - 40, height - 40, 24);
  return (
    blurred(6, stroke(ring, '#FF9D1C', 24, 0.9)) + stroke(ring, '#FFC62E', 13) + stroke(ring, '#FFF9D0', 6)
  );
};

export const prizeWheelParts: Record<string, Picture> = {
  'draw-frame': part(120, 120, frameLight, [54, 54, 54, 54]),
};

const cannon = (): Markup => {
  const barrel = (x: number) => [
    shape(roundedBox(x - 8, 10, 16, 50, 5), 'steel', 4),
    shape(roundedBox(x - 10, 6, 20, 13, 5), 'gold', 3),
    shape(roundedBox(x - 10, 34, 20, 9, 3), 'gold', 3),
  ];
  return icon(
    ...barrel(34),
    ...barrel(62),
    shape(circle(48, 64, 25), 'sky', 5),
    shape(circle(48, 64, 13), 'navy', 3),
    fill(circle(48, 64, 6), '#FFD23F'),
  );
};

const heading = (text: string, style: typeof textStyles.winnings | typeof textStyles.title): Picture =>
  plain({ width: 190, height: 48 }, () =>
    lettering(text, { ...style, font: 'display', weight: 400, size: 38 }, [95, 23]),
  );

export const unlockParts: Record<string, Picture> = {
  'unlock-cannon': plain({ width: 96, height: 96 }, cannon),
  cannon_unlock_txt: heading('新炮倍', textStyles.title),
  cannon_unlock_click: heading('点击解锁', textStyles.winnings),
};
