import { TExchangeItemDetailsPanel } from '../../../src/game/trade/TExchangeItemDetailsPanel.ts';
import {
  button,
  picture,
  richText,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { stepper } from '../../../src/game/widgets/stepper.ts';

const CARD = { width: 220, height: 220 };
const CAPTION = { style: 'strong', size: 28, align: 'left' } as const;

export default template(TExchangeItemDetailsPanel, (panel) => {
  const { page, foot } = windowFrame(panel, '兑换道具详情', 846, { close: [panel, 'onClickHandler'] });
  const card = picture(page, 'card-chosen', 0, -48 - CARD.height / 2, CARD).node;
  picture(card, 'burst', 0, 0, { width: 204, height: 204 });
  panel.iconSprite = picture(card, null, 0, 4, { width: 160, height: 160 });
  panel.nameLabel = richText(page, '', 0, -306, { style: 'body', size: 36 });
  panel.describeLabel = richText(page, '', 0, -334, {
    style: 'minor',
    size: 24,
    lineHeight: 38,
    anchor: [0.5, 1],
    maxWidth: 590,
    wrap: true,
  });
  panel.leftCountLabel = richText(page, '', 0, -438, { style: 'accent', size: 26 });

  text(page, '数量', -270, -510, CAPTION);
  panel.stepper = stepper(
    page,
    60,
    -510,
    [panel, 'onPreAndLastHandler', 'pre'],
    [panel, 'onPreAndLastHandler', 'add'],
  );
  text(page, '花费', -270, -592, CAPTION);
  panel.priceSlots = [-70, 130].map((x) => ({
    icon: picture(page, null, x, -592, { width: 48, height: 48 }),
    label: text(page, '', x + 34, -592, { style: 'accent', size: 32, align: 'left' }),
  }));
  panel.exchangeButton = button(foot, 'gold', 'medium', '兑换', 0, 74, {
    width: 300,
    click: [panel, 'onClickHandler', 'exchange'],
  });
});
