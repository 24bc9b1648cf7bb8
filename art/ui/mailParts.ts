/** Envelopes: closed for new mails, open for read ones. */

import { shape } from '../kit/flat.ts';
import { type Picture, plain, resized } from '../kit/picture.ts';
import { roundedBox } from '../kit/shapes.ts';
import { type Markup, stroke } from '../kit/svg.ts';
import { icon } from './iconParts.ts';
import { ICON_SIZE, icons } from './icons.ts';

const openMail = (): Markup =>
  icon(
    shape('M9,42Q9,38 13,35L42,12Q48,8 54,12L83,35Q87,38 87,42V54H9Z', 'steel', 4),
    shape(roundedBox(19, 18, 58, 52, 5), 'cream', 3),
    stroke('M29,30H67M29,41H67', '#B9A27C', 4),
    shape('M9,44L42,64Q48,68 54,64L87,44V78Q87,87 78,87H18Q9,87 9,78Z', 'white', 4),
    stroke('M14,83L38,64M82,83L58,64', '#8FB0DC', 3),
  );

const picture = (draw: () => Markup, size: number) =>
  resized(plain({ width: ICON_SIZE, height: ICON_SIZE }, draw), size / ICON_SIZE);

export const mailMarks: Record<string, Picture> = {
  zaderuve_mail_status_new: picture(icons.mail, 84),
  zaderuve_mail_status_open: picture(openMail, 84),
  'mail-none': picture(openMail, 240),
};
