/*
 * Shows the entry for the payment rewards with a countdown, and opens their window on a click. The
 * activity's data is kept in a field, from which a check derives once a second whether the
 * activity is open. That check also sets the flag that the click handler reads. Server news runs
 * the same check and decides about the red point.
 */
import type { Label, SceneNode } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PBClientActivityInfo } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { activityData, toast } from '../core/shortcuts.ts';
import { claimableTiers } from './rechargeTiers.ts';

const DAY = 86_400;
const HOUR = 3600;
const MINUTE = 60;

/**
 * Below one minute only seconds are shown, otherwise days, hours and minutes, each rounded down.
 * For example, 93,784 seconds give 1 day, 2 hours and 3 minutes, and the last 4 seconds are
 * dropped.
 */
function leftText(seconds: number) {
  if (seconds < MINUTE) return `离结束还有: ${seconds}秒`;
  const [days, hours] = [Math.floor(seconds / DAY), Math.floor((seconds % DAY) / HOUR)];
  return `离结束还有: ${days}天${hours}小时${Math.floor((seconds % HOUR) / MINUTE)}分`;
}

/** Lists the activities, which are open for a limited time. So far, there is only one: rewards for payments. */
export class DuDoreingWorldActivityLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldActivityLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_ACTIVITY;
  override nZOrder = KyUIZOrder.FISHING_WORLDACTIVITY_ZORDER;

  // set by the template
  nodeRecharge!: SceneNode;
  nodeRechargeRedPoint!: SceneNode;
  /** Shown if there is no activity. */
  nodeUnOpen!: SceneNode;
  labelRecharge!: Label;

  rechargeActivityData: PBClientActivityInfo | null = null;
  bActivityClose = false;

  get #module() {
    return activityData();
  }

  override onLoad() {
    super.onLoad();
    const { EVENT_NOTICE_UI_RESET_ACTIVITYVIEW, EVENT_SCENE_EXITWORLD } = DuDoreingEvent;
    this.hear(EVENT_NOTICE_UI_RESET_ACTIVITYVIEW, this.HandleGetServerData);
    this.hear(EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
    this.rechargeActivityData = this.#module?.getTotalRechargeData() ?? null;
    // In WeChat on iOS the entry stays hidden even if there is an activity. The check that runs
    // each second can only hide the entry, so it doesn't undo this.
    this.#showEntry(!KyGameUtils.IsWechatIOS());
    this.HandleGetServerData();
    // The method is an arrow function in a field, so it keeps its `this` when the scheduler calls
    // it.
    this.schedule(this.CountActivityLeftTime, 1);
  }

  #showEntry(isShown: boolean) {
    this.nodeRecharge.active = isShown;
    this.nodeUnOpen.active = !isShown;
  }

  /** Updates the remaining time and returns true if the activity is open. */
  CountActivityLeftTime = () => {
    // Without data both times are 0, which lies before the present, so the activity counts as
    // closed. Both ends of the period are inclusive.
    const { begin_time = 0, end_time = 0 } = this.rechargeActivityData?.config_info ?? {};
    const now = KyTimeUtil.GetServerDateSeconds();
    const isOpen = this.rechargeActivityData !== null && begin_time <= now && now <= end_time;
    this.bActivityClose = !isOpen;
    this.labelRecharge.text = isOpen ? leftText(end_time - now) : '未开始';
    // The check only switches the red point off, for example when time runs out. Switching it on
    // needs a claimable reward, too.
    if (!isOpen) this.nodeRechargeRedPoint.active = false;
    if (!this.rechargeActivityData) this.#showEntry(false);
    return isOpen;
  };

  HandleGetServerData() {
    const canClaim = claimableTiers().length > 0;
    const isOpen = this.CountActivityLeftTime();
    // Must follow the check, which supplies `isOpen`.
    this.nodeRechargeRedPoint.active = canClaim && isOpen;
    this.nodeRechargeRedPoint.scale = 1;
    KyAnimationUtils.RunRedPointAct(this.nodeRechargeRedPoint);
    this.rechargeActivityData = this.#module?.getTotalRechargeData() ?? null;
    if (this.rechargeActivityData) return;
    this.bActivityClose = true;
    this.labelRecharge.text = '未开始';
  }

  OnClickRecharge() {
    this.PlayBtnClickEffect();
    // Relies on the last check, so the flag can be about a second old.
    if (this.bActivityClose) toast('活动未开始.');
    else {
      const { FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY } = KyUIIDDefine;
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY);
    }
  }

  OnclickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }

  HandleExitWorld() {
    this.sendRemove();
  }
}
