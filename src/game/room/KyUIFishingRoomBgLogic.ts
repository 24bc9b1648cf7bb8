import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import type { KyUIFishingRoomBgView } from './KyUIFishingRoomBgView.ts';

/** The moving background of a room. Passes events on to `view`, which moves the pictures. */
export class KyUIFishingRoomBgLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomBgLogic';

  // set by the template
  view!: KyUIFishingRoomBgView;

  override onLoad() {
    const { view } = this;
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, () => view.HandleStartScrollBg());
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, () => view.EnterRoomAnimationBegin());
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, () => view.EnterRoomAnimationEnd());
    this.hear(DuDoreingEvent.EVENT_SHOW_ROOM_BG_SPEED_UP, (_event, ground: number, clouds: number) =>
      view.HandleRoomBgSpeedUp(ground, clouds),
    );
    this.hear(DuDoreingEvent.EVENT_UI_ROOMBGUI_BG_SHANKE, () => view.RoomBackGrondShake());
  }
}
