import type { SceneNode } from '../../../src/engine/index.ts';
import { KyUIFishingDebugFrameView } from '../../../src/game/room/KyUIFishingDebugFrameView.ts';
import {
  button,
  group,
  iconButton,
  picture,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';
import { textField } from '../../../src/game/widgets/textField.ts';

const BODY = { width: 620, height: 270 };

function addField(body: SceneNode, caption: string, x: number, placeholder = '') {
  text(body, caption, x, 40, 'lightMinor');
  return textField(body, x, -16, 170, { placeholder, keyboard: 'number', maxLength: 6 });
}

export default template(KyUIFishingDebugFrameView, (panel) => {
  const place = group(panel.node, 0, 330);
  panel.rootNode = group(place);
  const body = picture(panel.rootNode, 'glass', 0, 0, BODY).node;
  text(body, '当前帧', -276, 92, { style: 'light', align: 'left' });
  panel.currentFrameIndexLable = text(body, 0, -186, 92, { style: 'number', align: 'left' });
  panel.randSwatchEditBox = addField(body, '关卡', -196, '关卡填入');
  panel.startFrameEditBox = addField(body, '起始帧数', 0, '跳转帧数');
  panel.fixSpeed = addField(body, '加速倍数', 196);
  button(body, 'sky', 'small', 'stop', -80, -92, { click: [panel, 'HandleClickStop'] });
  button(body, 'gold', 'small', '切换', 80, -92, { click: [panel, 'HandleClickChange'] });
  // the close button isn't part of the body, so that it stays visible when the body is hidden
  iconButton(place, 'coral', 'icon-close', 280, 96, { width: 64, click: [panel, 'HandleClickClose'] });
});
