import { ClipPlayer, Component, type Label, type Sprite } from '../../engine/index.ts';
import { billText } from '../data/billText.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { itemFrame } from './itemFrame.ts';

/** One reward in the reward panel. */
export class RewardCell extends Component {
  static override readonly className: string = 'RewardCell';

  // set by the template
  iconSprite!: Sprite;
  countLabel!: Label;

  show(itemId: number, count: number) {
    this.iconSprite.frame = itemFrame(itemId);
    this.countLabel.text = itemId === ITEM_ID.TELEPHONE_BILL ? billText(count) : count;
    this.getComponent(ClipPlayer)?.play('reward_item_bg');
  }
}
