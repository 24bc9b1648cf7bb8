import { Button, ScrollView } from '../../../src/engine/index.ts';
import { TExchangePanel } from '../../../src/game/trade/TExchangePanel.ts';
import { button, pageFrame, picture, richText, template } from '../../../src/game/widgets/frames/index.ts';

const TAB = { width: 218, height: 80 };
const HEAD = 108;
const FOOT = 112;

export default template(TExchangePanel, (panel) => {
  const { page } = pageFrame(panel, '兑换', { back: [panel, 'onClickHandler', 'close'] });
  panel.tabs = ['奖券兑换', '龙币兑换', '奖励金兑换'].map((caption, place) => {
    const ground = picture(page, 'zaderuve_common_tabBtnNormal', (place - 1) * 228, 0 - HEAD / 2, TAB);
    const tab = ground.node.addComponent(new Button());
    tab.pressScale = 0.96;
    tab.addClick(panel, 'onTabMenuClickHandler', String(place + 1));
    return { ground, label: richText(ground.node, `<b>${caption}</b>`, 0, 2, { style: 'light', size: 30 }) };
  });

  const height = page.height - HEAD - FOOT;
  panel.scrollView = ScrollView.build(690, height);
  panel.scrollView.node.y = 0 - HEAD - height / 2;
  page.addChild(panel.scrollView.node);

  const y = FOOT / 2 - page.height;
  const width = 260;
  button(page, 'sky', 'small', '收货信息', -160, y, { width, click: [panel, 'onClickHandler', 'address'] });
  button(page, 'sky', 'small', '兑换记录', 160, y, { width, click: [panel, 'onClickHandler', 'record'] });
});
