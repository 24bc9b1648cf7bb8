import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { Fish } from '../../core/Fish.ts';
import { sendEvent } from '../../core/sendEvent.ts';

/** Entered when the connection is lost in the hall. Opens the reconnect panel, which logs the player in again. */
export class KySceneFishingProcedureWorldReconnect extends KyProcedure {
  override OnEnter() {
    Fish.GetCurrentGameRoot().GetFishingNetManager().StopSendKeepHeartbeat();
    Fish.GetServerData().ResetReceiveLobbyData();
    sendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    // the second value is true if the connection was lost in the hall; the first one is ignored
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT, [false, true]);
  }
}
