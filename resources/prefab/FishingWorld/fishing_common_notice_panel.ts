import { button, divider, template, windowFrame } from '../../../src/game/widgets/frames/index.ts';
import { KyUICommonNoticeLogic } from '../../../src/game/widgets/KyUICommonNoticeLogic.ts';
import { textList } from '../../../src/game/widgets/textList.ts';

/** Width of the text. Each line has room for 21 Chinese characters. */
const WIDTH = 588;

export default template(
  KyUICommonNoticeLogic,
  (notice) => {
    notice.frame = windowFrame(notice, '用户协议', 400);
    const { page, foot, title } = notice.frame;
    notice.titleLabel = title;

    notice.tableView = textList(WIDTH, 210);
    page.addChild(notice.tableView.node);
    notice.cutLine = divider(foot, 120, WIDTH);

    notice.closeBtn = button(foot, 'sky', 'small', '关闭', 0, 60, {
      width: 240,
      click: [notice, 'HandleClickEvent', 'close'],
    });
  },
  { immediate: true },
);
