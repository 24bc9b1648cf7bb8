import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';

export class DuDoreingNetLoginSuccessState extends DuDoreingNetState {
  override OnEnter() {
    KyGameUtils.FishLog('Net', 'logged in');
    // the device may have slept since the server last told its time
    this.sender.refreshAnnouncements();
  }
}
