import type { SceneNode } from '../../../src/engine/index.ts';
import { TBagGiveConfirmLogic } from '../../../src/game/trade/TBagGiveConfirmLogic.ts';
import {
  boxFrame,
  button,
  divider,
  shrinking,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';

const SIDE = 222;

function addLine(page: SceneNode, caption: string, y: number) {
  text(page, caption, 0 - SIDE, y, { style: 'minor', size: 26, align: 'left' });
  return text(page, '', SIDE, y, { style: 'body', size: 30, bold: true, align: 'right' });
}

export default template(TBagGiveConfirmLogic, (panel) => {
  const frame = boxFrame(panel, '赠送确认', 520);
  frame.addClose([panel, 'onclickHandler']);
  const { page, foot } = frame;
  text(page, '接收人：', 0 - SIDE, -48, { style: 'minor', size: 26, align: 'left' });
  panel.receiverLabel = shrinking(
    text(page, '', 0, -104, { style: 'accent', size: 44, bold: true }),
    2 * SIDE,
  );
  divider(page, -150, 2 * SIDE);
  panel.itemLabel = addLine(page, '道具名称：', -192);
  panel.countLabel = addLine(page, '赠送数量：', -244);
  const width = 210;
  button(foot, 'sky', 'small', '取消', -116, 64, { width, click: [panel, 'onclickHandler', 'cancel'] });
  button(foot, 'gold', 'small', '确定', 116, 64, { width, click: [panel, 'onclickHandler', 'ok'] });
});
