import { Button, ProgressBar } from '../../../../src/engine/index.ts';
import { KyUIRoomUnLockInfoLogic } from '../../../../src/game/room/KyUIRoomUnLockInfoLogic.ts';
import {
  group,
  picture,
  pictureButton,
  row,
  template,
  text,
} from '../../../../src/game/widgets/frames/index.ts';

const INFO = { width: 330, height: 136 };
const BAR = { width: 286, height: 26 };
/** Horizontal position of the round button. The information about the next bet opens to its left. */
const CANNON_X = 312;

export default template(KyUIRoomUnLockInfoLogic, (panel) => {
  const { node } = panel;
  panel.moveNode = picture(node, 'plate', 600, 0, INFO).node;
  panel.moveNode.active = false;
  panel.moveNode.addComponent(new Button()).addClick(panel, 'OnClickHandle', 'bg');
  panel.titleSpr = picture(panel.moveNode, 'cannon_unlock_txt', 0, 62);
  const words = row(panel.moveNode, 0, 22, 2);
  text(words, '累计消耗子弹 ', 0, 0, { style: 'light', size: 24 });
  panel.progressLabel = text(words, 0, 0, 0, { style: 'lightMoney', size: 28 });
  text(words, '%', 0, 0, { style: 'lightMoney', size: 28 });
  const track = picture(panel.moveNode, 'track', 0, -10, BAR).node;
  panel.shotProgress = track.addComponent(new ProgressBar());
  panel.shotProgress.fill = picture(track, 'fill-gold', 0 - BAR.width / 2, 0, {
    ...BAR,
    anchor: [0, 0.5],
  }).node;
  panel.detailsHint = text(panel.moveNode, '点击查看详情', 0, -42, { style: 'lightMinor', size: 22 }).node;

  const edge = group(node, CANNON_X, 0);
  panel.lightSpr = picture(edge, 'burst', 0, 6, { width: 170, height: 170 }).node;
  panel.lightSpr.active = false;
  const opener = pictureButton(edge, 'skill-missile', 0, 6, { click: [panel, 'OnClickHandle', 'gun'] });
  opener.isToggle = true;
  const cannon = opener.node;
  picture(cannon, 'unlock-cannon', 0, 6, { width: 84, height: 84 });
  const bet = row(cannon, 0, -74, 1);
  panel.nexGunValueLabel = text(bet, '', 0, 0, { style: 'caption', size: 26 });
  text(bet, '倍', 0, 0, { style: 'caption', size: 24 });
});
