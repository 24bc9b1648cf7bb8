import { Component, type Label, type SceneNode, type Sprite } from '../../engine/index.ts';
import { DuDoreingUIHelper } from '../core/DuDoreingUIHelper.ts';
import { itemFrame } from './itemFrame.ts';

/** One reward inside another panel. */
export class KyUIOneRewardNodeLogic extends Component {
  static override readonly className: string = 'KyUIOneRewardNodeLogic';

  // set by the template
  itemSpr!: Sprite;
  itemNum!: Label;
  /** Background of the reward. When the reward is claimed, the background and everything on it turn grey. */
  rewardBg: SceneNode | null = null;
  gotStatusSpr: SceneNode | null = null;

  SetReward(itemId: number, count: number | string) {
    this.SetStatusGot(false);
    this.itemSpr.frame = itemFrame(itemId);
    this.itemNum.text = count;
  }

  SetScale(scale: number) {
    this.node.scale = scale;
  }

  SetStatusGot(isGot: boolean) {
    if (this.rewardBg) DuDoreingUIHelper.SetNodeState(this.rewardBg, isGot ? 'grey' : 'normal');
    if (this.gotStatusSpr) this.gotStatusSpr.active = isGot;
  }
}
