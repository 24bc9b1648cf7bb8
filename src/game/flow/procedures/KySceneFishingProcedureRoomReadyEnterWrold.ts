import { Ky } from '../../../framework/Ky.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { tableLogic } from '../../core/shortcuts.ts';

/** Closes the room when the player returns to the hall. The closing panels can still ask for the room's number. */
export class KySceneFishingProcedureRoomReadyEnterWrold extends KyProcedure {
  override OnEnter() {
    Ky.KyGameWorld.GetAudioComponent().StopAllEffects();
    // cancels a change to another room, in case the player was sent to the hall during it
    tableLogic().RemoveNextRoomType();
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDLOADING);
  }

  override OnExit() {
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
  }
}
