import { Component, type Label, type SceneNode } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { TDicVipVo } from '../data/TDicVipVo.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';

const REWARD_SCALE = 0.8;

export interface PrivilegeLine {
  node: SceneNode;
  infoText1: Label;
  /** Badge for new privileges. */
  newSprite: SceneNode;
}

/** Privileges and rewards of a VIP level. */
export class TVipItemCellLogic extends Component {
  static override readonly className: string = 'TVipItemCellLogic';

  // set by the template
  levelLabel!: Label;
  makeLine!: () => PrivilegeLine;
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
