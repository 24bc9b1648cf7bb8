import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';

/** Reached when everything that the room needs is loaded. */
export class KySceneFishingProcedureRoomReady extends KyProcedure {
  override OnEnter() {
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMMAIN);
  }
}
