import { ClipPlayer } from '../../../src/engine/index.ts';
import { picture, shrinking, template, text } from '../../../src/game/widgets/frames/index.ts';
import { RewardCell } from '../../../src/game/widgets/RewardCell.ts';
import popUp from '../../animation/common_get_reward/reward_item_bg.ts';

const SIZE = { width: 148, height: 164 };

export default template(RewardCell, (cell) => {
  const { node } = cell;
  node.setSize(SIZE.width, SIZE.height);
  node.addComponent(new ClipPlayer([popUp()]));
  picture(node, 'card-chosen', 0, 0, SIZE);
  const rays = picture(node, 'burst', 0, 18, { width: 140, height: 140 }).node;
  rays.name = 'rays';
  cell.iconSprite = picture(node, null, 0, 18, { width: 104, height: 104 });
  cell.countLabel = shrinking(text(node, '', 0, -56, 'strong'), SIZE.width - 20);
});
