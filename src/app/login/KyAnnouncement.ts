import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { findBlockingNotice } from './findBlockingNotice.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';
import { MaintenanceWatch } from './MaintenanceWatch.ts';

/** Requests the switch file and the announcements until they arrive. During a maintenance, the login doesn't start. */
export class KyAnnouncement extends KyProcedure {
  /** Seconds since the last request. */
  waitingResTime = 0;
  readonly maxWaitTime = 2;
  /** Repeated requests since the last message box. */
  currentTryCount = 0;
  readonly tryMaxCount = 2;
  /** Set during a maintenance. */
  maintenance: MaintenanceWatch | null = null;
  bShowingMessageBox = false;

  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KyAnnouncement OnEnter!');
    this.currentTryCount = 0;
    this.bShowingMessageBox = false;
    // at later entries, these listeners exist already, and adding them again changes nothing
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

  /** The message box can also close without a tap, when another one replaces it. The requests continue then too. */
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

  /** Ignores late responses to earlier requests, which can arrive after the next step has begun. */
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
