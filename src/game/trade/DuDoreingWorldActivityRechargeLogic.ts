/*
 * Shows the period of the payment activity, today's paid sum and a list of reward tiers. The list
 * needs both the activity's data and the cell's template, which is loaded only after the opening
 * animation. Both the end of loading and news from the server therefore call the same method,
 * which does nothing until the template is there. The template is released when the window is
 * destroyed.
 */
import type { Label, RichText, SceneNode, ScrollView, Template } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PBClientActivityInfo } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { activityData } from '../core/shortcuts.ts';
import { show } from '../widgets/frames/index.ts';
import { KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';
import { sortedTiers } from './rechargeTiers.ts';
import { yuanOf } from './yuanOf.ts';

const CELL = 'fishing_world_activity_rechargeCell';
const GAP = 6;

const HELP = [
  '1.活动期间，当天玩家的充值总值达到指定值即可领取奖励',
  '2.每日累充活动在每天24点结算一次，并会重置活动奖励',
  '3.未能及时领取的奖励将会在每日结算后，通过邮件的方式发放给玩家',
].join('\n');

/**
 * The server's times are in seconds, the formatter takes milliseconds.
 */
const dateOf = (seconds: number) => KyTimeUtil.GetFormatYearMontyDayStringByTime(seconds * 1000);

/** Rewards for the sum that the player pays in one day. */
export class DuDoreingWorldActivityRechargeLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldActivityRechargeLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDACTIVITY_ZORDER;

  // set by the template
  activityTimeValueLabel!: Label;
  scrollView!: ScrollView;
  labelTodayRecharge!: RichText;
  nodeActOver!: SceneNode;
  btnOpenHelp!: SceneNode;
  nodeHelp!: SceneNode;
  /** Box of the help text, which grows when it opens. */
  nodeHelpBg!: SceneNode;
  labelHelp!: Label;

  /**
   * Created with the first list and then kept, so that later data only replaces the items.
   */
  tableViewUtils: KyTableViewUtils | null = null;
  /**
   * Also records that this window holds the loaded template and has to release it.
   */
  prefabRechargeItem: Template | null = null;
  rechargeActivityData: PBClientActivityInfo | null = null;

  override onLoad() {
    super.onLoad();
    const { EVENT_NOTICE_UI_RESET_ACTIVITYVIEW, EVENT_SCENE_EXITWORLD } = DuDoreingEvent;
    this.hear(EVENT_NOTICE_UI_RESET_ACTIVITYVIEW, this.HandleGetServerData);
    this.hear(EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
    this.nodeHelp.active = false;
    this.setDailyRechargeData();
    KyAnimationUtils.RunRedPointAct(this.btnOpenHelp);
  }

  /**
   * Fills the texts above the list. Without an activity it shows a message whose callback closes
   * the window, and returns before it reads the missing dates.
   */
  setDailyRechargeData() {
    this.rechargeActivityData = activityData()?.getTotalRechargeData() ?? null;
    const activity = this.rechargeActivityData?.config_info;
    this.nodeActOver.active = !activity;
    if (!activity) {
      this.activityTimeValueLabel.text = '已结束';
      const text = '今日活动已结束,未领取的奖励\n将通过邮件发送,请注意查收';
      Ky.KyUIWorldShowCommonPopBox(text, () => this.close());
      return;
    }
    this.activityTimeValueLabel.text = `${dateOf(activity.begin_time)}至${dateOf(activity.end_time)}`;
    const paid = yuanOf(activityData()?.getPlayerTodayRechargeNum() ?? 0);
    this.labelTodayRecharge.text = `<color=#ffffff>今日已充值</c><color=#ffde00>${paid}</color><color=#ffffff>元</c>`;
  }

  /** Builds the list when the window has opened. */
  override ScaleActionCallfunc() {
    const resources = Ky.KyGameWorld.GetResourceComponent();
    resources.LoadPrefabModuleByName(CELL, (template) => {
      // The window can be closed while the template loads. `onDestroy` has then found no template
      // to release, so it must be released here.
      if (!this.node.isValid) {
        resources.ReleasePrefabModuleRes(CELL);
        return;
      }
      // Must be set before the list is built, as the method returns early without it.
      this.prefabRechargeItem = template;
      this.resetDailyRechargeView();
    });
  }

  resetDailyRechargeView() {
    if (!this.prefabRechargeItem) return;
    // If the activity has ended, an existing list is emptied, but a new one isn't created.
    const tiers = this.rechargeActivityData ? sortedTiers() : [];
    if (this.tableViewUtils) this.tableViewUtils.ResetItemData(tiers);
    else if (this.rechargeActivityData) {
      this.tableViewUtils = new KyTableViewUtils();
      this.tableViewUtils.Init(tiers, this.scrollView, this.prefabRechargeItem, GAP);
    }
  }

  HandleGetServerData() {
    this.setDailyRechargeData();
    this.resetDailyRechargeView();
  }

  onClickHandler() {
    this.PlayBtnClickEffect();
    this.close();
  }

  OpenHelp() {
    this.PlayBtnClickEffect();
    show(this.nodeHelp, true, 0.15);
    this.labelHelp.text = HELP;
    // Stops an animation that may still run from a quick close, so that it doesn't work against
    // the new one.
    this.nodeHelpBg.stopAllActions();
    KyAnimationUtils.ScaleToShow2(this.nodeHelpBg, 1);
  }

  CloseHelp() {
    this.PlayBtnClickEffect();
    show(this.nodeHelp, false, 0.15);
    KyAnimationUtils.ScaleToHide(this.nodeHelpBg);
  }

  HandleExitWorld() {
    this.sendRemove();
  }

  override onDestroy() {
    super.onDestroy();
    // Releases only what was stored. If loading hasn't finished, the callback above takes care of
    // it.
    if (this.prefabRechargeItem) Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleRes(CELL);
  }
}
