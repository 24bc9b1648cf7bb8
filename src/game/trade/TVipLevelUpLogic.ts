import { delay, type Label, moveTo, type SceneNode, type Sprite, sequence } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { frame } from '../widgets/frames/index.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';

const OUTSIDE = -600;
const SLIDE_SECONDS = 0.1;
const REWARD_PITCH = 128;
const LINE_HEIGHT = 40;
/** Horizontal positions to which the parts of the panel slide. */
export const PARTS_X = [-93, 0, 0, 0];

/** Congratulates the player on a new VIP level. */
export class TVipLevelUpLogic extends PlacePanel {
  static override readonly className: string = 'TVipLevelUpLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_VIP_LEVELUP;
  /** The same z-order as that of the shop in rooms. This panel still covers the shop, because it opens later. */
  override nZOrder = KyUIZOrder.FISHING_WORLDUIPOP_ZORDER;

  // set by the template
  levelSprite!: Sprite;
  newPrivilegeNode!: SceneNode;
  newPrivilegeLabel!: Label;
  privilegeLabels!: Label[];
  rewardLayer!: SceneNode;
  makeReward!: () => KyUIOneRewardNodeLogic;
  /** Parts of the panel, which slide in one after the other. */
  parts!: SceneNode[];

  override onLoad() {
    super.onLoad();
    const { vip_level } = TPlayerInfo.getInstance().getPlayerVo();
    const record = TDicDatdaManager.getInstance().getVipDicVoByLevel(vip_level);
    this.levelSprite.frame = frame(`vip${vip_level}`);
    if (!record) return;
    const { newDesc, desc, rewards } = record;
    this.newPrivilegeNode.active = newDesc.length > 0;
    this.newPrivilegeLabel.text = newDesc[0] ?? '';
    for (const [place, label] of this.privilegeLabels.entries()) {
      label.node.active = place < desc.length;
      label.text = desc[place] ?? '';
      label.node.y = ((desc.length - 1) / 2 - place) * LINE_HEIGHT;
    }
    for (const [place, { item_id, item_count }] of rewards.entries()) {
      const reward = this.makeReward();
      reward.SetReward(item_id, item_count);
      reward.node.x = (place - (rewards.length - 1) / 2) * REWARD_PITCH;
      this.rewardLayer.addChild(reward.node);
    }
  }

  override onEnable() {
    for (const [place, part] of this.parts.entries()) {
      part.x = OUTSIDE;
      part.runAction(sequence(delay(place * SLIDE_SECONDS), moveTo(SLIDE_SECONDS, PARTS_X[place], part.y)));
    }
  }

  onClickHandler() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
