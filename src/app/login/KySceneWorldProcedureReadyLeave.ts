import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';

/** Here the login scene rests while the player is in the game. */
export class KySceneWorldProcedureReadyLeave extends KyProcedure {
  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureReadyLeave OnEnter!');
  }
}
