import { DuDoreingNetState } from './DuDoreingNetState.ts';
import { KyNetStateDefine } from './KyNetStateDefine.ts';

export class DuDoreingNetDisconnectDispatchState extends DuDoreingNetState {
  override OnEnter() {
    this.NetChannel().CloseSocket();
  }

  override OnUpdate() {
    this.NetChannel().ChangeState(KyNetStateDefine.NETSTATE_GETHTTPLOGININFO);
  }
}
