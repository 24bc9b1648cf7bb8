import { ProgressBar, type SceneNode, Sprite } from '../../../src/engine/index.ts';
import { TVipItemCellLogic } from '../../../src/game/trade/TVipItemCellLogic.ts';
import { TVipLogic } from '../../../src/game/trade/TVipLogic.ts';
import {
  button,
  frame,
  group,
  iconButton,
  picture,
  richText,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';
import reward from '../FishingCommon/comonRewardNode.ts';

const CARD = { width: 606, height: 500 };
const LINE = 46;
const BAR = { width: 390, height: 40 };

function addBar(page: SceneNode, panel: TVipLogic) {
  const track = picture(page, 'track', 104, -134, BAR).node;
  const fill = picture(track, 'fill-gold', 0 - BAR.width / 2, 0, { ...BAR, anchor: [0, 0.5] }).node;
  panel.progressBar = track.addComponent(new ProgressBar());
  panel.progressBar.fill = fill;
  panel.progressLabel = text(track, '', 0, 0, { style: 'caption', size: 24 });
}

function addPage(page: SceneNode, panel: TVipLogic) {
  const card = picture(page, 'card-special', 0, -212 - CARD.height / 2, CARD).node;
  const cell = card.addComponent(TVipItemCellLogic);
  const heading = picture(card, 'tag', 0, 210, { width: 220, height: 60 }).node;
  text(heading, '贵族', 16, 2, { style: 'title', size: 36, align: 'right' });
  cell.levelLabel = text(heading, '', 24, 2, { style: 'winnings', size: 38, align: 'left' });
  cell.makeLine = () => {
    const node = group(card, -216, 148 - cell.lineArr.length * LINE);
    picture(node, 'icon-check', 0, 0, { width: 38, height: 38 });
    const infoText1 = text(node, '', 32, 0, { style: 'light', size: 27, bold: true, align: 'left' });
    const newSprite = picture(node, 'vip-new', 404, 0).node;
    return { node, infoText1, newSprite };
  };
  text(card, '特权礼包', -216, -112, { style: 'lightMoney', size: 26, align: 'left' });
  cell.makeReward = () => {
    const made = card.addChild(reward.build()).getComponent(KyUIOneRewardNodeLogic) as KyUIOneRewardNodeLogic;
    // the number is larger than usual, because the rewards are scaled down here
    made.itemNum.set({ size: 28 });
    made.node.setPosition(-190 + cell.rewardArr.length * 106, -182);
    return made;
  };
  button(card, 'sky', 'small', '领取', 178, -182, {
    width: 160,
    click: [panel, 'onClickHandler', 'getReward'],
  });
  return cell;
}

export default template(TVipLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '贵族特权', 940, {
    close: [panel, 'onClickHandler'],
    dark: true,
  });
  const ground = page.getComponent(Sprite);
  if (ground) ground.frame = frame('page-violet');
  picture(page, 'burst', -214, -108, { width: 230, height: 230 }).node.opacity = 130;
  panel.levelSprite = picture(page, 'vip0', -214, -108);
  panel.needLabel = richText(page, '', 104, -78, { style: 'light', size: 28 });
  addBar(page, panel);
  panel.page = addPage(page, panel);
  const arrow = (x: number, way: 'left' | 'right') =>
    iconButton(page, 'sky', `icon-${way}`, x, -440, { width: 80, click: [panel, 'onClickHandler', way] })
      .node;
  panel.leftBtn = arrow(-314, 'left');
  panel.rightBtn = arrow(314, 'right');
  panel.chargeBtn = button(foot, 'gold', 'medium', '充值', 0, 66, {
    width: 300,
    click: [panel, 'onClickHandler', 'charge'],
  }).node;
});
