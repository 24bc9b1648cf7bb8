import type { SceneNode } from '../../../src/engine/index.ts';
import { TShopDiamonNotEnoughAlertLogic } from '../../../src/game/trade/TShopDiamonNotEnoughAlertLogic.ts';
import {
  button,
  coverAtFirst,
  picture,
  prize,
  prizeHeading,
  richText,
  shrinking,
  template,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const CARD = { width: 186, height: 196 };

function addCard(page: SceneNode, place: number, caption: string, icon: string, look: string) {
  const card = picture(page, look, place * (CARD.width + 14), -130, CARD).node;
  prizeHeading(card, caption);
  return prize(card, { icon, headed: true }).count;
}

export default template(TShopDiamonNotEnoughAlertLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '补充钻石', 596, {
    close: [panel, 'onClickHandler'],
    dark: true,
  });
  panel.diamon1Label = addCard(page, -1, '钻石', 'icon-gems', 'card');
  panel.diamon2Label = addCard(page, 0, '已拥有', 'icon-gem', 'card');
  panel.coin1Label = addCard(page, 1, '金币', 'icon-coins', 'card-chosen');
  panel.tipLabel1 = shrinking(richText(page, '', 0, -270, { style: 'light', size: 32 }), 600);
  panel.tipLabel2 = shrinking(richText(page, '', 0, -322, { style: 'light', size: 25 }), 606);
  button(foot, 'sky', 'medium', '更多额度', -150, 76, {
    width: 270,
    click: [panel, 'onClickHandler', 'more'],
  });
  panel.buyButton = button(foot, 'gold', 'medium', '', 150, 76, {
    width: 270,
    click: [panel, 'onClickHandler', 'buy'],
  });
  coverAtFirst(foot);
});
