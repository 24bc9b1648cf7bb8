import { Button } from '../../../src/engine/index.ts';
import { button, group, picture, template, text } from '../../../src/game/widgets/frames/index.ts';
import { KyUIDdebugChooseNetLogic } from '../../../src/game/widgets/KyUIDdebugChooseNetLogic.ts';

/** Horizontal position of the button that slides this panel aside and back. */
const HANDLE = 344;

export default template(
  KyUIDdebugChooseNetLogic,
  (panel) => {
    // placed so that the bar covers no buttons of the login, the hall and the rooms
    const bg = group(panel.node, 0, -176);
    panel.bg = bg;
    picture(bg, 'glass', 76, 0, { width: 596, height: 92 });
    button(bg, 'sky', 'small', '内网', -140, 2, { width: 130, click: [panel, 'ChangeNetInner'] });
    button(bg, 'sky', 'small', '外网', 2, 2, { width: 130, click: [panel, 'ChangeNetOnLine'] });
    button(bg, 'sky', 'small', '换游戏', 172, 2, { width: 170, click: [panel, 'ChangeGameType'] });
    const handle = group(bg, HANDLE, 0, 88, 92);
    picture(handle, 'card', 0, 0, { width: 60, height: 92 });
    text(handle, '伸\n缩', 0, 0, { style: 'strong', size: 26 });
    handle.addComponent(new Button()).addClick(panel, 'ShowHide');
  },
  { immediate: true },
);
