import { Layout, ScrollView } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { TAnnouncementNodeLogic } from '../../../src/game/hall/TAnnouncementNodeLogic.ts';
import { button, divider, template, windowFrame } from '../../../src/game/widgets/frames/index.ts';

const WIDTH = 606;
const MARGIN = 22;
const GAP = 12;
/** Space above and below the window, in total. */
const SPACE_OUTSIDE = 320;
const FOOT_HEIGHT = 120;

/** The window with announcements. During maintenance, it may be the only thing that players see. */
export default template(
  TAnnouncementNodeLogic,
  (board) => {
    const frame = windowFrame(board, '系统公告', KyAppDefine.fixResolutionSize.height - SPACE_OUTSIDE);
    const { page, foot, pageHeight } = frame;
    board.closeBtn = frame.addClose([board, 'onClickHandler']).node;

    const height = pageHeight - MARGIN - FOOT_HEIGHT;
    const list = ScrollView.build(WIDTH, height);
    list.node.y = 0 - MARGIN - height / 2;
    page.addChild(list.node);
    list.content.addComponent(new Layout({ kind: 'column', gap: GAP, fits: true }));
    board.contentNode = list.content;

    divider(foot, FOOT_HEIGHT, WIDTH);
    const ok = button(foot, 'gold', 'small', '确定', 0, 60, {
      width: 240,
      click: [board, 'onClickHandler', 'close'],
    });
    board.okBtn = ok.node;
  },
  { immediate: true },
);
