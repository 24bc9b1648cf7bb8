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
    // `EVENT_SCENE_EXITWORLD` closes only open panels, so this cancels the panels that are still loading
    Ky.KyGameWorld.GetUIComponent().CancelPendingPanels();
  }
}
