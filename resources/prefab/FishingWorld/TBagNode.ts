import { ScrollView } from '../../../src/engine/index.ts';
import { TBagPanel } from '../../../src/game/trade/TBagPanel.ts';
import { pageFrame, template } from '../../../src/game/widgets/frames/index.ts';

/** Distance of the list from the top and the bottom of its background. */
const MARGIN = { top: 12, foot: 8 };

export default template(TBagPanel, (panel) => {
  const { page } = pageFrame(panel, '仓库', { back: [panel, 'onClickHandler', 'close'] });
  const height = page.height - MARGIN.top - MARGIN.foot;
  panel.scrollView = ScrollView.build(690, height);
  panel.scrollView.node.y = 0 - MARGIN.top - height / 2;
  page.addChild(panel.scrollView.node);
});
