import type { SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TAllMissionManager } from '../data/TAllMissionManager.ts';
import {
  canSignIn,
  hasActivity,
  hasInviteReward,
  hasMail,
  hasRelief,
  isActivityRunning,
} from './redPointChecks.ts';

/** Red dots on the buttons of the hall's main panel. They mean that something waits for the player there. */
export class HallRedPoints extends KyUILogic {
  static override readonly className: string = 'HallRedPoints';

  // set by the template
  mailBtnRedPoint!: SceneNode;
  moreMenuRedPoint!: SceneNode;
  dailySignRedPoint!: SceneNode;
  missionRedPoint!: SceneNode;
  nodeActivityRedPoint!: SceneNode;
  inviteRedPoint!: SceneNode;
  relifeBtnRedPoint!: SceneNode;

  override onLoad() {
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.#checkAll);
    this.hear(DuDoreingEvent.EVENT_NEW_DAY, this.#checkAll);
    this.hear(DuDoreingEvent.EVENT_UI_HANDLE_MAIL_NEW_NOTIFY, this.OnCheckMailNotice);
    this.hear(DuDoreingEvent.EVENT_UI_HANDLE_MAIL_DATA_CHANGED, this.OnCheckMailNotice);
    this.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE, this.CheckUserReliefTimes);
    this.hear(DuDoreingEvent.EVENT_HANDLE_REFRESH_USER_RELIEF_TIME, this.CheckUserReliefTimes);
    this.hear(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, this.OnCheckDailySignRedPoint);
    this.hear(DuDoreingEvent.EVENT_MISSION_CHANGE_CAN_GET, this.ShowMissionNotice);
    this.hear(DuDoreingEvent.EVENT_NOTICE_UI_RESET_ACTIVITYVIEW, this.HandleGetActivityServerData);
    this.hear(DuDoreingEvent.EVENT_UI_WORLD_INVITE_RESET, this.HandleGetInviteServerData);
  }

  /** Called when the panel opens, and each time it is shown again. */
  override onEnable() {
    this.OnCheckMailNotice();
    this.CheckUserReliefTimes();
    // sends EVENT_MISSION_CHANGE_CAN_GET, which updates the red dot of the missions
    TAllMissionManager.getInstance().CheckHasMissionFinishedNotGet();
  }

  override start() {
    for (const point of [this.inviteRedPoint, this.nodeActivityRedPoint, this.missionRedPoint]) {
      KyAnimationUtils.RunRedPointAct(point);
    }
    this.#checkDay();
    this.schedule(this.CountActivityLeftTime, 1);
  }

  #checkDay() {
    this.OnCheckDailySignRedPoint();
    this.HandleGetActivityServerData();
    this.HandleGetInviteServerData();
  }

  #checkAll() {
    this.onEnable();
    this.#checkDay();
  }

  OnCheckMailNotice() {
    this.mailBtnRedPoint.active = hasMail();
  }

  ShowMissionNotice(_event: number, bShow: boolean) {
    this.missionRedPoint.active = bShow;
  }

  /**
   * Updates the red dots of the daily sign-in. After a sign-in, this is called with `event`, and the dots disappear.
   */
  OnCheckDailySignRedPoint(event?: number) {
    const canSign = event === undefined && canSignIn();
    this.dailySignRedPoint.active = canSign;
    this.moreMenuRedPoint.active = canSign;
  }

  HandleGetActivityServerData() {
    this.nodeActivityRedPoint.active = hasActivity();
  }

  /** Hides the red dot when the activity ends while the hall is open. */
  CountActivityLeftTime = () => {
    if (!isActivityRunning()) this.nodeActivityRedPoint.active = false;
  };

  HandleGetInviteServerData() {
    this.inviteRedPoint.active = hasInviteReward();
  }

  CheckUserReliefTimes() {
    this.relifeBtnRedPoint.active = hasRelief();
  }
}
