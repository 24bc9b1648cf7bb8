import { ScrollView } from '../../../src/engine/index.ts';
import { ROW } from '../../../src/game/trade/ExchangeRecordRow.ts';
import { TExchanegRecordLogic } from '../../../src/game/trade/TExchanegRecordLogic.ts';
import {
  divider,
  group,
  picture,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const HEIGHT = 900;
const HEAD = 84;
const FOOT = 20;

export default template(TExchanegRecordLogic, (panel) => {
  const { page, pageHeight } = windowFrame(panel, '兑换记录', HEIGHT, { close: [panel, 'onCloseHandler'] });
  for (const [caption, x] of [
    ['时间', -218],
    ['消耗', -22],
    ['兑换', 190],
  ] as const) {
    text(page, caption, x, -50, { style: 'minor', size: 28, bold: true });
  }
  divider(page, -78, ROW.width);
  const height = pageHeight - HEAD - FOOT;
  panel.scrollView = ScrollView.build(ROW.width, height);
  panel.scrollView.node.y = 0 - HEAD - height / 2;
  page.addChild(panel.scrollView.node);

  panel.emptyNode = group(page, 0, 0 - pageHeight / 2);
  picture(panel.emptyNode, 'icon-exchange', 0, 60, { width: 160, height: 160 }).node.opacity = 150;
  text(panel.emptyNode, '您还没有兑换过物品', 0, -70, { style: 'minor', size: 30, bold: true });
  panel.emptyNode.active = false;
});
