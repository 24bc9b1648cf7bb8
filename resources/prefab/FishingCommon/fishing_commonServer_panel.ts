import { button, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';
import { KyUICommonServerLogic } from '../../../src/game/widgets/KyUICommonServerLogic.ts';

export default template(
  KyUICommonServerLogic,
  (panel) => {
    const { page } = windowFrame(panel, '联系客服', 400, { close: [panel, 'OnClickClose'] });
    text(page, '拨打客服热线:', -290, -60, { align: 'left' });
    panel.labelPhoneNum = text(page, '', -80, -60, { align: 'left', style: 'accent' });
    text(page, '在线客服:', -290, -150, { align: 'left' });
    button(page, 'sky', 'small', '联系', 200, -150, { click: [panel, 'OnClickGotoServer'] });
    button(page, 'gold', 'small', '复制客服QQ号', 0, -256, { click: [panel, 'OnClickCopyQQ'] });
  },
  { immediate: true },
);
