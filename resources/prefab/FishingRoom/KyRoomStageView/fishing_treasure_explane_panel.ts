import { Button } from '../../../../src/engine/index.ts';
import { KyUIRoomXJDBExplaneLogic } from '../../../../src/game/room/KyUIRoomXJDBExplaneLogic.ts';
import {
  button,
  group,
  picture,
  template,
  text,
  windowFrame,
} from '../../../../src/game/widgets/frames/index.ts';

export default template(
  KyUIRoomXJDBExplaneLogic,
  (panel) => {
    const { page, foot } = windowFrame(panel, '夺宝规则说明', 720);
    picture(page, 'icon-starmap', 0, -84, { width: 96, height: 96 });
    panel.labelContent = text(page, '', 0, -272, {
      style: 'body',
      size: 28,
      maxWidth: 580,
      wrap: true,
      align: 'left',
      anchor: [0.5, 0.5],
    });
    const choice = group(foot, 0, 158, 330, 88, 'choice');
    choice.addComponent(new Button()).addClick(panel, 'OnClickChooseMark');
    picture(choice, 'field', -118, 0, { width: 52, height: 52 });
    panel.chooseMark = picture(choice, 'icon-check', -116, 2, { width: 54, height: 54 }).node;
    text(choice, '下次不再提醒', -76, 0, { style: 'minor', size: 28, align: 'left' });
    button(foot, 'gold', 'medium', '我知道了', 0, 66, { width: 300, click: [panel, 'OnClickClose'] });
  },
  { immediate: true },
);
