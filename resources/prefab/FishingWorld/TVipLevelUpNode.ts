import { Button, forever, rotateBy, type SceneNode } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { PARTS_X, TVipLevelUpLogic } from '../../../src/game/trade/TVipLevelUpLogic.ts';
import {
  goldenRays,
  group,
  layerFrame,
  picture,
  shade,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';
import reward from '../FishingCommon/comonRewardNode.ts';

const WIDTH = 600;

/** Adds a card with a heading inside a new node `part`. The panel moves `part` to slide the card in. */
function addPart(body: SceneNode, index: number, y: number, height: number, title: string) {
  const part = group(body, PARTS_X[index], y);
  const card = picture(part, 'card-special', 0 - PARTS_X[index], 0, { width: WIDTH, height }).node;
  const heading = picture(card, 'tag', 0, height / 2, { width: 210, height: 56 }).node;
  text(heading, title, 0, 2, { style: 'title', size: 32 });
  return { part, card };
}

export default template(
  TVipLevelUpLogic,
  (panel) => {
    const screen = layerFrame(panel);
    // a tap anywhere closes the panel
    panel.shade = shade(screen);
    panel.shade.addComponent(new Button()).addClick(panel, 'onClickHandler');
    const body = group(screen);
    panel.scaleToShowPopUINode = body;
    const rays = goldenRays(body, 0, 380, 900);
    if (KyAppDefine.bEffectOpen) rays.runAction(forever(rotateBy(40, 360)));
    panel.levelSprite = picture(body, 'vip1', 0, 380, { width: 384, height: 320 });

    const news = addPart(body, 0, 108, 110, '新增特权');
    panel.newPrivilegeNode = news.part;
    panel.newPrivilegeLabel = text(news.card, '', 0, -12, { style: 'winnings', size: 36 });

    const changes = addPart(body, 1, -84, 200, '特权变更');
    const lines = group(changes.card, 0, -12);
    panel.privilegeLabels = [0, 1, 2, 3].map(() => text(lines, '', 0, 0, { style: 'light', size: 26 }));
    const gift = addPart(body, 2, -304, 170, '特权礼包');
    panel.rewardLayer = group(gift.card, 0, -12);
    panel.makeReward = () => reward.build().getComponent(KyUIOneRewardNodeLogic) as KyUIOneRewardNodeLogic;

    picture(body, 'toast', 0, -470, { width: 420, height: 120 });
    const foot = group(body, 0, -444);
    text(foot, '（大厅-贵族特权界面领取）', 0, 0, { style: 'lightMinor', size: 24 });
    text(body, '点击任意区域关闭', 0, -492, { style: 'caption', size: 26 });
    panel.parts = [news.part, changes.part, gift.part, foot];
  },
  { atlases: ['EffectRes/FightPlane_Reward/common_reward_ani_atlas'] },
);
