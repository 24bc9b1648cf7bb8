import { KyUIRoomEffectOverUIStageView } from '../../../../src/game/room/KyUIRoomEffectOverUIStageView.ts';
import { edge, layerFrame, picture, template } from '../../../../src/game/widgets/frames/index.ts';

const DEPTH = 90;
/** Length of the strips of light. Longer than every edge of the screen. */
const LENGTH = 2000;

export default template(
  KyUIRoomEffectOverUIStageView,
  (panel) => {
    panel.shiningLightNode = edge(layerFrame(panel, { isFluid: true }), 0, 0);
    // one strip along each edge, with its bright side pointing outwards
    for (const [right, up, angle] of [
      [0, 1, 0],
      [1, 0, 90],
      [0, -1, 180],
      [-1, 0, 270],
    ] as const) {
      const strip = picture(edge(panel.shiningLightNode, right, up), 'frame-light', 0, 0, {
        width: LENGTH,
        height: DEPTH,
        anchor: [0.5, 1],
      });
      strip.node.angle = angle;
    }
  },
  { immediate: true },
);
