import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import type { KyNetWorkChannel } from '../KyNetWorkChannel.ts';
import { loginTryTotal, setLoginTryTotal } from '../loginTryTotal.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';
import { KyNetStateDefine } from './KyNetStateDefine.ts';

/** Sends the login request. Repeats the login once if the server doesn't respond. */
export class DuDoreingNetTryLoginState extends DuDoreingNetState {
  fWaitingTime = 0;
  /** Number of login requests since this state was entered. */
  nTryCounts = 0;
  readonly nWaitMostTime = 5;
  readonly nNeedTryCounts = 3;

  constructor(strName: string, owner: KyNetWorkChannel) {
    super(strName, owner);
    setLoginTryTotal(0);
  }

  override OnEnter() {
    this.fWaitingTime = 0;
    this.nTryCounts = 0;
  }

  override OnUpdate(dt: number) {
    if (this.nTryCounts === 0 && loginTryTotal() <= this.nNeedTryCounts) this.#askForLogin();
    this.fWaitingTime += dt;
    if (this.fWaitingTime < this.nWaitMostTime) return;
    this.fWaitingTime = 0;
    setLoginTryTotal(loginTryTotal() + 1);
    if (loginTryTotal() > this.nNeedTryCounts) this.#giveUp();
    else this.NetChannel().ChangeState(KyNetStateDefine.NETSTATE_GETHTTPLOGININFO);
  }

  #askForLogin() {
    this.nTryCounts++;
    setLoginTryTotal(loginTryTotal() + 1);
    const queue = Ky.KyGameWorld.GetNetWorkComponent().GetNetReceiver().GetMsgQueue();
    queue.Reset();
    queue.Lock();
    this.sender.SendLoginReq();
  }

  #giveUp() {
    this.events.SendEvent(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, '网络不给力,请稍后重试!!');
    this.NetChannel().ChangeState(KyNetStateDefine.NETSTATE_FAILEDCONNECTED);
    this.events.SendEvent(KyEventType.EVENT_DATA_OPENSOCKTROOM_ERROR);
  }
}
