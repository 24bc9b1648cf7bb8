import { ClipPlayer } from '../../../src/engine/index.ts';
import { picture, prize, template } from '../../../src/game/widgets/frames/index.ts';
import { RewardCell } from '../../../src/game/widgets/RewardCell.ts';
import popUp from '../../animation/common_get_reward/reward_item_bg.ts';

const SIZE = { width: 148, height: 164 };

export default template(RewardCell, (cell) => {
  const { node } = cell;
  node.setSize(SIZE.width, SIZE.height);
  node.addComponent(new ClipPlayer([popUp()]));
  picture(node, 'card-chosen', 0, 0, SIZE);
  const { icon, count } = prize(node, { rays: true });
  cell.iconSprite = icon;
  cell.countLabel = count;
});
