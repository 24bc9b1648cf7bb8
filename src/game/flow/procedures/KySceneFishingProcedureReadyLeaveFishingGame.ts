import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { Ky } from '../../../framework/Ky.ts';
import { KyGameUtils } from '../../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { TNetWorkWaitLogic } from '../../../network/TNetWorkWaitLogic.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../../core/DuDoreingRoomType.ts';
import { Fish } from '../../core/Fish.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { tableLogic } from '../../core/shortcuts.ts';
import { DuDoreingRoomAniResource } from '../../effects/DuDoreingRoomAniResource.ts';
import { releaseHall, releaseRoom } from '../../room/releaseResources.ts';
import { DuDoreingGameEnterLogic } from '../DuDoreingGameEnterLogic.ts';

const LAST_UPDATE = 4;

/**
 * Closes the game and returns to the login, from the hall or from a room. This takes several frames, because destroyed
 * nodes disappear only at the end of a frame.
 */
export class KySceneFishingProcedureReadyLeaveFishingGame extends KyProcedure {
  nUpdateCnt = 0;

  override OnEnter() {
    // ignores further calls while the player is already leaving
    if (this.nUpdateCnt > 0 && this.nUpdateCnt < LAST_UPDATE) return;
    this.nUpdateCnt = 0;
    const root = Fish.GetCurrentGameRoot();
    // stops messages and heartbeats: a message or a failed heartbeat could start another procedure
    Ky.KyGameWorld.GetNetWorkComponent().GetNetReceiver().SetFishNetReciver(null);
    root.GetFishingNetManager().StopSendKeepHeartbeat();
    sendEvent(DuDoreingEvent.EVENT_RESET_POPVIEW);
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
    Ky.KyGameWorld.GetAudioComponent().StopAllEffects();
    if (tableLogic().GetIsShowReconnect()) {
      sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT);
    }
    Ky.FishingNetMask.RemoveMask();
    // requests without a response must not be sent again after the next login
    TNetWorkWaitLogic.instance?.HandleRoomClearMap();
  }

  override OnUpdate() {
    const root = Fish.GetCurrentGameRoot();
    this.nUpdateCnt++;
    if (this.nUpdateCnt === 1) {
      Ky.KyGameWorld.GetUIComponent().ResetUIManager();
      this.ReleaseResource();
    } else if (this.nUpdateCnt === 2) {
      // panels that were closed in the last frame may have opened others, so this closes those, too
      Ky.KyGameWorld.GetUIComponent().ResetUIManager();
      root.RemoveModulesListener();
      root.ReleaseModuleNode();
    } else if (this.nUpdateCnt === LAST_UPDATE) {
      root.CreateModuleNode();
      DuDoreingGameEnterLogic.ExitFishGame();
    }
  }

  ReleaseResource() {
    const room = tableLogic().GetLastRoomType();
    if (room === DuDoreingRoomType.ROOM_UNKNOW) releaseHall();
    else {
      tableLogic().SetLastRoomType();
      DuDoreingRoomAniResource.ReleaseRoomAnim();
      releaseRoom(room);
    }
    DuDoreingRoomAniResource.ReleaseWorldAnim();
    KyGameUtils.GC();
  }
}
