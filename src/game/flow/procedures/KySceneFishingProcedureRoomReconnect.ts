import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { Fish } from '../../core/Fish.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { mainPlayer } from '../../core/shortcuts.ts';

/** Entered when the connection is lost in a room. Opens the reconnect panel, which leads back to the hall. */
export class KySceneFishingProcedureRoomReconnect extends KyProcedure {
  override OnEnter() {
    Fish.GetCurrentGameRoot().GetFishingNetManager().StopSendKeepHeartbeat();
    const player = mainPlayer();
    player?.ResetInitRoomPlayerDataInfoFlag();
    Fish.GetServerData().ResetReceiveLobbyData();
    Fish.GetServerData().ResetFishingServerRoomLogicInit();
    sendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    // The panel ignores the first value in the array. The second is true if the connection was lost in the hall.
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT, [true, false]);
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT);
  }
}
