import { Ky } from '../../framework/Ky.ts';
import { KyFSMState } from '../../framework/states/KyFSMState.ts';
import type { KyNetWorkChannel } from '../KyNetWorkChannel.ts';

/** Base class for the states of `KyNetWorkChannel`. */
export class DuDoreingNetState extends KyFSMState<KyNetWorkChannel> {
  NetChannel() {
    return this.owner;
  }

  protected get sender() {
    return Ky.KyGameWorld.GetNetWorkComponent().GetNetSender();
  }

  protected get events() {
    return Ky.KyGameWorld.GetEventComponent();
  }
}
