import { Button, Drawing, type SceneNode } from '../../../src/engine/index.ts';
import { CLOSED } from '../../../src/game/core/openPanel.ts';
import { GiftRow } from '../../../src/game/trade/GiftRow.ts';
import { TPreferentialGiftLogic } from '../../../src/game/trade/TPreferentialGiftLogic.ts';
import {
  coverAtFirst,
  group,
  picture,
  richText,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

/** Vertical position of the window, relative to the center of the screen. */
const WINDOW_Y = 122;
const FIRST_ROW_Y = 400;
const ROW_DISTANCE = 190;
const ROW = { width: 614, height: 174 };

/** Adds the usual price, crossed out. */
function addOldPrice(row: SceneNode) {
  const old = group(row, 204, 46, 130, 36, 'totalPriceLayout');
  picture(old, 'icon-gem', -44, 0, { width: 34, height: 34 });
  const label = text(old, '', 12, 0, { style: 'lightMinor', size: 28 });
  const line = group(old, 12, 0, 84, 4);
  line.addComponent(new Drawing()).rectangle(line.box, 0xff7c64);
  return label;
}

function addBuyButton(row: SceneNode, panel: TPreferentialGiftLogic, place: number) {
  const node = group(row, 204, -26, 190, 88, 'buyButton');
  picture(node, 'button-small-gold', 0, 0, { width: 182, height: 72 });
  picture(node, 'icon-gem', -46, 3, { width: 40, height: 40 });
  const priceLabel = text(node, '', -20, 3, { style: 'caption', size: 32, align: 'left' });
  const buyButton = node.addComponent(new Button());
  buyButton.pressScale = 0.95;
  buyButton.addClick(panel, 'onClickHandler', String(place));
  return { buyButton, priceLabel };
}

export default template(TPreferentialGiftLogic, (panel) => {
  const frame = windowFrame(panel, '特惠礼包', 878, {
    close: [panel, 'onClickHandler'],
    wings: true,
    dark: true,
  });
  frame.node.y = WINDOW_Y;
  panel.emptyNode = text(frame.node, CLOSED, 0, 0, { style: 'light', size: 30 }).node;
  const rows = group(frame.foot, 0, FIRST_ROW_Y - WINDOW_Y - frame.foot.y);
  panel.makeRow = (place) => {
    const { node } = picture(rows, 'coinBg', 0, 0 - place * ROW_DISTANCE, ROW);
    const row = node.addComponent(GiftRow);
    picture(node, 'light', -206, 0, { width: 160, height: 160 }).node.opacity = 90;
    row.iconSprite = picture(node, 'shop_coin_3', -206, -2, { width: 190, height: 148 });
    row.flagLabel = picture(node, 'zaderuve_preferential_mark_1', -262, 66);
    row.CoinLabel = text(node, '', -96, 42, { style: 'winnings', size: 40, align: 'left' });
    row.rateLabel = richText(node, '', -94, -8, { style: 'light', size: 25, align: 'left' });
    row.buyCountLabel = richText(node, '', -94, -48, { style: 'light', size: 23, align: 'left' });
    row.diamonsCountLabel = addOldPrice(node);
    Object.assign(row, addBuyButton(node, panel, place));
    return row;
  };
  // ignores taps on the gifts' buttons until players have noticed the window
  coverAtFirst(frame.foot, { opensByItself: true });
});
