import { Ky } from '../../framework/Ky.ts';
import { KyFSMState } from '../../framework/states/KyFSMState.ts';
import type { KyNetWorkChannel } from '../KyNetWorkChannel.ts';

/** A state of the channel. Waiting times are in seconds and added up in `OnUpdate`. */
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
