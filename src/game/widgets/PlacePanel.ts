import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';

/** A panel that opens in the hall and in rooms, and goes when the player leaves the place. */
export class PlacePanel extends KyUILogic {
  static override readonly className: string = 'PlacePanel';

  /** Above the room's buttons. */
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.#leave);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.#leave);
  }

  /** A panel that was to follow it would come along to the next place. */
  #leave() {
    this.SetCloseCallBack();
    this.sendRemove();
  }
}
