import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import type { KyUIFishingRoomBgView } from './KyUIFishingRoomBgView.ts';

/** The ground that rushes by below. What it hears it hands to the view. */
export class KyUIFishingRoomBgLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomBgLogic';

  // bound by the template
  view!: KyUIFishingRoomBgView;

  override onLoad() {
    const { view } = this;
    const hear = (event: number, handler: (event: number, ...values: never[]) => void) =>
      this.AddEventListener(handler, event, 'KyUIFishingRoomBgLogic');
    hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, () => view.HandleStartScrollBg());
    hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, () => view.EnterRoomAnimationBegin());
    hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, () => view.EnterRoomAnimationEnd());
    hear(DuDoreingEvent.EVENT_SHOW_ROOM_BG_SPEED_UP, (_event, ground: number, clouds: number) =>
      view.HandleRoomBgSpeedUp(ground, clouds),
    );
    hear(DuDoreingEvent.EVENT_UI_ROOMBGUI_BG_SHANKE, () => view.RoomBackGrondShake());
  }
}
