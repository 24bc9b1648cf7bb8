/** Icons of everything that players can own, by item number. */

import { times } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { type Picture, plain, resized } from '../kit/picture.ts';
import type { Markup } from '../kit/svg.ts';
import { giftCard, phoneCard } from './cards.ts';
import { edgedLine } from './iconParts.ts';
import { ICON_SIZE, icons } from './icons.ts';

/** Adds arrows to the icon of a skill. More arrows mean a stronger skill. */
const stepped = (draw: () => Markup, steps: number) => () =>
  draw() +
  times(steps, (i) => {
    const y = 86 - 15 * i;
    return edgedLine(`M60,${y}L74,${y - 12}L88,${y}`, 7, '#FFE27A', INK, 3.5);
  })
    .reverse()
    .join('');

const drawings = {
  2: icons.gem,
  3: icons.phone,
  4: icons.ticket,
  5: icons.coin,
  12: icons.missile,
  43: icons.dragon,
  44: icons.starmap,
  300: phoneCard,
  351: giftCard,
  900: icons.rage,
  901: icons.rage,
  '901_5': stepped(icons.rage, 1),
  '901_6': stepped(icons.rage, 2),
  902: icons.storm,
  903: icons.horn,
  /** Mission points. */
  199999: icons.points,
};

const SIZE = 120;

export const items: Record<string, Picture> = Object.fromEntries(
  Object.entries(drawings).map(([name, draw]) => [
    `zaderuve_item_icon_${name}`,
    resized(plain({ width: ICON_SIZE, height: ICON_SIZE }, draw), SIZE / ICON_SIZE),
  ]),
);
