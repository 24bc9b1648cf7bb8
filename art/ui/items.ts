/** Everything that a player can own, by its number, as it lies on cards and flies to its counter. */

import { type Picture, plain, resized } from '../kit/picture.ts';
import { ICON_SIZE, icons } from './icons.ts';

const drawings = {
  2: icons.gem,
  3: icons.phone,
  4: icons.ticket,
  5: icons.coin,
  900: icons.rage,
  901: icons.rage,
  '901_5': icons.rage,
  '901_6': icons.rage,
  902: icons.storm,
  /** Mission points. */
  199999: icons.task,
};

const SIZE = 120;

export const items: Record<string, Picture> = Object.fromEntries(
  Object.entries(drawings).map(([name, draw]) => [
    `zaderuve_item_icon_${name}`,
    resized(plain({ width: ICON_SIZE, height: ICON_SIZE }, draw), SIZE / ICON_SIZE),
  ]),
);
