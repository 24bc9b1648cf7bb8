import { Ky } from '../../../framework/Ky.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { tableLogic } from '../../core/shortcuts.ts';

/** Closes the room when the player returns to the hall. */
export class KySceneFishingProcedureRoomReadyEnterWrold extends KyProcedure {
  override OnEnter() {
    Ky.KyGameWorld.GetAudioComponent().StopAllEffects();
    // cancels a switch to another room, if there was one
    tableLogic().RemoveNextRoomType();
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDLOADING);
  }

  override OnExit() {
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
  }
}
