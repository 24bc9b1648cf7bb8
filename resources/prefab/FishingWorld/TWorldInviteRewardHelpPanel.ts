import { ScrollView } from '../../../src/engine/index.ts';
import { TWorldInviteRewardHelpPanelLogic } from '../../../src/game/community/TWorldInviteRewardHelpPanelLogic.ts';
import { group, picture, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';

const WIDTH = 620;
const HEAD = 74;
const FOOT = 76;

export default template(
  TWorldInviteRewardHelpPanelLogic,
  (panel) => {
    const { page, foot, pageHeight } = windowFrame(panel, '奖励一览', 1110, {
      close: [panel, 'OnClickClose'],
    });
    text(page, '好友达到:', 40 - WIDTH / 2, -48, { style: 'body', align: 'left' });
    const height = pageHeight - HEAD - FOOT;
    panel.tableView = ScrollView.build(WIDTH, height);
    panel.tableView.node.y = 0 - HEAD - height / 2;
    page.addChild(panel.tableView.node);
    panel.addLine = (level, coins, hasGround) => {
      const line = group(panel.tableView.content, 0, 0, WIDTH, 80);
      if (hasGround) picture(line, 'zaderuve_invite_rewardscrollcell_bg', 0, 0, { width: WIDTH, height: 80 });
      text(line, `贵族${level}`, 40 - WIDTH / 2, 0, { size: 36, bold: true, align: 'left' });
      picture(line, 'zaderuve_common_dragonCoinIcon', 60, 0, { width: 62, height: 62 });
      text(line, coins, 104, 0, { style: 'accent', size: 32, bold: true, align: 'left' });
      return line;
    };
    text(foot, '每位好友达到指定贵族均可获得相应奖励!', 0, 38, { style: 'minor', size: 25 });
  },
  { atlases: ['ZbImage/zaderuve_invite_ui'] },
);
