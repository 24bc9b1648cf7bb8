import { DuDoreingWorldBgPanelLogic } from '../../../src/game/hall/DuDoreingWorldBgPanelLogic.ts';
import { addDriftingClouds } from '../../../src/game/hall/skyMotion.ts';
import { layerFrame, picture, template } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingWorldBgPanelLogic, (panel) => {
  layerFrame(panel, { isFluid: true });
  picture(panel.node, 'hall_bg', 0, 0, { kind: 'wide', blend: 'none' });
  addDriftingClouds(panel.node);
});
