import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { RoomPanel } from './RoomPanel.ts';

const tellRoom = (isShowing: boolean) => sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, isShowing);

/** A window over the fight. While it is open, the room doesn't announce changes in the ranking. */
export class RoomPopUp extends RoomPanel {
  static override readonly className: string = 'RoomPopUp';

  override onLoad() {
    super.onLoad();
    tellRoom(true);
  }

  override onDestroy(bNotReleaseRes = false) {
    tellRoom(false);
    super.onDestroy(bNotReleaseRes);
  }
}
