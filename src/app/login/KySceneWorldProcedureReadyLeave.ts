import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';

/** The last step of the login scene. The player is in the game meanwhile. */
export class KySceneWorldProcedureReadyLeave extends KyProcedure {
  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureReadyLeave OnEnter!');
  }
}
