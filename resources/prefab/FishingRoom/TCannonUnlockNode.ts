import { ScrollView } from '../../../src/engine/index.ts';
import { TCannonUnLockLogic } from '../../../src/game/room/TCannonUnLockLogic.ts';
import { button, template, windowFrame } from '../../../src/game/widgets/frames/index.ts';

const LIST = { width: 618, top: 44, foot: 128 };

export default template(TCannonUnLockLogic, (panel) => {
  const { page, foot, pageHeight } = windowFrame(panel, '解锁炮倍', 960);
  const height = pageHeight - LIST.top - LIST.foot;
  panel.scrollView = ScrollView.build(LIST.width, height);
  panel.scrollView.node.y = 0 - LIST.top - height / 2;
  page.addChild(panel.scrollView.node);
  button(foot, 'sky', 'medium', '取消', 0, 66, { width: 260, click: [panel, 'HandleClick'] });
});
