import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNetState } from './DuDoreingNetState.ts';

export class DuDoreingNetLoginSuccessState extends DuDoreingNetState {
  override OnEnter() {
    KyGameUtils.FishLog('Net', 'logged in');
    // the response corrects the game's clock, which may have stopped while the device was asleep
    this.sender.refreshAnnouncements();
  }
}
