import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';

/** State after all attempts to connect have failed. The channel does nothing more until `Run` is called. */
export class DuDoreingNetFailedConnectServerState extends DuDoreingNetState {
  override OnEnter() {
    this.NetChannel().CloseSocket();
    KyGameUtils.FishError('Net', 'connecting failed');
    this.events.SendEvent(KyEventType.EVENT_UI_SERVICE_NET_TRYCONNECT_FAIL);
  }
}
