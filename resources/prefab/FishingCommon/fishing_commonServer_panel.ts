import { host } from '../../../src/engine/index.ts';
import { button, picture, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';
import { KyUICommonServerLogic } from '../../../src/game/widgets/KyUICommonServerLogic.ts';

const ROW = { width: 602, height: 96 };
const ROW_DISTANCE = 108;

export default template(
  KyUICommonServerLogic,
  (panel) => {
    // only the Android app has its own chat
    const hasChat = host.kind === 'app' && host.system === 'android';
    const { page, foot } = windowFrame(panel, '联系客服', hasChat ? 336 + ROW_DISTANCE : 336, {
      close: [panel, 'OnClickClose'],
    });

    const phone = picture(page, 'card', 0, -72, ROW).node;
    picture(phone, 'icon-receiver', -250, 0, { width: 64, height: 64 });
    text(phone, '拨打客服热线:', -204, 0, { align: 'left' });
    panel.labelPhoneNum = text(phone, '', 0, 0, { align: 'left', style: 'accent' });

    if (hasChat) {
      const chat = picture(page, 'card', 0, -72 - ROW_DISTANCE, ROW).node;
      picture(chat, 'icon-mail', -250, 0, { width: 64, height: 64 });
      text(chat, '在线客服:', -204, 0, { align: 'left' });
      button(chat, 'sky', 'small', '联系', 212, 0, { width: 144, click: [panel, 'OnClickGotoServer'] });
    }

    button(foot, 'gold', 'small', '复制客服QQ号', 0, 60, { width: 320, click: [panel, 'OnClickCopyQQ'] });
  },
  { immediate: true },
);
