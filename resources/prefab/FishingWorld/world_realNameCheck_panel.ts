import { type SceneNode, TextBox, type TextBoxOptions } from '../../../src/engine/index.ts';
import { KyUIWorldRealNameLogic } from '../../../src/game/hall/KyUIWorldRealNameLogic.ts';
import { button, picture, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';

const FIELD = { width: 602, height: 88 };

function addField(page: SceneNode, caption: string, y: number, options: TextBoxOptions) {
  text(page, caption, 0 - FIELD.width / 2, y + 66, { align: 'left', style: 'strong', size: 26 });
  // The field accepts more characters than an ID number has. Otherwise, it would cut off the end of a number that is
  // too long, and the rest could look valid.
  return picture(page, 'field', 0, y, FIELD).node.addComponent(new TextBox({ maxLength: 64, ...options }));
}

export default template(
  KyUIWorldRealNameLogic,
  (panel) => {
    const frame = windowFrame(panel, '实名认证', 720);
    const { page, foot } = frame;
    panel.closeBtn = frame.addClose([panel, 'OnClickClose']);

    text(page, '响应国家政策，推进实名注册。', 0, -48, { style: 'body', bold: true });
    text(page, '按照文化部《网络游戏管理暂行办法》的相关要求， 请您填写您的实名信息', 0, -110, {
      style: 'minor',
      maxWidth: FIELD.width,
      wrap: true,
      align: 'center',
    });
    panel.nameEditBox = addField(page, '真实姓名：', -236, { placeholder: '输入姓名' });
    panel.IDEditbox = addField(page, '身份证号：', -374, { placeholder: '输入身份证号码' });
    text(page, '我不会将此信息用于其他任何场景', 0, -446, 'minor');

    button(foot, 'gold', 'medium', '提交信息', 0, 76, {
      width: 300,
      click: [panel, 'CheckPersonNameLegal'],
    });
  },
  { immediate: true },
);
