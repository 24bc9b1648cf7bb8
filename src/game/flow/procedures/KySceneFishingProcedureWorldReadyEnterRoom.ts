import { Ky } from '../../../framework/Ky.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';
import { sendEvent } from '../../core/sendEvent.ts';

/** Closes the hall when the player enters a room. */
export class KySceneFishingProcedureWorldReadyEnterRoom extends KyProcedure {
  override OnEnter() {
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMINIT);
  }

  override OnExit() {
    sendEvent(DuDoreingEvent.EVENT_SCENE_EXITWORLD);
    // the event closes only panels that are already open, so those that are still loading are canceled here
    Ky.KyGameWorld.GetUIComponent().CancelPendingPanels();
  }
}
