import { findBlockingNotice } from '../../app/login/findBlockingNotice.ts';
import { KySceneWorldProcedureLogin } from '../../app/login/KySceneWorldProcedureLogin.ts';
import { MaintenanceWatch } from '../../app/login/MaintenanceWatch.ts';
import { host, type SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { TNetWorkWaitLogic } from '../../network/TNetWorkWaitLogic.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure, tableLogic } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

const CONFIRM_SECONDS = 5;
const NO_CONNECTION = '网络连接失败';

/**
 * Reconnects after a lost connection and returns the player to the hall. In a room, a message box asks the player
 * first. During maintenance, the panel shows the maintenance notice and waits.
 */
export class DuDoreingCommonReconnectLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingCommonReconnectLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_RECONNECT;

  // set by the template
  sprReconnectBg!: SceneNode;

  inReconnect = false;
  /** True if the connection was lost in the hall, false if in a room. */
  bWorld = false;
  bTriggerRemove = false;
  bShowBackLobby = false;
  bCanUpdate = false;
  /** Set while maintenance delays the reconnect. */
  maintenance: MaintenanceWatch | null = null;
  /** True after this reconnect has logged the player in again. */
  #isLoggedIn = false;
  /** True while the message box offers to return to the hall. */
  #isReturnOffered = false;

  override start() {
    tableLogic().SetIsShowReconnect(true);
    this.bCanUpdate = true;
    this.hear(KyEventType.EVENT_UI_DATA_LOGIN_SUCCESS, this.HandleReceiveLoginSuccess);
    this.hear(KyEventType.EVENT_UI_SERVICE_NET_TRYCONNECT_FAIL, this.HandleTryConnectFail);
    this.hear(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, this.HandleLoginFail);
    const { EVENT_UI_SHOW_VIEW, EVENT_UI_REMOVE_VIEW } = KyEventType;
    this.hear(EVENT_UI_SHOW_VIEW, this.#panelChanged);
    this.hear(EVENT_UI_REMOVE_VIEW, this.#panelChanged);
    // if the login failed before this panel opened, the panel has missed the event
    if (KySceneWorldProcedureLogin.strLoginFailure) this.HandleLoginFail();
  }

  /**
   * Called when a panel opens or closes. After the message box "return to the hall" has closed, it can be shown again.
   */
  #panelChanged(_event: number, panel: KyUIIDDefine) {
    if (panel !== KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX || !this.#isReturnOffered) return;
    this.#isReturnOffered = false;
    this.bShowBackLobby = false;
  }

  /** Begins a reconnect, unless one is already in progress. */
  override InitUIData([, bWorld]: readonly [bShowView: boolean, bWorld: boolean]) {
    if (this.inReconnect && !this.#isLoggedIn) return;
    this.bWorld = bWorld;
    const channel = Ky.KyGameWorld.GetNetWorkComponent().GetChannel();
    const isMaintained = this.CheckServerFix();
    this.sprReconnectBg.active = !isMaintained;
    if (isMaintained) {
      this.inReconnect = false;
      TNetWorkWaitLogic.instance?.HandleRoomClearMap();
      channel.CloseSocket();
      return;
    }
    this.inReconnect = true;
    this.#isLoggedIn = false;
    this.bTriggerRemove = false;
    this.bShowBackLobby = false;
    sendEvent(DuDoreingEvent.EVENT_GUIDE_CANCELTOUCHSHOOT_GUIDE, false);
    sendEvent(DuDoreingEvent.EVENT_GUIDE_SETAUTOSHOT_GUIDE, false);
    const serverData = Fish.GetServerData();
    serverData.ResetReceiveLobbyData();
    serverData.ResetMustGetMessage();
    channel.CloseSocket();
    tableLogic().RemoveNextRoomType();
    Ky.FishingNetMask.RemoveMask();
    if (bWorld) {
      this.ReConnectLogin();
      TNetWorkWaitLogic.instance?.HandleStartReconnect();
    } else TNetWorkWaitLogic.instance?.HandleRoomClearMap();
  }

  /** Shows the maintenance notice and returns true if maintenance keeps the player from logging in. */
  CheckServerFix() {
    const notice = this.#findMaintenance();
    this.maintenance = notice ? new MaintenanceWatch(notice.end_time) : null;
    if (!notice) return false;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE, [notice, true]);
    // the notice can be old, so ask the server whether the maintenance has ended
    this.maintenance?.check();
    return true;
  }

  #findMaintenance() {
    const player = TPlayerInfo.getInstance();
    return player.isWhiteUser ? undefined : findBlockingNotice(player.getWebWebAnnouncementsArr());
  }

  ReConnectLogin() {
    if (host.kind === 'wechat') KyPlatformUtils.Login();
    else Ky.KyGameWorld.GetNetWorkComponent().GetChannel().Run();
  }

  override KyOnUpdate(dt: number) {
    if (!this.bCanUpdate) return;
    if (this.maintenance) this.#awaitMaintenance(this.maintenance, dt);
    else if (this.bWorld) this.#updateInHall();
    else this.#updateInRoom();
  }

  #awaitMaintenance(maintenance: MaintenanceWatch, dt: number) {
    maintenance.step(dt);
    if (this.#findMaintenance()) return;
    sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE);
    this.InitUIData([!this.bWorld, this.bWorld]);
  }

  #updateInHall() {
    if (this.bTriggerRemove || !Fish.GetServerData().IsReceiveLobbyData()) return;
    this.bTriggerRemove = true;
    KyGameUtils.FishLog('Ky', '重连成功大厅');
    sendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    // if the hall is still loading, the loading screen opens the hall later
    if (!tableLogic().GetIsWorldResourceLoading()) {
      changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDMAIN);
    }
    this.RemoveReconnectPannel();
  }

  #updateInRoom() {
    if (this.bShowBackLobby) {
      if (Fish.GetServerData().IsReceiveLobbyData()) this.RemoveReconnectPannel();
      return;
    }
    const isRoomLoading = tableLogic().GetIsRoomResourceLoading();
    if (!isRoomLoading || tableLogic().GetbIsSenderRoomReady()) this.ShowBackToLobbyMessageBox();
  }

  ShowBackToLobbyMessageBox() {
    this.bShowBackLobby = true;
    Ky.KyUIWorldShowCommonPopBox('网络开小差啦！\n返回大厅继续游戏', () => {
      this.#isReturnOffered = false;
      this.ReConnectLogin();
      if (tableLogic().GetIsRoomResourceLoading()) {
        tableLogic().SetIsRoomResourceLoading(false);
        sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING);
      }
      if (Fish.IsInFishingLobby()) return;
      changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMREADYENTERWORLD);
    });
    this.#isReturnOffered = true;
  }

  /** Processes the messages that were held back during the login. */
  HandleReceiveLoginSuccess() {
    this.#isLoggedIn = true;
    const network = Ky.KyGameWorld.GetNetWorkComponent();
    network.GetNetReceiver().GetMsgQueue().Unlock();
    network.GetNetSender().repeatSendGamePayReq();
  }

  /**
   * If the connection was lost in a room, the player can retry without limit. In the hall, a failed reconnect leads
   * back to the login.
   */
  HandleTryConnectFail() {
    if (!this.bWorld) {
      this.bShowBackLobby = false;
      return;
    }
    this.node.active = false;
    this.#leaveAfter(NO_CONNECTION, () => {
      KySceneWorldProcedureLogin.strLoginFailure = NO_CONNECTION;
      sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
    });
    this.#remove();
    // drop the unanswered requests: the connection is closed
    TNetWorkWaitLogic.instance?.HandleRoomClearMap();
  }

  /** Called when the server has refused the login. Returns to the login screen, which shows the reason. */
  HandleLoginFail() {
    changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING);
  }

  /** No code calls this yet. */
  HandleReceiveEnterRoomResponse(_event: number, _roomType: number, result: number) {
    if (result === 0) return;
    this.#leaveAfter(`进入房间失败 nResult=${result}`, () => this.sendRemove());
  }

  /** Shows `reason` in a message box, then returns to the login. */
  #leaveAfter(reason: string, confirmed: () => void) {
    const leave = () => {
      KyGameUtils.FishError('Ky', reason);
      confirmed();
      changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING);
    };
    Ky.KyUIWorldShowCommonPopBox(reason, leave, 1, CONFIRM_SECONDS);
  }

  RemoveReconnectPannel() {
    this.#remove();
    TNetWorkWaitLogic.instance?.HandleReconnectSuccess();
  }

  #remove() {
    this.sendRemove();
    Ky.FishingNetMask.RemoveMask();
  }

  /** Keeps the template loaded, because without a connection it couldn't be loaded again. */
  override onDestroy() {
    super.onDestroy(true);
    this.bCanUpdate = false;
    this.inReconnect = false;
    tableLogic().SetIsShowReconnect(false);
  }
}
