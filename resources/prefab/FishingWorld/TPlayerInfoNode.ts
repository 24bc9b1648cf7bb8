import type { SceneNode } from '../../../src/engine/index.ts';
import { TPlayerInfoLogic } from '../../../src/game/community/TPlayerInfoLogic.ts';
import {
  button,
  group,
  picture,
  prize,
  richText,
  template,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { PlayerPicture } from '../../../src/game/widgets/PlayerPicture.ts';

const LEFT = -72;
const AMOUNT = { width: 190, height: 120 };
/**
 * Position of the authorization button, relative to the center of the screen. The host places its own button exactly
 * over this one.
 */
const AUTHORIZE_Y = -295;

function addAmount(page: SceneNode, place: number, icon: string) {
  const card = picture(page, 'card', (place - 1) * 202, -302, AMOUNT).node;
  return prize(card, { icon }).count;
}

export default template(TPlayerInfoLogic, (panel) => {
  const { page } = windowFrame(panel, '个人信息', 476, { close: [panel, 'onClickHandler'] });
  const portrait = group(page, -204, -130);
  const face = picture(portrait, 'zaderuve_common_default_avatar', 0, 0, { width: 148, height: 148 });
  panel.picture = portrait.addComponent(new PlayerPicture(face));
  picture(portrait, 'porthole-gold', 0, 0, { width: 184, height: 184 });

  panel.nameRichText = richText(page, '', LEFT, -66, { size: 32, align: 'left', maxWidth: 300 });
  panel.vipSpr = picture(page, null, 266, -70, { width: 86, height: 72 });
  panel.idRichText = richText(page, '', LEFT, -118, { style: 'minor', size: 26, align: 'left' });
  button(page, 'sky', 'small', '复制编号', LEFT + 96, -184, {
    width: 192,
    click: [panel, 'onClickHandler', 'copy'],
  });

  panel.coinLabel = addAmount(page, 0, 'icon-coin');
  panel.diamondsLabel = addAmount(page, 1, 'icon-gem');
  panel.ticketLabel = addAmount(page, 2, 'icon-ticket');

  panel.nodeAuthor = group(panel.node, 0, AUTHORIZE_Y);
  button(panel.nodeAuthor, 'gold', 'medium', '用户授权', 0, 0, {
    width: 262,
    click: [panel, 'onClickUserAuthor'],
  });
});
