import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';

/** A panel that closes when the player leaves the room. */
export class RoomPanel extends KyUILogic {
  static override readonly className: string = 'RoomPanel';

  /** Layer of the panel. This layer covers the room's buttons. */
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleExitRoom);
    // the player may have left the room while this panel was loading
    if (Fish.IsInFishingLobby()) this.HandleExitRoom();
  }

  HandleExitRoom() {
    this.sendRemove();
  }
}
