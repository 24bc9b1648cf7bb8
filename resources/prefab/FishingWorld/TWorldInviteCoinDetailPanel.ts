import { type SceneNode, ScrollView, Tab, Tabs } from '../../../src/engine/index.ts';
import { TWorldInviteDetailCellLogic } from '../../../src/game/community/TWorldInviteDetailCellLogic.ts';
import { TWorldInviteDetailPanelLogic } from '../../../src/game/community/TWorldInviteDetailPanelLogic.ts';
import { group, picture, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';

type Panel = TWorldInviteDetailPanelLogic;

const ROW = { width: 606, height: 92 };
const LEFT = 22 - ROW.width / 2;
const RIGHT = 0 - LEFT;
const TAB = { width: 240, height: 66 };
const HEAD = 202;
const FOOT = 62;

const line = template(TWorldInviteDetailCellLogic, (cell) => {
  cell.node.setSize(ROW.width, ROW.height);
  // rows are positioned by their top edge
  cell.node.setAnchor(0.5, 1);
  const ground = picture(cell.node, 'card', 0, 0 - ROW.height / 2, ROW).node;
  cell.labelNickName = text(ground, '', LEFT, 18, {
    style: 'strong',
    size: 27,
    align: 'left',
    maxWidth: 380,
  });
  cell.labelTime = text(ground, '', RIGHT, 18, { style: 'minor', size: 23, align: 'right' });
  cell.labelTips = text(ground, '使用了您的口令成为了您的好友', LEFT, -20, {
    style: 'minor',
    size: 24,
    align: 'left',
  });
  cell.labelDaoDa = text(ground, '达到', LEFT, -20, { style: 'minor', size: 24, align: 'left' });
  cell.labelGZ = text(ground, '', LEFT + 58, -20, { style: 'strong', size: 24, align: 'left' });
  cell.labelGetDragonNum = text(ground, '', RIGHT, -20, { style: 'accent', size: 25, align: 'right' });
});

function addTabs(panel: Panel, page: SceneNode) {
  const trough = picture(page, 'well', 0, -150, { width: 2 * TAB.width + 12, height: TAB.height + 12 }).node;
  const tabs = trough.addComponent(new Tabs());
  for (const [i, caption] of ['好友明细', '龙币明细'].entries()) {
    const tab = group(trough, (i - 0.5) * TAB.width, 0, TAB.width, 88).addComponent(new Tab());
    tab.text = String(i + 1);
    tab.chosenLook = picture(tab.node, 'card', 0, 0, TAB).node;
    text(tab.chosenLook, caption, 0, 0, { size: 30, bold: true });
    tab.restLook = text(tab.node, caption, 0, 0, { style: 'light', size: 30 }).node;
    tabs.add(tab);
  }
  tabs.addChoice(panel, 'onClickToggle');
}

export default template(TWorldInviteDetailPanelLogic, (panel) => {
  const { page, foot, pageHeight } = windowFrame(panel, '邀请明细', 1040, { close: [panel, 'OnClickClose'] });
  for (const [i, caption] of ['已邀请好友人数:', '累计获得奖励:'].entries()) {
    text(page, caption, 0, -44 - 40 * i, { style: 'body', size: 27, align: 'right' });
  }
  panel.labelInviteNum = text(page, '', 12, -44, { style: 'accent', align: 'left' });
  panel.labelDragonCoinNum = text(page, '', 12, -84, { style: 'accent', align: 'left' });
  addTabs(panel, page);

  const height = pageHeight - HEAD - FOOT;
  panel.tableView = ScrollView.build(ROW.width, height);
  panel.tableView.node.y = 0 - HEAD - height / 2;
  page.addChild(panel.tableView.node);
  panel.prefabCell = line;
  panel.labelNoMan = text(page, '', 0, panel.tableView.node.y, { style: 'minor', size: 28 });
  text(foot, '输入口令前达到的贵族等级不计入奖励', 0, 32, { style: 'minor', size: 24 });
});
