import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';

/** A panel that opens in the hall and in rooms, and goes when the player leaves the place. */
export class PlacePanel extends KyUILogic {
  static override readonly className: string = 'PlacePanel';

  #isHoldingFire = false;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.#leave);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.#leave);
  }

  /** For a page that covers the whole fight: nobody sees what his shots cost, nor what they win. */
  protected holdFire() {
    this.#isHoldingFire = true;
    this.#forbidFire(true);
    // an entry after a reconnect forgets whatever forbade it before
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, () => this.#forbidFire(true));
  }

  #forbidFire(isForbidden: boolean) {
    sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT, this.className, isForbidden);
  }

  override onDestroy(bNotReleaseRes = false) {
    super.onDestroy(bNotReleaseRes);
    if (this.#isHoldingFire) this.#forbidFire(false);
  }

  /** A panel that was to follow it would come along to the next place. */
  #leave() {
    this.SetCloseCallBack();
    this.sendRemove();
  }
}
