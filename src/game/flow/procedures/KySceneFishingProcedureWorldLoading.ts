import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingRoomType } from '../../core/DuDoreingRoomType.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { tableLogic } from '../../core/shortcuts.ts';

const UPDATES_BEFORE_PANEL = 2;

/** Opens the hall's loading panel, which loads the hall and then changes the procedure. */
export class KySceneFishingProcedureWorldLoading extends KyProcedure {
  nFrameWaiting = 0;

  override OnEnter() {
    this.nFrameWaiting = 0;
    tableLogic().SetCurrentRoomType(DuDoreingRoomType.ROOM_UNKNOW);
  }

  override OnUpdate() {
    if (++this.nFrameWaiting !== UPDATES_BEFORE_PANEL) return;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLDLOADING);
  }
}
