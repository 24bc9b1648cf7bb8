import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { sendEvent } from '../../core/sendEvent.ts';

/** The room's loading panel does the work, and moves the scene on. */
export class KySceneFishingProcedureRoomLoading extends KyProcedure {
  override OnEnter() {
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING);
  }
}
