import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';

/** All that the room needs is there. */
export class KySceneFishingProcedureRoomReady extends KyProcedure {
  override OnEnter() {
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMMAIN);
  }
}
