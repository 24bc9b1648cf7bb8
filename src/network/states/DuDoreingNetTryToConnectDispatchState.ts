import { KyEventType } from '../../framework/events/KyEventType.ts';
import { GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyDomainInfo } from '../KyDomainInfo.ts';
import type { KyNetWorkChannel } from '../KyNetWorkChannel.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';
import { KyNetStateDefine } from './KyNetStateDefine.ts';

/** Opens the socket. When the socket is open, `KyNetWorkChannel.OnConnectServer` changes the state. */
export class DuDoreingNetTryToConnectDispatchState extends DuDoreingNetState {
  fWaitingTime = 0;
  /** Number of attempts to connect since this state was entered. */
  nTryToLinkUrlCounts = 0;
  readonly nWaitMostTime = 40;
  readonly nNeedTryCounts = 2;

  constructor(strName: string, owner: KyNetWorkChannel) {
    super(strName, owner);
    this.events.AddListener(
      this.#retryNow,
      KyEventType.EVENT_DATA_OPENSOCKTROOM_ERROR,
      'DuDoreingNetTryToConnectDispatchState_OnError',
      this,
    );
  }

  override OnEnter() {
    this.nTryToLinkUrlCounts = 0;
    this.fWaitingTime = this.nWaitMostTime;
  }

  override OnUpdate(dt: number) {
    this.fWaitingTime += dt;
    if (this.fWaitingTime < this.nWaitMostTime) return;
    this.fWaitingTime = 0;
    if (this.nTryToLinkUrlCounts >= this.nNeedTryCounts) this.#giveUp();
    else this.#connect();
  }

  #connect() {
    const channel = this.NetChannel();
    const [address = ''] = KyDomainInfo.mapServerDomainInfo.keys();
    this.nTryToLinkUrlCounts++;
    if (channel.IsSocketConnected()) channel.CloseSocket();
    channel.TryToConnect(address);
  }

  #giveUp() {
    this.NetChannel().ChangeState(KyNetStateDefine.NETSTATE_FAILEDCONNECTED);
    if (KyAppDefine.GetGameType() !== GameType.enumGameTypeWorld) return;
    this.events.SendEvent(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, '网络不给力,请稍后重试!!');
  }

  #retryNow() {
    if (this.NetChannel().IsCurrent(this)) this.fWaitingTime = this.nWaitMostTime;
  }
}
