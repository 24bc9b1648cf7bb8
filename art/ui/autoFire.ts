/** The button that switches automatic fire on and off: both states, each normal and pressed. */

import { lettering } from '../kit/lettering.ts';
import { INK, PANELS } from '../kit/palette.ts';
import { type Picture, part, type Size } from '../kit/picture.ts';
import { circle } from '../kit/shapes.ts';
import { fill, group, type Markup, moved } from '../kit/svg.ts';
import { skillDisc } from './buttons.ts';
import { icons } from './icons.ts';
import { count } from './panels.ts';
import { textStyles } from './text.ts';

const SIZE = 116;
const BADGE: Size = { width: 48, height: 36 };

const disc = (isOn: boolean, isPressed = false): Picture =>
  part(SIZE, SIZE, (box) => {
    const [color, word] = isOn ? [PANELS.countOn, '开'] : [{ ...PANELS.count, ...OFF }, '关'];
    const icon = group({ transform: 'translate(22 20) scale(0.75)', opacity: isOn ? 1 : 0.7 }, icons.auto());
    const badge =
      count(color)(BADGE) + lettering(word, { ...textStyles.light, size: 23, weight: 800 }, [24, 17]);
    const face: Markup = skillDisc(isOn ? 'mint' : 'steel')(box) + icon;
    const dimmed = isPressed ? fill(circle(SIZE / 2, SIZE / 2, SIZE / 2 - 4), INK, 0.28) : '';
    return moved(0, isPressed ? 4 : 0, face + dimmed + moved(70, -4, badge));
  });
const OFF = { lip: '#4b587c', lit: '#77859f', face: ['#77859f'] };

export const autoFire: Record<string, Picture> = {
  zaderuve_room_ui_changeBet_auto_normal: disc(false),
  zaderuve_room_ui_changeBet_auto_select: disc(false, true),
  zaderuve_room_ui_changeBet_closeAuto_normal: disc(true),
  zaderuve_room_ui_changeBet_closeAuto_select: disc(true, true),
};
