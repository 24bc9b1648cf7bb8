import { DuDoreingMaskLogic } from '../../../src/game/widgets/DuDoreingMaskLogic.ts';
import { layerFrame, picture, shade, template, text } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingMaskLogic, (mask) => {
  layerFrame(mask, { blocks: true });
  mask.sprShadow = shade(mask.node);
  mask.sprWaitWheel = picture(mask.node, 'wheel').node;
  const tips = picture(mask.node, 'toast', 0, -120, { width: 400, height: 72 }).node;
  text(tips, '加载中,请稍等...', 0, 0, { style: 'light', size: 26 });
  mask.sprTips = tips;
});
