import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';

/** The last step of the login scene. The game scene replaces the login scene right after it. */
export class KySceneWorldProcedureReadyLeave extends KyProcedure {
  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureReadyLeave OnEnter!');
  }
}
