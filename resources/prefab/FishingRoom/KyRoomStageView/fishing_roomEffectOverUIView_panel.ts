import { KyUIRoomEffectOverUIStageView } from '../../../../src/game/room/KyUIRoomEffectOverUIStageView.ts';
import { group, layerFrame, picture, template } from '../../../../src/game/widgets/frames/index.ts';

const DEPTH = 90;

export default template(
  KyUIRoomEffectOverUIStageView,
  (panel) => {
    const { width, height } = layerFrame(panel);
    panel.shiningLightNode = group(panel.node);
    // one strip along each edge, with its bright side outwards
    for (const [x, y, length, angle] of [
      [0, height / 2, width, 0],
      [width / 2, 0, height, 90],
      [0, -height / 2, width, 180],
      [-width / 2, 0, height, 270],
    ]) {
      const strip = picture(panel.shiningLightNode, 'frame-light', x, y, {
        width: length,
        height: DEPTH,
        anchor: [0.5, 1],
      });
      strip.node.angle = angle;
    }
  },
  { immediate: true },
);
