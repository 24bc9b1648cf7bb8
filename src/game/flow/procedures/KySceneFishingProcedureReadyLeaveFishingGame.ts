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
 * Takes the game down and goes back to the login, from wherever the player was. It takes four frames, because what is
 * destroyed in one is only gone when that has ended.
 */
export class KySceneFishingProcedureReadyLeaveFishingGame extends KyProcedure {
  nUpdateCnt = 0;

  override OnEnter() {
    // asked for again on the way out
    if (this.nUpdateCnt > 0 && this.nUpdateCnt < LAST_UPDATE) return;
    this.nUpdateCnt = 0;
    const root = Fish.GetCurrentGameRoot();
    // neither a message nor its absence may lead anywhere else now
    Ky.KyGameWorld.GetNetWorkComponent().GetNetReceiver().SetFishNetReciver(null);
    root.GetFishingNetManager().StopSendKeepHeartbeat();
    sendEvent(DuDoreingEvent.EVENT_RESET_POPVIEW);
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
    Ky.KyGameWorld.GetAudioComponent().StopAllEffects();
    if (tableLogic().GetIsShowReconnect()) {
      sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_RECONNECT);
    }
    Ky.FishingNetMask.RemoveMask();
    // what he waits for is not sent again for whoever logs in next
    TNetWorkWaitLogic.instance?.HandleRoomClearMap();
  }

  override OnUpdate() {
    const root = Fish.GetCurrentGameRoot();
    this.nUpdateCnt++;
    if (this.nUpdateCnt === 1) {
      Ky.KyGameWorld.GetUIComponent().ResetUIManager();
      this.ReleaseResource();
    } else if (this.nUpdateCnt === 2) {
      // some that were to follow others have opened when those were gone
      Ky.KyGameWorld.GetUIComponent().ResetUIManager();
      root.RemoveModulesListener();
      root.ReleaseModuleNode();
    } else if (this.nUpdateCnt === LAST_UPDATE) {
      root.CreateModuleNode();
      DuDoreingGameEnterLogic.ExitFishGame();
    }
  }

  ReleaseResource() {
    // on his way the player has left a place whose pictures are still there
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
