import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';
import { KyNetStateDefine } from './KyNetStateDefine.ts';

export class DuDoreingNetConnectedDispatchState extends DuDoreingNetState {
  override OnEnter() {
    KyGameUtils.FishLog('Net', 'connected');
  }

  override OnUpdate() {
    this.NetChannel().ChangeState(KyNetStateDefine.NETSTATE_TRYTOLOGIN);
  }
}
