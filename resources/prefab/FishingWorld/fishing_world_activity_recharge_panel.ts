import { ScrollView } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { DuDoreingWorldActivityRechargeLogic } from '../../../src/game/trade/DuDoreingWorldActivityRechargeLogic.ts';
import {
  button,
  group,
  iconButton,
  picture,
  richText,
  shade,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const LIST = { width: 622, top: 132, foot: 20 };
/** Total free space above and below the window. */
const SPACE_OUTSIDE = 240;

function addHelp(panel: DuDoreingWorldActivityRechargeLogic) {
  const help = group(panel.node);
  panel.nodeHelp = help;
  shade(help);
  const box = picture(help, 'window', 0, 0, { width: 620, height: 560 }).node;
  panel.nodeHelpBg = box;
  picture(box, 'page', 0, 0, { width: 576, height: 476 });
  picture(box, 'title', 0, 280, { width: 300, height: 84 });
  text(box, '活动说明', 0, 284, 'title');
  panel.labelHelp = text(box, '', 0, 50, {
    style: 'body',
    size: 27,
    maxWidth: 520,
    wrap: true,
    align: 'left',
    anchor: [0.5, 0.5],
  });
  iconButton(box, 'coral', 'icon-close', 288, 266, { width: 72, click: [panel, 'CloseHelp'] });
  button(box, 'gold', 'small', '确定', 0, -178, { width: 220, click: [panel, 'CloseHelp'] });
}

export default template(DuDoreingWorldActivityRechargeLogic, (panel) => {
  const height = Math.min(KyAppDefine.fixResolutionSize.height - SPACE_OUTSIDE, 1120);
  const { page, pageHeight } = windowFrame(panel, '每日累充', height, {
    close: [panel, 'onClickHandler'],
    wings: true,
    dark: true,
  });
  text(page, '活动时间:', -300, -42, { style: 'lightMinor', size: 25, align: 'left' });
  panel.activityTimeValueLabel = text(page, '', -180, -42, { style: 'light', size: 25, align: 'left' });
  panel.labelTodayRecharge = richText(page, '', -300, -92, {
    style: 'light',
    size: 32,
    bold: true,
    align: 'left',
  });
  panel.btnOpenHelp = iconButton(page, 'sky', 'icon-help', 268, -66, {
    width: 72,
    click: [panel, 'OpenHelp'],
  }).node;

  const listHeight = pageHeight - LIST.top - LIST.foot;
  panel.scrollView = ScrollView.build(LIST.width, listHeight);
  panel.scrollView.node.y = 0 - LIST.top - listHeight / 2;
  page.addChild(panel.scrollView.node);
  panel.nodeActOver = text(page, '本次活动已结束', 0, 0 - pageHeight / 2, { style: 'light', size: 34 }).node;
  addHelp(panel);
});
