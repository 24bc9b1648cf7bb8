import { KyModNamS } from '../../../framework/data/KyModNamS.ts';
import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { Ky } from '../../../framework/Ky.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { Fish } from '../../core/Fish.ts';
import { sendEvent } from '../../core/sendEvent.ts';

/** The line was lost in a room. The reconnect panel leads back to the hall. */
export class KySceneFishingProcedureRoomReconnect extends KyProcedure {
  override OnEnter() {
    Fish.GetCurrentGameRoot().GetFishingNetManager().StopSendKeepHeartbeat();
    const player = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData);
    player?.ResetInitRoomPlayerDataInfoFlag();
    Fish.GetServerData().ResetReceiveLobbyData();
    Fish.GetServerData().ResetFishingServerRoomLogicInit();
    sendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    // the second value says that it happens in a room
    const data = [true, false];
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT, data);
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT);
  }
}
