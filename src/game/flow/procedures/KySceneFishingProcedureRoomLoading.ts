import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { sendEvent } from '../../core/sendEvent.ts';

/** Opens the loading panel, which loads the room and then starts the next procedure. */
export class KySceneFishingProcedureRoomLoading extends KyProcedure {
  override OnEnter() {
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING);
  }
}
