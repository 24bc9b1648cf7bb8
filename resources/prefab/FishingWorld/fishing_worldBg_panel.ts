import { addPicture } from '../../../src/app/launchPicture.ts';
import type { SceneNode } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { DuDoreingWorldBgPanelLogic } from '../../../src/game/hall/DuDoreingWorldBgPanelLogic.ts';
import { hover } from '../../../src/game/hall/inTheAir.ts';
import { group, layerFrame, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

function purse(strip: SceneNode, icon: string, x: number) {
  const well = picture(strip, 'well', x, 0, { width: 206, height: 44 }).node;
  picture(well, icon, -94, 0, { width: 56, height: 56 });
  return text(well, '', 92, 0, { style: 'number', align: 'right' });
}

export default template(DuDoreingWorldBgPanelLogic, (panel) => {
  const { height } = layerFrame(panel);
  picture(panel.node, 'hall_bg');

  // until the hall has its own screens
  hover(addPicture(panel.node, 'launch/plane', 86));
  const strip = group(panel.node, 0, height / 2 - KyAppDefine.bangsTopValue - 46);
  panel.labelGold = purse(strip, 'icon-coin', -236);
  panel.labelDiamond = purse(strip, 'icon-gem', 10);
  panel.labelTicket = purse(strip, 'icon-ticket', 256);
  const plate = picture(strip, 'plate', -170, -98, { width: 330, height: 84 }).node;
  picture(plate, 'portrait', -140, 0, { width: 92, height: 92 });
  panel.labelName = text(plate, '', -78, 2, { style: 'light', size: 28, align: 'left', maxWidth: 220 });
});
