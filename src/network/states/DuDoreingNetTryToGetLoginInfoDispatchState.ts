import { host } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { KyNetWorkChannel } from '../KyNetWorkChannel.ts';
import { platform } from '../NetworkPlatform.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';
import { KyNetStateDefine } from './KyNetStateDefine.ts';

/** Requests the token and the address of the game server over HTTP. Repeats the request until there is a response. */
export class DuDoreingNetTryToGetLoginInfoDispatchState extends DuDoreingNetState {
  fWaitingTime = 0;
  nTryHttpReqCounts = 0;
  readonly nWaitMostTime = 2;
  readonly nMaxTryCounts = 3;
  /** True while the player is signing in at Huawei. */
  bSendHWLogin = false;
  bShowingMessageBox = false;

  constructor(strName: string, owner: KyNetWorkChannel) {
    super(strName, owner);
    const key = 'DuDoreingNetTryToGetLoginInfoDispatchState';
    this.events.AddListener(this.#loginInfoArrived, KyEventType.EVENT_NET_GET_LOGININFO_SUCCESS, key, this);
    this.events.AddListener(this.#noteFailure, KyEventType.EVENT_NET_GET_LOGININFO_FAILED, key, this);
    // delayed, because listeners can't be added to an event while it is being sent
    this.events.DelayAddListener(this.#panelChanged, KyEventType.EVENT_UI_SHOW_VIEW, key, this);
    this.events.DelayAddListener(this.#panelChanged, KyEventType.EVENT_UI_HIDE_VIEW, key, this);
    this.events.DelayAddListener(this.#panelChanged, KyEventType.EVENT_UI_REMOVE_VIEW, key, this);
  }

  override OnEnter() {
    this.fWaitingTime = 0;
    this.bSendHWLogin = false;
    this.sender.GetHttpLoginInfo();
  }

  override OnExit() {
    if (!this.NetChannel().IsCurrent(this)) this.nTryHttpReqCounts = 0;
  }

  override OnUpdate(dt: number) {
    this.fWaitingTime += dt;
    if (this.fWaitingTime > this.nWaitMostTime) this.#tryAgain();
    if (this.bSendHWLogin) this.#takeHuaweiSignIn();
  }

  #tryAgain() {
    this.fWaitingTime = 0;
    this.nTryHttpReqCounts++;
    if (this.nTryHttpReqCounts <= this.nMaxTryCounts) {
      if (host.kind === 'wechat') platform.Login();
      else this.sender.GetHttpLoginInfo();
    } else if (!this.bShowingMessageBox) {
      this.sender.GetHttpLoginInfo();
      Ky.KyUIWorldShowCommonPopBox('通讯信号中断，请检查网络连接！', () => this.#confirmed());
      this.bShowingMessageBox = true;
    }
  }

  #confirmed() {
    this.#messageBoxClosed();
    // The server may have responded while the message box was open. The game is then already connecting, and another
    // login would close that connection.
    if (!this.NetChannel().IsCurrent(this)) return;
    if (host.kind === 'wechat') {
      platform.Login();
    } else if (KyAppDefine.IsHWApk()) {
      platform.huaweiLogin();
      this.bSendHWLogin = true;
    }
  }

  #takeHuaweiSignIn() {
    const player = platform.getHWPlayerInfo();
    if (player.length <= 5) return;
    platform.tGameData.wxCode = player;
    platform.StartLogin();
    this.bSendHWLogin = false;
  }

  /**
   * Opens the socket after the HTTP login. If the game has already gone on to another state, ignores the response,
   * because a new socket could replace a working one.
   */
  #loginInfoArrived() {
    const channel = this.NetChannel();
    if (!channel.IsCurrent(this)) return;
    platform.EndLogins();
    this.fWaitingTime = this.nWaitMostTime;
    if (!channel.IsSocketConnecting()) channel.ChangeState(KyNetStateDefine.NETSTATE_TRYTOCONNECT);
  }

  #noteFailure() {
    KyGameUtils.FishError('Net', '收到登录的信息 有错误,');
  }

  /** Notices when the message box closes without a tap. */
  #panelChanged(_event: number, panel: number) {
    const { FISHING_UITYPE_COMMON_COMMONBOX } = KyUIIDDefine;
    if (panel === FISHING_UITYPE_COMMON_COMMONBOX && this.bShowingMessageBox) this.#messageBoxClosed();
  }

  #messageBoxClosed() {
    this.bShowingMessageBox = false;
    this.nTryHttpReqCounts = 0;
  }
}
