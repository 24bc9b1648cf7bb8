import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';

/** A panel that goes when the player leaves the room. */
export class RoomPanel extends KyUILogic {
  static override readonly className: string = 'RoomPanel';

  override onLoad() {
    super.onLoad();
    const key = `${this.className}_HandleExitRoom`;
    this.AddEventListener(this.HandleExitRoom, DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, key);
    // asked for in a room that was left before this was loaded
    if (Fish.IsInFishingLobby()) this.HandleExitRoom();
  }

  HandleExitRoom() {
    this.sendRemove();
  }
}
