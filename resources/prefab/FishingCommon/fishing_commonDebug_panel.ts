import { Drawing, ScrollView } from '../../../src/engine/index.ts';
import { DuDoreingDebugLogic } from '../../../src/game/widgets/DuDoreingDebugLogic.ts';
import { button, group, template, text } from '../../../src/game/widgets/frames/index.ts';
import line from './fishing_commonDebug_item.ts';

const WIDTH = 1440;
const LIST = 1600;
const DETAIL = 480;

/** Twice as large as it is to be seen: whoever hangs it somewhere does so at half size. */
export default template(DuDoreingDebugLogic, (viewer) => {
  viewer.prefabItem = line;
  viewer.bgView = group(viewer.node, 0, 0, WIDTH, LIST + DETAIL);
  viewer.bgView.addComponent(new Drawing()).rectangle(viewer.bgView.box, 0x0a143e);
  viewer.bgView.opacity = 220;

  viewer.scrollView = ScrollView.build(WIDTH, LIST);
  viewer.node.addChild(viewer.scrollView.node);
  viewer.scrollView.node.y = DETAIL / 2;

  viewer.detailNode = group(viewer.node, 0, 0 - LIST / 2 + DETAIL / 2 - 16);
  viewer.labelDetail = text(viewer.detailNode, '', 0 - WIDTH / 2 + 16, 0, {
    align: 'left',
    anchor: [0, 1],
    size: 36,
    color: '#ffffff',
    maxWidth: WIDTH - 32,
    wrap: true,
  });
  for (const part of [viewer.bgView, viewer.scrollView.node, viewer.detailNode]) part.active = false;

  const keys = group(viewer.node, 0, (LIST + DETAIL) / 2 + 80);
  keys.scale = 2;
  button(keys, 'sky', 'small', '日志', -80, 0, { width: 130, click: [viewer, 'OnClickLog'] });
  button(keys, 'coral', 'small', '关闭', 80, 0, { width: 130, click: [viewer, 'OnClickDebug'] });
});
