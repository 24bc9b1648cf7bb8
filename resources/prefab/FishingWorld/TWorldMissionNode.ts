import { Button, Layout, ProgressBar, type SceneNode } from '../../../src/engine/index.ts';
import { KyActiveMissionCell } from '../../../src/game/community/KyActiveMissionCell.ts';
import {
  KyActiveMissionPanelLogic,
  type MissionTab,
} from '../../../src/game/community/KyActiveMissionPanelLogic.ts';
import {
  backButton,
  button,
  frame,
  group,
  layerFrame,
  pageGround,
  picture,
  rowFrame,
  template,
  text,
  topBarEnd,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';
import { TableView } from '../../../src/game/widgets/TableView.ts';
import reward from '../FishingCommon/comonRewardNode.ts';

type Panel = KyActiveMissionPanelLogic;

const WIDTH = 718;
const HEADER = 180;
const FOOT = 165;
const GAP = 10;
const ROW = { height: 138, gap: 8 };
const BAR = { width: 500, height: 30, x: -200, y: -34 };
const PROGRESS = { width: 360, height: 28 };
const CHOSEN = '#AF4609';
const TAB = { width: 226, height: 76 };

function addHeader(panel: Panel, header: SceneNode) {
  picture(header, 'plate', 0, 0, { width: WIDTH, height: HEADER - GAP });
  const counter = group(header, -289);
  picture(counter, 'icon-points', 0, 14, { width: 92, height: 92 });
  panel.currentTotalPointLabel = text(counter, '', 0, -48, { style: 'winnings', size: 40 });

  panel.boxesNode = group(header, BAR.x, 0, 0, 0, 'boxes');
  const track = picture(panel.boxesNode, 'track', BAR.width / 2, BAR.y, BAR).node;
  const fill = picture(track, 'fill-gold', 0 - BAR.width / 2, 0, {
    width: BAR.width,
    height: BAR.height,
    anchor: [0, 0.5],
  }).node;
  panel.progressBar = track.addComponent(new ProgressBar());
  panel.progressBar.fill = fill;
  panel.boxTitleSpr = picture(panel.boxesNode, null, 32, 24, { width: 96, height: 80 });
  panel.makeBox = (index) => {
    const node = group(panel.boxesNode, 0, 0, 108, 150, `box${index}`);
    const touch = node.addComponent(new Button());
    touch.addClick(panel, 'HandleClickBox', String(index));
    return {
      node,
      boxSpr: picture(node, 'zaderuve_mission_box_close'),
      boxActiveNum: text(node, '', 0, -64, { style: 'caption', size: 24 }),
    };
  };

  panel.leftDayTimeNode = group(header, 0, 62);
  panel.leftDayTimeLabel = text(panel.leftDayTimeNode, '', 336, 0, {
    style: 'lightMoney',
    size: 24,
    align: 'right',
  });
  text(panel.leftDayTimeNode, '即将刷新：', 226, 0, { style: 'lightMinor', size: 24, align: 'right' });
  panel.leftWeekTimeLabel = text(header, '', 336, 62, { style: 'lightMoney', size: 24, align: 'right' });
}

/** Adds the bubble that shows the contents of a reward box. It is below the header and covers a part of the list. */
function addBubble(panel: Panel, header: SceneNode) {
  const bubble = picture(header, 'window', 0, -130, { width: 300, height: 150 }).node;
  panel.rewardBgNode = bubble;
  const layout = new Layout({ kind: 'row', gap: 10, fits: true });
  const rewards = group(bubble, 0, 0, 0, 112);
  rewards.addComponent(layout);
  rewards.on('box', () => {
    bubble.width = rewards.width + 44;
  });
  panel.makeReward = () => {
    const made = reward.build();
    rewards.addChild(made);
    return made.getComponent(KyUIOneRewardNodeLogic) as KyUIOneRewardNodeLogic;
  };
}

const row = template(KyActiveMissionCell, (cell) => {
  const ground = rowFrame(cell.node, WIDTH, ROW.height);
  cell.showGround = (isGot) => {
    ground.frame = frame(isGot ? 'card-done' : 'card');
  };
  const icon = group(cell.node, -302);
  picture(icon, 'icon-points', 0, 12, { width: 72, height: 72 });
  cell.activeNum = text(icon, '', 0, -42, { style: 'strong', size: 28 });
  cell.title = text(cell.node, '', -244, 36, { style: 'strong', size: 30, align: 'left' });
  cell.content = text(cell.node, '', -244, -2, { style: 'minor', size: 24, align: 'left', maxWidth: 420 });

  const track = picture(cell.node, 'track', -62, -40, PROGRESS).node;
  const fill = picture(track, 'fill-mint', 0 - PROGRESS.width / 2, 0, { ...PROGRESS, anchor: [0, 0.5] }).node;
  cell.progressBar = track.addComponent(new ProgressBar());
  cell.progressBar.fill = fill;
  cell.progressLabel = text(track, '', 0, 0, { style: 'caption', size: 22 });

  const made = button(cell.node, 'sky', 'small', '前往', 258, 0, {
    width: 164,
    click: [cell, 'HandleClickBtn'],
  });
  cell.goOrGetBtnNode = made.node;
  cell.showButton = (canGet) => {
    made.frames = { normal: frame(`zaderuve_mail_btn_bg_${canGet ? 'yellow' : 'blue'}`) };
    made.caption.set({ style: canGet ? 'buttonGold' : 'buttonSky' });
    made.caption.text = canGet ? '领取' : '前往';
  };
  cell.statusLabel = text(cell.node, '已完成', 258, 0, { style: 'done', size: 28 });
});

function addList(panel: Panel, top: number, bottom: number) {
  const height = top - bottom - GAP;
  panel.tableView = TableView.build(panel.node.width, height);
  panel.tableView.node.y = top - height / 2;
  panel.tableView.cellDurationPos = { x: 0, y: ROW.gap };
  panel.tableView.makeCell = () => row.build().getComponent(KyActiveMissionCell) as KyActiveMissionCell;
  panel.node.addChild(panel.tableView.node);
}

function addFoot(panel: Panel, foot: SceneNode) {
  const { width } = foot;
  picture(foot, 'shelf', 0, 0, { width, height: FOOT });
  backButton(foot, [panel, 'HandleClickButtomBtn', 'back']);
  const trough = picture(foot, 'well', 56, 0, { width: 2 * TAB.width + 12, height: TAB.height + 12 }).node;
  const addTab = (side: number, caption: string, data: string): MissionTab => {
    const node = group(trough, (side * TAB.width) / 2, 0, TAB.width, 88, data);
    const ground = picture(node, 'card-chosen', 0, 0, TAB).node;
    const label = text(node, caption, 0, 0, { size: 32, bold: true });
    const redPoint = picture(node, 'dot', TAB.width / 2 - 14, TAB.height / 2 - 8).node;
    const tab = node.addComponent(new Button());
    tab.addClick(panel, 'HandleClickButtomBtn', data);
    return {
      choose(isChosen, hasMore) {
        tab.interactable = !isChosen;
        ground.active = isChosen;
        label.set({ color: isChosen ? CHOSEN : '#FFFFFF' });
        redPoint.active = hasMore;
      },
    };
  };
  panel.dailyBtn = addTab(-1, '每日任务', 'daily');
  panel.weekBtn = addTab(1, '每周任务', 'week');
}

export default template(KyActiveMissionPanelLogic, (panel) => {
  const { width, height } = layerFrame(panel, { blocks: true });
  panel.fullScreenBackground = pageGround(panel.node);
  const line = height / 2 - topBarEnd() - HEADER / 2;
  addList(panel, line - HEADER / 2, FOOT - height / 2);
  addFoot(panel, group(panel.node, 0, (FOOT - height) / 2, width, FOOT));
  const header = group(panel.node, 0, line, 0, 0, 'activeInfoNode');
  addHeader(panel, header);
  addBubble(panel, header);
});
