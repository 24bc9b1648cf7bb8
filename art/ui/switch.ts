/** The large switch of the settings: a knob that lies left or right, with the state written on it. */

import { lettering } from '../kit/lettering.ts';
import { type Picture, part, plain } from '../kit/picture.ts';
import { button } from './buttons.ts';
import { textStyles } from './text.ts';

const KNOB = [104, 64] as const;
const LABEL = { width: 60, height: 44 };

const state = (text: string, style: 'buttonMint' | 'buttonOff'): Picture =>
  plain(LABEL, () =>
    lettering(text, { ...textStyles[style], size: 34 }, [LABEL.width / 2, LABEL.height / 2 - 1]),
  );

export const switchFrames: Record<string, Picture> = {
  zaderuve_common_addBtnBg: part(...KNOB, button('mint')),
  zaderuve_common_btn_grayBg: part(...KNOB, button('grey')),
  zaderuve_common_zaderuve_setting_label_open: state('开', 'buttonMint'),
  zaderuve_common_zaderuve_setting_label_close: state('关', 'buttonOff'),
};
