import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';

export class DuDoreingNetLoginSuccessState extends DuDoreingNetState {
  override OnEnter() {
    KyGameUtils.FishLog('Net', 'logged in');
    // The response with the announcements also contains the server's time. It corrects the game's clock, which may have
    // stopped while the device was asleep.
    this.sender.refreshAnnouncements();
  }
}
