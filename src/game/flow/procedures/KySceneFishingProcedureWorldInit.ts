import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';

/** Starts loading the hall in the next frame. */
export class KySceneFishingProcedureWorldInit extends KyProcedure {
  override OnUpdate() {
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDLOADING);
  }
}
