import { picture, prize, template } from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';

const SIZE = 112;

export default template(KyUIOneRewardNodeLogic, (reward) => {
  reward.node.setSize(SIZE, SIZE);
  const ground = picture(reward.node, 'card', 0, 0, { width: SIZE, height: SIZE }).node;
  ground.name = 'rewardBg';
  reward.rewardBg = ground;
  const { icon, count } = prize(ground);
  reward.itemSpr = icon;
  reward.itemNum = count;
  reward.gotStatusSpr = picture(reward.node, 'icon-check', 0, 8, { width: 88, height: 88 }).node;
  reward.gotStatusSpr.active = false;
});
