import { Component, type Label, type SceneNode } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { TDicVipVo } from '../data/TDicVipVo.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';

const REWARD_SCALE = 0.8;

/** One privilege of a level. */
export interface PrivilegeLine {
  node: SceneNode;
  infoText1: Label;
  /** The level has brought it. */
  newSprite: SceneNode;
}

/** What a VIP level brings. */
export class TVipItemCellLogic extends Component {
  static override readonly className: string = 'TVipItemCellLogic';

  // bound by the template
  levelLabel!: Label;
  /** Adds a line below the others. */
  makeLine!: () => PrivilegeLine;
  /** Adds a reward beside the others. */
  makeReward!: () => KyUIOneRewardNodeLogic;

  readonly lineArr: PrivilegeLine[] = [];
  readonly rewardArr: KyUIOneRewardNodeLogic[] = [];

  setCellData({ vipIndex, newDesc, desc, rewards }: TDicVipVo) {
    this.levelLabel.text = vipIndex;
    const news = KyAppDefine.gameVerifyRelease ? [] : newDesc;
    const lines = [...news, ...desc];
    while (this.lineArr.length < lines.length) this.lineArr.push(this.makeLine());
    for (const [place, { node, infoText1, newSprite }] of this.lineArr.entries()) {
      node.active = place < lines.length;
      infoText1.text = lines[place] ?? '';
      newSprite.active = place < news.length;
    }
    while (this.rewardArr.length < rewards.length) this.rewardArr.push(this.makeReward());
    for (const [place, reward] of this.rewardArr.entries()) {
      reward.node.active = place < rewards.length;
      if (place >= rewards.length) continue;
      reward.SetReward(rewards[place].item_id, rewards[place].item_count);
      reward.SetScale(REWARD_SCALE);
    }
  }
}
