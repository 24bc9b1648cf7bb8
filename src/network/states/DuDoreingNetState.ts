import { Ky } from '../../framework/Ky.ts';
import { KyFSMState } from '../../framework/states/KyFSMState.ts';
import type { KyNetWorkChannel } from '../KyNetWorkChannel.ts';

/** A step on the way from nothing to a logged-in connection. Times are seconds, summed up from the updates. */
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
