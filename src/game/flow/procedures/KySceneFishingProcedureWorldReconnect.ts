import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { Fish } from '../../core/Fish.ts';
import { sendEvent } from '../../core/sendEvent.ts';

/** The connection was lost in the hall. The reconnect panel logs in again and then changes the procedure. */
export class KySceneFishingProcedureWorldReconnect extends KyProcedure {
  override OnEnter() {
    Fish.GetCurrentGameRoot().GetFishingNetManager().StopSendKeepHeartbeat();
    Fish.GetServerData().ResetReceiveLobbyData();
    sendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    // the second value is true because the connection was lost in the hall
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT, [false, true]);
  }
}
