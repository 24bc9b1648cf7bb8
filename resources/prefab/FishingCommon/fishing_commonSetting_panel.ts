import { Button, host, type SceneNode } from '../../../src/engine/index.ts';
import { DuDoreingCommonSettingPanelLogic } from '../../../src/game/widgets/DuDoreingCommonSettingPanelLogic.ts';
import {
  button,
  divider,
  group,
  picture,
  richText,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const ROW = 602;
const TROUGH = { width: 218, height: 78 };

function addSwitch(row: SceneNode) {
  const node = group(row, 184, 0, TROUGH.width, TROUGH.height);
  // centered between the two positions of the knob
  picture(node, 'well', -5, 0, TROUGH);
  const knob = picture(node, 'zaderuve_common_addBtnBg');
  const label = picture(knob.node, 'zaderuve_common_zaderuve_setting_label_open', 0, 4);
  const button = node.addComponent(new Button());
  button.isToggle = true;
  return { button, knob, label };
}

export default template(DuDoreingCommonSettingPanelLogic, (panel) => {
  const isApp = host.kind === 'app';
  const { page } = windowFrame(panel, '游戏设置', isApp ? 530 : 480, { close: [panel, 'OnClickClose'] });
  const height = isApp ? 92 : 140;
  const addRow = (place: number, icon: string, caption: string) => {
    const row = group(page, 0, 0 - 16 - (place + 0.5) * height, ROW, height);
    picture(row, icon, -252, 0, { width: 64, height: 64 });
    text(row, caption, -200, 0, { align: 'left', size: 32 });
    divider(row, 0 - height / 2, ROW);
    return row;
  };

  const music = addSwitch(addRow(0, 'icon-music', '音乐'));
  const effects = addSwitch(addRow(1, 'icon-sound', '音效'));
  music.button.addClick(panel, 'OnClickMusicBtn');
  effects.button.addClick(panel, 'OnClickSoundBtn');
  panel.musicChooseBgSpr = music.knob;
  panel.musicChooseLabelSpr = music.label;
  panel.soundChooseBgSpr = effects.knob;
  panel.soundChooseLabelSpr = effects.label;

  panel.realNameNode = addRow(2, 'icon-lock', '实名认证');
  const realName = button(panel.realNameNode, 'sky', 'small', '实名认证', 190, 0, {
    click: [panel, 'ClickShowRealName'],
  });
  panel.realNameBtn = realName.node;
  panel.realNameStatus = text(panel.realNameNode, '已实名', 190, 0, 'done').node;
  panel.changeUserBtn = button(page, 'sky', 'small', '切换账号', 0, -350, {
    click: [panel, 'OnClickChangeUser'],
  }).node;
  panel.labelVersion = richText(page, '', 0, isApp ? -431 : -364, 'minor');
});
