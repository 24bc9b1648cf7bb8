import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import {
  emActivityType,
  type PBClientActivityInfo,
  type PBCsGameActivityEndBroadMsg,
  type PBCsGameActivityStartBroadMsg,
  type PBPlayerActivityInfo,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';

const isRecharge = ({ config_info }: PBClientActivityInfo) =>
  config_info?.atype === emActivityType.TotalRecharge;

/** The server's current activities, and the sum of the player's payments of today. */
export class TActivityDataModule extends KyDataBasicModule {
  static override readonly className: string = 'TActivityDataModule';

  m_activityDataArr: PBClientActivityInfo[] = [];
  /** The activity that rewards payments. */
  activityRechargeItemData: PBClientActivityInfo | null = null;
  bRechargeActOpen = false;
  /** Sum of today's payments, in fen (0.01 yuan). */
  nPlayerTodayRecharge = 0;
  /** Payment goals (in fen) for which the player has claimed the reward today. */
  nPlayerTodayReward_states: number[] = [];

  override registerListeners() {
    const { CS_MSG_GAME_ACTIVITY_START_BROAD, CS_MSG_GAME_ACTIVITY_END_BROAD } = ZbNetCommond;
    this.hear(CS_MSG_GAME_ACTIVITY_START_BROAD, this.onActivityStartBroadMsg);
    this.hear(CS_MSG_GAME_ACTIVITY_END_BROAD, this.onActivityEndBroadMsg);
  }

  onActivityStartBroadMsg(_event: number, { activities }: PBCsGameActivityStartBroadMsg) {
    this.m_activityDataArr = activities;
    const recharge = activities.find(isRecharge);
    if (recharge) {
      this.bRechargeActOpen = true;
      this.#takeProgress(recharge.player_info);
    }
    this.#tell();
  }

  onActivityEndBroadMsg(_event: number, { activity_id }: PBCsGameActivityEndBroadMsg) {
    const place = this.m_activityDataArr.findIndex(
      (activity) => isRecharge(activity) && activity.config_info?.id === activity_id,
    );
    if (place >= 0) {
      this.m_activityDataArr.splice(place, 1);
      this.bRechargeActOpen = false;
      this.nPlayerTodayRecharge = 0;
      this.activityRechargeItemData = null;
    }
    this.#tell();
  }

  resetPlayerTotalRechargeData(playerInfo: PBPlayerActivityInfo | null) {
    this.#takeProgress(playerInfo);
    this.#tell();
  }

  #takeProgress(playerInfo: PBPlayerActivityInfo | null) {
    this.nPlayerTodayRecharge = playerInfo?.total_recharge_data?.money ?? 0;
    this.nPlayerTodayReward_states = playerInfo?.total_recharge_data?.reward_states ?? [];
  }

  #tell() {
    sendEvent(DuDoreingEvent.EVENT_NOTICE_UI_RESET_ACTIVITYVIEW);
  }

  getPlayerTodayRechargeNum() {
    return this.nPlayerTodayRecharge;
  }

  getPlayerTodayReward_states() {
    return this.nPlayerTodayReward_states;
  }

  /** Returns the activity that rewards payments, or null if there is none. */
  getTotalRechargeData() {
    if (!this.bRechargeActOpen || KyGameUtils.IsWechatIOS()) return null;
    this.activityRechargeItemData ??= this.m_activityDataArr.find(isRecharge) ?? null;
    return this.activityRechargeItemData;
  }
}
