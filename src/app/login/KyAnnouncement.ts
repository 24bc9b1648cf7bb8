import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { findBlockingNotice } from './findBlockingNotice.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';
import { MaintenanceWatch } from './MaintenanceWatch.ts';

/** Requests the server's settings and announcements. Continues with the login when there is no maintenance. */
export class KyAnnouncement extends KyProcedure {
  /** Seconds since the last request. */
  waitingResTime = 0;
  readonly maxWaitTime = 2;
  /** Number of requests without a response. Set to 0 when the message box about the lost connection is closed. */
  currentTryCount = 0;
  readonly tryMaxCount = 2;
  /** Set only during a maintenance. */
  maintenance: MaintenanceWatch | null = null;
  bShowingMessageBox = false;

  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KyAnnouncement OnEnter!');
    this.currentTryCount = 0;
    this.bShowingMessageBox = false;
    // this function can be called again, but `AddListener` ignores listeners that were already added
    const events = Ky.KyGameWorld.GetEventComponent();
    const { EVENT_WEB_NOTICE, EVENT_UI_SHOW_VIEW, EVENT_UI_HIDE_VIEW, EVENT_UI_REMOVE_VIEW } = KyEventType;
    events.AddListener(
      this.onNetAnnouncementResponder,
      EVENT_WEB_NOTICE,
      'KyAnnouncement:onNetAnnouncementResponder',
      this,
    );
    const key = 'KyAnnouncement:panelChanged';
    events.AddListener(this.#panelChanged, EVENT_UI_SHOW_VIEW, key, this);
    events.AddListener(this.#panelChanged, EVENT_UI_HIDE_VIEW, key, this);
    events.AddListener(this.#panelChanged, EVENT_UI_REMOVE_VIEW, key, this);
    this.ReTryGetAnnouncement();
  }

  override OnUpdate(fDelta: number) {
    if (this.maintenance) {
      this.maintenance.step(fDelta);
      return;
    }
    this.waitingResTime += fDelta;
    if (this.waitingResTime <= this.maxWaitTime || this.bShowingMessageBox) return;
    this.currentTryCount++;
    if (this.currentTryCount <= this.tryMaxCount) this.ReTryGetAnnouncement();
    else this.#askPlayer();
  }

  #askPlayer() {
    Ky.KyUIWorldShowCommonPopBox('网络信号中断，请检查网络连接！', () => {
      this.#messageBoxClosed();
      this.ReTryGetAnnouncement();
    });
    this.bShowingMessageBox = true;
  }

  /** Called when a panel opens or closes. */
  #panelChanged(_event: number, panel: KyUIIDDefine) {
    if (panel === KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX && this.bShowingMessageBox)
      this.#messageBoxClosed();
  }

  #messageBoxClosed() {
    this.bShowingMessageBox = false;
    this.currentTryCount = 0;
  }

  ReTryGetAnnouncement() {
    this.waitingResTime = 0;
    Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().reqSwitchParameterJson();
  }

  /** Starts the login, unless there is a maintenance. */
  onNetAnnouncementResponder(_event: number, announcements: PBSysAnnouncementItem[], isWhiteUser: boolean) {
    if (this.owner.procedureStateMachine?.CurrentState() !== this) return;
    const notice = isWhiteUser ? undefined : findBlockingNotice(announcements);
    this.maintenance = notice ? new MaintenanceWatch(notice.end_time) : null;
    if (!notice) this.owner.ChangeProcedure(KySceneWorldProcedureDefine.PROCEDURE_LOGIN);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KyAnnouncementKyAnnouncement OnExitOnExit!');
  }
}
