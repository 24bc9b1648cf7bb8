import { Blocker, Button } from '../../../../src/engine/index.ts';
import { KyUIRoomBulletSkillUseLogic } from '../../../../src/game/room/KyUIRoomBulletSkillUseLogic.ts';
import {
  button,
  group,
  picture,
  pictureButton,
  prize,
  template,
  text,
  windowFrame,
} from '../../../../src/game/widgets/frames/index.ts';

const AMOUNT = { width: 176, height: 72 };
const captions = ['1', '5', '10', '50', '100', '全部'];

export default template(KyUIRoomBulletSkillUseLogic, (panel) => {
  const frame = windowFrame(panel, '导弹', 640, { width: 660, close: [panel, 'OnClickClose'] });
  const { page, foot } = frame;
  // taps outside the window close it, but taps on it don't
  frame.node.addComponent(new Blocker());
  frame.shade.addComponent(new Button()).addClick(panel, 'close');

  const slot = picture(page, 'card', -210, -112, { width: 142, height: 142 }).node;
  const { icon, count } = prize(slot);
  panel.itemSpr = icon;
  panel.itemNumLabel = count;
  panel.itemDiscriptionLabel = text(page, '', -116, -112, {
    style: 'strong',
    align: 'left',
    maxWidth: 390,
    wrap: true,
  });

  panel.useNode = group(page, 0, -330);
  text(panel.useNode, '请选择您想发射的数量：', 0, 118, { style: 'body', size: 26 });
  panel.choosePos = [48, -40].flatMap((y) => [-192, 0, 192].map((x) => [x, y] as const));
  panel.useBtnArr = captions.map((caption, i) => {
    const amount = pictureButton(panel.useNode, 'card', 0, 0, {
      size: [AMOUNT.width, AMOUNT.height],
      click: [panel, 'OnUseItemWithNum', String(i + 1)],
    }).node;
    text(amount, caption, 0, 1, { style: 'strong', size: 30 });
    return amount;
  });
  // marks the chosen amount
  panel.chooseMark = picture(panel.useNode, 'choice', 0, 0, AMOUNT).node;
  button(group(panel.useNode, 0, 330 - page.height), 'gold', 'medium', '发射', 0, 72, {
    width: 280,
    click: [panel, 'OnClickUse'],
  });

  panel.resourceNode = group(foot, 0, 190);
  text(panel.resourceNode, '获取方式', 0, 40, { style: 'strong', size: 32 });
  text(panel.resourceNode, '可在【大厅】-【兑换】中获得', 0, -14, 'body');
});
