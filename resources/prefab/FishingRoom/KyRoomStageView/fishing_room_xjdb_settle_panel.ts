import { KyUIXJDBSettleLogic } from '../../../../src/game/room/KyUIXJDBSettleLogic.ts';
import { button, picture, template, text, windowFrame } from '../../../../src/game/widgets/frames/index.ts';

export default template(
  KyUIXJDBSettleLogic,
  (panel) => {
    const { page, foot } = windowFrame(panel, '夺宝结算', 620, { wings: true, dark: true });
    panel.rays = picture(page, 'burst', 0, -154, { width: 320, height: 320 }).node;
    picture(page, 'icon-coins', 0, -144, { width: 160, height: 160 });
    panel.settleCaption = text(page, '获得金币', 0, -270, { style: 'light', size: 32 });
    panel.settleAccountlabel = text(page, '', 0, -338, { style: 'winnings', size: 64, maxWidth: 600 });
    button(foot, 'gold', 'medium', '我知道了', 0, 66, { width: 300, click: [panel, 'OnClickBackLobby'] });
  },
  { immediate: true },
);
