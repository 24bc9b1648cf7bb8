import { addPicture } from '../../../src/app/launchPicture.ts';
import { DuDoreingWorldBgPanelLogic } from '../../../src/game/hall/DuDoreingWorldBgPanelLogic.ts';
import { hover } from '../../../src/game/hall/inTheAir.ts';
import { layerFrame, picture, template } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingWorldBgPanelLogic, (panel) => {
  layerFrame(panel);
  picture(panel.node, 'hall_bg');
  // until the hall has its main panel
  hover(addPicture(panel.node, 'launch/plane', 86));
});
