import type { Point } from '../../engine/index.ts';
import type { DuDoreingConst } from '../../framework/events/DuDoreingConst.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import type { KyUIFishingRoomMainView } from './KyUIFishingRoomMainView.ts';
import { RoomPanel } from './RoomPanel.ts';

/** The controls over the field of play. What it hears it hands to the view, which owns them. */
export class DuDoreingRoomMainLogic extends RoomPanel {
  static override readonly className: string = 'DuDoreingRoomMainLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_MAINUI;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOMMAINUI;

  // bound by the template
  view!: KyUIFishingRoomMainView;

  override onLoad() {
    super.onLoad();
    const { EVENT_ENTER_ROOM_ANIMATION_BEGIN, EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT } = DuDoreingEvent;
    const key = 'DuDoreingRoomMainLogic';
    this.AddEventListener(() => this.view.EnterRoomAnimationBegin(), EVENT_ENTER_ROOM_ANIMATION_BEGIN, key);
    this.AddEventListener(
      (_event, phase: DuDoreingConst, position: Point) => this.view.HandleClickTouchStage(phase, position),
      EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT,
      key,
    );
  }
}
