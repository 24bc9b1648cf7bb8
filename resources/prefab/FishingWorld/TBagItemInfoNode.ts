import { TBagItemInfoPanel } from '../../../src/game/trade/TBagItemInfoPanel.ts';
import {
  button,
  picture,
  prize,
  richText,
  template,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const CARD = { width: 176, height: 184 };

export default template(TBagItemInfoPanel, (panel) => {
  const frame = windowFrame(panel, '详情', 640, { close: [panel, 'onClickHandler'] });
  const { page, foot } = frame;
  panel.frame = frame;
  const card = picture(page, 'card-chosen', 0, -48 - CARD.height / 2, CARD).node;
  const { icon, count } = prize(card, { rays: true });
  panel.iconSprite = icon;
  panel.countLabel = count;
  panel.nameLabel = richText(page, '', 0, -268, { style: 'body', size: 36 });
  panel.describeLabel = richText(page, '', 0, -304, {
    style: 'minor',
    size: 26,
    lineHeight: 42,
    anchor: [0.5, 1],
    maxWidth: 610,
    wrap: true,
  });
  panel.giveButton = button(foot, 'sky', 'medium', '赠送', 0, 76, {
    width: 260,
    click: [panel, 'onClickHandler', 'give'],
  });
  panel.lootingButton = button(foot, 'gold', 'medium', '开启夺宝', 0, 76, {
    width: 270,
    click: [panel, 'onClickLootingHandler'],
  }).node;
});
