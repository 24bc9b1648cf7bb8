import { Button, type SceneNode } from '../../../src/engine/index.ts';
import { MARK_Y, TShopPayChooseLogic } from '../../../src/game/trade/TShopPayChooseLogic.ts';
import { boxFrame, button, group, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

const ROW = { width: 468, height: 78 };

function addRow(body: SceneNode, panel: TShopPayChooseLogic, kind: keyof typeof MARK_Y, name: string) {
  const row = picture(body, 'card', 0, MARK_Y[kind], ROW).node;
  text(row, name, -206, 2, { style: 'body', align: 'left' });
  picture(row, 'field', 190, 0, { width: 50, height: 50 });
  row.addComponent(new Button()).addClick(panel, 'onChooseClickHandler', kind);
}

export default template(TShopPayChooseLogic, (panel) => {
  const frame = boxFrame(panel, '支付', 596);
  frame.addClose([panel, 'onClickHandler']);
  const body = group(frame.node);
  panel.nameLabel = text(body, '', 0, 190, { style: 'minor', size: 28 });
  panel.priceLabel = text(body, '', 0, 106, { style: 'accent', size: 72, weight: 900 });
  addRow(body, panel, 'aliPay', '支付宝');
  addRow(body, panel, 'wxPay', '微信支付');
  panel.chooseSpr = picture(body, 'icon-check', 192, MARK_Y.aliPay, { width: 52, height: 52 }).node;
  panel.payButton = button(frame.foot, 'gold', 'small', '确认支付', 0, 58, {
    width: 420,
    click: [panel, 'onClickHandler', 'pay'],
  });
});
