import { type SceneNode, ScrollView, Sprite, Tabs } from '../../../src/engine/index.ts';
import { THegemonyRankLogic } from '../../../src/game/community/THegemonyRankLogic.ts';
import {
  frame,
  group,
  iconButton,
  pageFrame,
  picture,
  tab,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';
import cell from './THegemonyRankCellNode.ts';

const PERIODS = ['日榜', '周榜', '月榜'];
const LIST = { width: 682, top: 186, foot: 142 };
const BAR = { width: 682, height: 104 };

function addOwnBar(page: SceneNode, panel: THegemonyRankLogic) {
  const bar = picture(page, 'card-chosen', 0, 0 - page.height + 20 + BAR.height / 2, BAR).node;
  const words = { style: 'body', size: 26, align: 'left' } as const;
  text(bar, '我的排行:', -316, 20, words);
  panel.labelMyRank = text(bar, '未上榜', -192, 20, { style: 'accent', size: 30, align: 'left' });
  text(bar, '积分:', -316, -22, words);
  panel.labelMyScore = text(bar, '--', -244, -22, { style: 'strong', size: 26, align: 'left' });
  panel.nodeMyReward = picture(bar, null, 186, 0, { width: 74, height: 74 });
  panel.labelMyReward = text(bar, '', 228, 0, { style: 'strong', size: 28, align: 'left' });
  panel.labelNoReward = text(bar, '无', 210, 0, { style: 'done', size: 28 }).node;
  for (const { node } of [panel.nodeMyReward, panel.labelMyReward]) node.active = false;
}

export default template(THegemonyRankLogic, (panel) => {
  const { page } = pageFrame(panel, '排行榜', { back: [panel, 'onClickHandler', 'close'] });
  const ground = page.getComponent(Sprite);
  if (ground) ground.frame = frame('page-dark');

  panel.nodeTopTable = group(page, 0, -56);
  panel.periodTabs = panel.nodeTopTable.addComponent(new Tabs());
  for (const [period, name] of PERIODS.entries()) {
    tab(panel.nodeTopTable, panel.periodTabs, name, String(period), (period - 1) * 228, 0, 216);
  }
  const kinds = group(page, 0, -136);
  panel.kindTabs = kinds.addComponent(new Tabs());
  panel.btnCurTab = tab(kinds, panel.kindTabs, '今日排行', '0', -228, 0, 216);
  panel.btnLastTab = tab(kinds, panel.kindTabs, '昨日排行', '1', 0, 0, 216);
  iconButton(kinds, 'sky', 'icon-help', 300, 0, { width: 68, click: [panel, 'onClickShowHelp'] });

  const height = page.height - LIST.top - LIST.foot;
  panel.tScrollview = ScrollView.build(LIST.width, height);
  panel.tScrollview.node.y = 0 - LIST.top - height / 2;
  page.addChild(panel.tScrollview.node);
  panel.itemNodePre = cell;
  panel.labelNoRank = text(page, '亲,暂无排行信息哦!', 0, 0 - LIST.top - height / 2, {
    style: 'light',
    size: 30,
  }).node;
  addOwnBar(page, panel);
});
