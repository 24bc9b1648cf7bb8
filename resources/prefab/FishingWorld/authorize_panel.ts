import { credits } from '../../../src/app/credits.ts';
import { Button, FINGER_WIDTH, ProgressBar, type SceneNode } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { DuDoreingAuthorizedLogic } from '../../../src/game/hall/DuDoreingAuthorizedLogic.ts';
import { THotUpData } from '../../../src/game/hall/THotUpData.ts';
import {
  button,
  glowing,
  group,
  iconButton,
  layerFrame,
  picture,
  richText,
  startButton,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';

const LETTER = 24;
const BAR = { width: 480, height: 40 };
const EDGE = 6;

/** Adds the player's consent: a check box and a text with two links. */
function addConsent(foot: SceneNode, panel: DuDoreingAuthorizedLogic) {
  const line = group(foot, 24, -112);
  const pieces = ['已详细阅读并同意', '《用户服务协议》', '和', '《游戏隐私政策》'];
  const [, service, , privacy] = pieces;
  const highlighted = [service, privacy];
  const start = 0 - (pieces.join('').length * LETTER) / 2;
  const markup = pieces.map((piece) =>
    highlighted.includes(piece) ? `<color=#ffe27a>${piece}</color>` : piece,
  );
  richText(line, markup.join(''), start, 0, { style: 'caption', size: LETTER, align: 'left' });

  const box = group(line, start - 34, 0, 72, FINGER_WIDTH);
  picture(box, 'field', 0, 0, { width: 48, height: 48 });
  panel.agreeMark = picture(box, 'icon-check', 2, 2, { width: 52, height: 52 }).node;
  box.addComponent(new Button()).addClick(panel, 'HandleAgreeClick');

  let x = start;
  for (const piece of pieces) {
    const width = piece.length * LETTER;
    if (highlighted.includes(piece)) {
      const title = group(line, x + width / 2, 0, width, FINGER_WIDTH);
      const data = piece === service ? 'userServer' : 'privacy';
      title.addComponent(new Button()).addClick(panel, 'HandleClickEvent', data);
    }
    x += width;
  }
  return line;
}

function addUpdate(foot: SceneNode) {
  // Shows the progress of an update. In the Huawei app, it lies below the start button. Other apps hide that button, so
  // the progress is higher there.
  const node = group(foot, 0, KyAppDefine.IsHWApk() ? 0 : 90, 0, 0, 'THotDataNode');
  const update = node.addComponent(THotUpData);
  update.stateLabel = text(node, '检查更新中。。。', 0, -80, { style: 'caption', size: 26, maxWidth: 700 });
  const trough = picture(node, 'zaderuve_world_loading_progress_bg', 0, -132, BAR).node;
  update.progressBar = trough.addComponent(new ProgressBar());
  update.progressBar.fill = picture(trough, 'zaderuve_world_loading_progress', EDGE - BAR.width / 2, 0, {
    width: BAR.width - 2 * EDGE,
    height: BAR.height - 2 * EDGE,
    anchor: [0, 0.5],
  }).node;
  update.progressLabel = text(node, '', 0, -131, { style: 'caption', size: 22 });
  trough.active = false;
  update.progressLabel.node.active = false;
  return update;
}

function addPrint(panel: SceneNode, bottom: number) {
  const advice = { style: 'body', size: 22 } as const;
  text(panel, '抵制不良游戏，拒绝盗版游戏，注意自我保护，谨防受骗上当。', 0, bottom + 138, advice);
  text(panel, '适当游戏益脑，沉迷游戏伤身，合理安排时间，享受健康生活。', 0, bottom + 110, advice);
  const entries = Object.entries(credits).map(([caption, value]) => `${caption}：${value || '—'}`);
  for (const line of [0, 1, 2]) {
    const pair = entries.slice(2 * line, 2 * line + 2).join('  ');
    text(panel, pair, 0, bottom + 76 - line * 26, { style: 'minor', maxWidth: 718 });
  }
}

/** The login of the phone app. It has no background of its own: the scene behind it shows sky, plane and title. */
export default template(
  DuDoreingAuthorizedLogic,
  (panel) => {
    const { width, height } = layerFrame(panel);
    const foot = group(panel.node, 0, -0.262 * height);
    const update = addUpdate(foot);

    panel.touchStartNode = glowing(foot, 0xffc531);
    startButton(panel.touchStartNode, 0, [panel, 'HandleClickEvent', 'author']);

    panel.authorizedNode = group(foot);
    update.wxLoginNode = glowing(panel.authorizedNode, 0x6be184);
    const wechat = button(update.wxLoginNode, 'mint', 'large', '微信登录', 0, 0, {
      width: 480,
      click: [panel, 'onNativeLoginClick'],
    });
    wechat.caption.set({ style: 'buttonMint', size: 64 });
    wechat.caption.node.x = 44;
    picture(wechat.node, 'icon-chat', -172, 6, { width: 84, height: 84 });
    panel.nativeStartNode = wechat.node;
    update.agreeNode = addConsent(panel.authorizedNode, panel);
    update.agreeNode.active = false;

    const top = group(panel.node, width / 2 - 60, height / 2 - 62);
    iconButton(top, 'sky', 'icon-headset', 0, 0, { width: 76, click: [panel, 'onNativeService'] });
    panel.serviceBtn = top;

    // on tall phones, the texts are higher up, because there is a system bar at the bottom
    addPrint(panel.node, 0 - height / 2 + Math.max(height - 1334, 0) / 8);
  },
  { immediate: true },
);
