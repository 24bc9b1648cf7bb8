import { Blocker, Button, Drawing, ScrollView } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { DuDoreingDebugLogic } from '../../../src/game/widgets/DuDoreingDebugLogic.ts';
import { button, group, picture, template, text } from '../../../src/game/widgets/frames/index.ts';
import line from './fishing_commonDebug_item.ts';

const WIDTH = 1440;
/** Height of the log, a multiple of a line's height. */
const LIST_HEIGHT = 1560;
const DETAIL_HEIGHT = 720;
const FOOT_HEIGHT = 176;

/** The log viewer. All its sizes are doubled, because its parent is scaled to 0.5. */
export default template(DuDoreingDebugLogic, (viewer) => {
  viewer.prefabItem = line;

  // The handle that opens the log. It lies below the handle of the server chooser.
  const handle = group(viewer.node, 688, -536, 88, 92);
  handle.scale = 2;
  picture(handle, 'card', 0, 0, { width: 60, height: 92 });
  text(handle, '日\n志', 0, 0, { style: 'strong', size: 26 });
  handle.addComponent(new Button()).addClick(viewer, 'OnClickLog');

  const { width, height } = KyAppDefine.fixResolutionSize;
  viewer.bgView = group(viewer.node, 0, 0, 2 * width, 2 * height);
  viewer.bgView.addComponent(new Drawing()).rectangle(viewer.bgView.box, 0x0a143e);
  viewer.bgView.addComponent(new Blocker());

  viewer.scrollView = ScrollView.build(WIDTH, LIST_HEIGHT);
  viewer.node.addChild(viewer.scrollView.node);
  viewer.scrollView.node.y = (DETAIL_HEIGHT + FOOT_HEIGHT) / 2;

  viewer.detailNode = group(viewer.node, 0, 0 - LIST_HEIGHT / 2);
  const detail = ScrollView.build(WIDTH, DETAIL_HEIGHT);
  viewer.detailNode.addChild(detail.node);
  detail.node.y = FOOT_HEIGHT / 2;
  viewer.labelDetail = text(detail.content, '', 16 - WIDTH / 2, -16, {
    align: 'left',
    anchor: [0, 1],
    size: 36,
    color: '#ffe27a',
    maxWidth: WIDTH - 32,
    wrap: true,
  });
  const { node } = viewer.labelDetail;
  node.on('box', () => {
    detail.content.height = Math.max(node.height + 32, DETAIL_HEIGHT);
    detail.scrollToTop();
  });
  const foot = group(viewer.detailNode, 0, 0 - DETAIL_HEIGHT / 2);
  foot.scale = 2;
  button(foot, 'sky', 'small', '收起', -80, 0, { width: 130, click: [viewer, 'OnClickLog'] });
  button(foot, 'sky', 'small', '关闭', 80, 0, { width: 130, click: [viewer, 'OnClickDebug'] });

  for (const part of [viewer.bgView, viewer.scrollView.node, viewer.detailNode]) part.active = false;
});
