/** Phone cards and gift cards, which players can win. Cards of all values use the same picture. */

import { shape } from '../kit/flat.ts';
import { circle, roundedBox } from '../kit/shapes.ts';
import { fill, group, type Markup, stroke, turned } from '../kit/svg.ts';
import { icon } from './iconParts.ts';
import { icons } from './icons.ts';

const tilted = (drawing: Markup): Markup => turned(-10, [48, 48], drawing);
const card = roundedBox(8, 19, 80, 58, 10);

export const phoneCard = (): Markup =>
  tilted(
    icon(shape(card, 'sky', 5), fill(roundedBox(16, 64, 64, 6, 3), '#C6EBFF', 0.8)) +
      group({ transform: 'translate(17 9) scale(0.64)' }, icons.receiver()),
  );

/** A gift card with credit for a shop. */
export const giftCard = (): Markup =>
  tilted(
    icon(
      shape(card, 'coral', 5),
      shape(roundedBox(27, 19, 11, 58, 0.1), 'gold', 2.5),
      shape(roundedBox(8, 41, 80, 11, 0.1), 'gold', 2.5),
      shape('M30,45Q14,44 13,34Q13,25 22,25Q31,26 33,44Z', 'gold', 3),
      shape('M35,45Q51,44 52,34Q52,25 43,25Q34,26 32,44Z', 'gold', 3),
      shape(circle(32.5, 46, 6), 'gold', 2.5),
    ) + stroke('M60,64H78', '#FFE9D8', 5),
  );
