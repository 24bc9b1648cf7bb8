import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

/** The place of the phone app's update, which the authorization view runs later. */
export class KySceneWorldProcedureUpdate extends KyProcedure {
  override OnUpdate() {
    this.owner.ChangeProcedure(KySceneWorldProcedureDefine.PROCEDURE_NOTICE);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureUpdate OnExit!');
  }
}
