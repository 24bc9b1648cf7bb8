import { forever, rotateBy } from '../../../src/engine/index.ts';
import { DuDoreingCommonReconnectLogic } from '../../../src/game/widgets/DuDoreingCommonReconnectLogic.ts';
import { group, layerFrame, picture, shade, template, text } from '../../../src/game/widgets/frames/index.ts';

export default template(
  DuDoreingCommonReconnectLogic,
  (panel) => {
    layerFrame(panel, { blocks: true });
    panel.sprReconnectBg = group(panel.node);
    shade(panel.sprReconnectBg);
    const box = picture(panel.sprReconnectBg, 'glass', 0, 0, { width: 320, height: 228 }).node;
    picture(box, 'wheel', 0, 30).node.runAction(forever(rotateBy(0.8, 360)));
    text(box, '重连中...', 0, -72, { style: 'light', size: 30 });
  },
  { immediate: true },
);
