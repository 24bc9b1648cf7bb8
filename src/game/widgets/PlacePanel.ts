import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';

/** A panel that can open in the hall and in rooms. It closes when the player leaves the hall or the room. */
export class PlacePanel extends KyUILogic {
  static override readonly className: string = 'PlacePanel';

  /** Layer of the panel. In rooms, this layer covers the buttons. */
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.#leave);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.#leave);
  }

  /** Closes the panel without calling its close callback, which could open another panel. */
  #leave() {
    this.SetCloseCallBack();
    this.sendRemove();
  }
}
