/** Cards, price buttons and badges of the shop. */

import { inked, shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import {
  BUTTON_SIDES,
  type ButtonTone,
  INK,
  type PanelColors,
  TONES,
  type ToneName,
} from '../kit/palette.ts';
import { type Picture, part, plain } from '../kit/picture.ts';
import { polygon, roundedBox } from '../kit/shapes.ts';
import { downwards, fill, type Markup, turned } from '../kit/svg.ts';
import { burst } from './ornaments.ts';
import { card, sunk } from './panels.ts';
import { textStyles } from './text.ts';

const COINS: PanelColors = { line: INK, lip: '#0E2F86', lit: '#7FB6FF', face: ['#2A63D8', '#173C9C'] };
const DIAMONDS: PanelColors = { line: INK, lip: '#2E1480', lit: '#C3A4FF', face: ['#6B3FDC', '#3E1F9C'] };
const goods = (colors: PanelColors) => part(80, 80, card(colors), [28, 28, 28, 28]);

/** A button with a price. */
const priceButton = (tone: ButtonTone): Picture =>
  part(
    80,
    40,
    ({ width, height }) => {
      const { lit, top, bottom } = TONES[tone];
      const layer = (side: number, y: number, h: number, color: Parameters<typeof fill>[1]) =>
        fill(roundedBox(side, y, width - 2 * side, h, 13 - side / 2), color);
      return (
        layer(0, 0, height, INK) +
        layer(3, 3, height - 6, BUTTON_SIDES[tone].lip) +
        layer(3, 3, height - 11, lit) +
        layer(3, 5, height - 13, downwards(top, bottom)) +
        fill(roundedBox(9, 8, width - 18, 8, 4), '#fff', 0.32)
      );
    },
    [24, 18, 24, 18],
  );

/** A ribbon for the upper left corner of a card. */
const badge = (word: string, tone: ToneName): Picture =>
  plain({ width: 116, height: 72 }, (): Markup => {
    const ribbon = polygon(5, [8, 14], [104, 14], [96, 36], [104, 58], [8, 58]);
    const style = { ...textStyles.title, size: 33 };
    return turned(
      -7,
      [58, 36],
      inked({ outer: 4, inner: 2.4 }, shape(ribbon, tone, 4)) + lettering(word, style, [52, 36]),
    );
  });

export const shopParts: Record<string, Picture> = {
  coinBg: goods(COINS),
  diamonBg: goods(DIAMONDS),
  sbtn_greenBg: priceButton('mint'),
  sbtn_yellowBg: priceButton('gold'),
  light: { ...part(240, 240, burst), density: 1 },
  shop_chaozhi: badge('超值', 'coral'),
  shop_remai: badge('热卖', 'coral'),
};

/** Badges of the daily gift packs. The first one is for the best pack, the second one for all others. */
export const giftMarks: Record<string, Picture> = {
  zaderuve_preferential_mark_1: badge('超值', 'violet'),
  zaderuve_preferential_mark_2: badge('特惠', 'coral'),
};

const VIOLET = { line: INK, shade: '#1A0B4E', face: '#3A2088' };

export const vipParts: Record<string, Picture> = {
  'page-violet': part(96, 96, sunk({ radius: 26, line: 3, depth: 5 }, VIOLET), [36, 36, 36, 36]),
  'vip-new': plain(
    { width: 60, height: 44 },
    () =>
      inked(
        { outer: 3, inner: 2 },
        shape(polygon(4, [5, 6], [55, 6], [50, 22], [55, 38], [5, 38]), 'coral', 3),
      ) + lettering('新', { ...textStyles.title, size: 26 }, [27, 22]),
  ),
};
