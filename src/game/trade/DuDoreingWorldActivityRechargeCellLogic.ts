/*
 * Shows one reward tier in a list whose cells are reused, and handles a click according to the
 * tier's status. Filling the cell stores the status, the sum and the activity's id, and the click
 * handler works from these stored values alone. So they have to be replaced together whenever the
 * cell gets another tier.
 */
import { Component, type RichText, type SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { PBActivityTotalRechargeDataItem } from '../../network/schema/World.ts';
import { closePanel } from '../core/openPanel.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { activityData, toast } from '../core/shortcuts.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { TextButton } from '../widgets/frames/index.ts';
import type { KyTableViewItem } from '../widgets/KyTableViewUtils.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';
import { RechargeCellStatus, statusOf } from './rechargeTiers.ts';
import { yuanOf } from './yuanOf.ts';

const { emStatusUnFinish, emStatusUnGetReward, emStatusGotReward } = RechargeCellStatus;
/**
 * Negative, so that the click handler can tell it from real values with `>= 0`.
 */
const UNKNOWN = -1;

/** A reward for paying a certain sum in one day. */
export class DuDoreingWorldActivityRechargeCellLogic extends Component implements KyTableViewItem {
  static override readonly className: string = 'DuDoreingWorldActivityRechargeCellLogic';

  // set by the template
  pregressLabel!: RichText;
  /** Button that claims the reward. Until the player has paid enough, `gotoButton` is shown instead. */
  getButton!: TextButton;
  gotoButton!: TextButton;
  nodePoint!: SceneNode;
  labelGot!: SceneNode;
  rewardItemArr!: KyUIOneRewardNodeLogic[];

  nCellIndex = 0;
  /** Sum that the player has to pay for the reward, in fen (0.01 yuan). Requests use it as the reward's id. */
  nCfgCellMoney = UNKNOWN;
  nActivityID = UNKNOWN;
  nCellSatus = emStatusUnFinish;

  /**
   * The animation starts here and not in `Init`, which runs again for each reward that the cell
   * takes over.
   */
  override start() {
    KyAnimationUtils.RunRedPointAct(this.nodePoint);
  }

  /** Shows a reward. Called again when the list reuses the cell for another reward. */
  Init(data: PBActivityTotalRechargeDataItem, _tableView: unknown, index: number) {
    this.nCellIndex = index;
    this.nCfgCellMoney = data.money;
    // If the activity is gone by now, the id becomes -1 and a later claim ends in a message
    // instead of a request.
    this.nActivityID = activityData()?.getTotalRechargeData()?.config_info?.id ?? UNKNOWN;
    this.nCellSatus = statusOf(data);
    const sum = `<color=#ffde00>${yuanOf(data.money)}</color>`;
    this.pregressLabel.text = `<b><color=#c6f4ff>今日累计充值达 </c>${sum}<color=#c6f4ff> 元</c></b>`;
    // The conditions exclude each other, so a claim button, a go-to button and the mark for a
    // claimed reward never show together. Each is set in both directions because the cell may
    // still show the previous reward's state.
    this.getButton.node.active = this.nCellSatus === emStatusUnGetReward;
    this.nodePoint.active = this.nCellSatus === emStatusUnGetReward;
    this.gotoButton.node.active = this.nCellSatus === emStatusUnFinish;
    this.labelGot.active = this.nCellSatus === emStatusGotReward;
    // Goes through the slots, not the rewards, so that slots left over from a longer list are
    // hidden. With two rewards, the slots from place 2 on disappear. Rewards beyond the last slot
    // aren't shown.
    for (const [place, slot] of this.rewardItemArr.entries()) {
      const reward = data.reward_items[place];
      slot.node.active = reward !== undefined;
      if (!reward) continue;
      slot.SetReward(reward.item_id, reward.item_count);
      slot.SetStatusGot(this.nCellSatus === emStatusGotReward);
    }
  }

  /**
   * An unfinished tier leads to the shop, an unclaimed one sends the request, and a claimed one
   * does nothing.
   */
  onRewardClickHandler() {
    const { nCellSatus, nCfgCellMoney, nActivityID, nCellIndex } = this;
    if (nCellSatus === emStatusUnFinish) {
      const { FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY, FISHING_UITYPE_COMMON_SHOP } = KyUIIDDefine;
      closePanel(FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY);
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_COMMON_SHOP);
    } else if (nCellSatus === emStatusUnGetReward && nCfgCellMoney >= 0 && nActivityID >= 0) {
      // The status isn't changed here: the cell looks the same until `Init` gets new data.
      KyNetFishingSender.sendDailyRechargeRewardReq(nActivityID, nCfgCellMoney);
    } else if (nCellSatus === emStatusUnGetReward) {
      toast(`配置错误,奖励不存在! nCellIndex:${nCellIndex} nActivityID:${nActivityID}`);
    }
  }
}
