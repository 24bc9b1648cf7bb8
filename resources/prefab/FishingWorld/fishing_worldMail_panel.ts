import { ScrollView } from '../../../src/engine/index.ts';
import { DuDoreingWorldMailPanelLogic } from '../../../src/game/community/DuDoreingWorldMailPanelLogic.ts';
import { button, group, pageFrame, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

const MARGIN = 16;
const FOOT = 112;

export default template(DuDoreingWorldMailPanelLogic, (panel) => {
  const { page } = pageFrame(panel, '邮件', { back: [panel, 'OnClickClose'] });
  const height = page.height - MARGIN - FOOT;
  panel.tableView = ScrollView.build(678, height);
  panel.tableView.node.y = 0 - MARGIN - height / 2;
  page.addChild(panel.tableView.node);

  panel.sprNothingTips = group(page, 0, 0 - page.height / 2);
  picture(panel.sprNothingTips, 'mail-none', 0, 60).node.opacity = 200;
  text(panel.sprNothingTips, '现在没有邮件哦！', 0, -110, { style: 'minor', size: 30 });

  const y = FOOT / 2 - page.height;
  panel.deleteAllMailBtn = button(page, 'sky', 'small', '一键删除', -160, y, {
    width: 260,
    click: [panel, 'OnClickDeleteAllReadedMail'],
  });
  panel.getAllRewradBtn = button(page, 'gold', 'small', '一键领取', 160, y, {
    width: 260,
    click: [panel, 'OnClickGetAllReward'],
  });
});
