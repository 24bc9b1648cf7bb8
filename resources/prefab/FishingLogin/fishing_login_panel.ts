import { KyLoginPanelLogic } from '../../../src/game/hall/KyLoginPanelLogic.ts';
import {
  appear,
  button,
  glowing,
  group,
  iconButton,
  layerFrame,
  picture,
  startButton,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';

/** The login. It has no background of its own: the scene behind it shows sky, plane and title. */
export default template(
  KyLoginPanelLogic,
  (panel) => {
    const { width, height } = layerFrame(panel);
    appear(panel.node);
    // on tall screens, there is more sky between the plane and the button
    const foot = group(panel.node, 0, -0.262 * height);

    panel.btnLogin = startButton(glowing(foot, 0xffc531), 0, [panel, 'OnClickLoginBtn']);

    const plate = picture(foot, 'plate', -106, -132, { width: 340, height: 84 }).node;
    picture(plate, 'portrait', -146, 0, { width: 92, height: 92 });
    panel.nickNameText = text(plate, '游客', -84, 2, {
      style: 'light',
      size: 28,
      align: 'left',
      maxWidth: 230,
    });
    panel.chooseBtn = button(foot, 'sky', 'small', '切换账号', 178, -132, {
      click: [panel, 'OnClickChooseBtn'],
    });
    panel.chooseBtn.pressScale = 0.9;

    panel.sprTipsBg = picture(foot, 'toast', 0, -222, { width: 460, height: 60 });
    // anchored at its upper edge: long texts grow downwards and don't cover the player's name
    panel.labelLoginTips = text(foot, '登录中...', 0, -204, {
      style: 'light',
      maxWidth: 680,
      wrap: true,
      anchor: [0.5, 1],
    });

    panel.nodeTop = group(panel.node, 0, 667);
    panel.btnServer = iconButton(panel.nodeTop, 'sky', 'icon-headset', width / 2 - 60, -62, {
      width: 76,
      click: [panel, 'OnClickOpenAppServer'],
    });
  },
  { immediate: true },
);
