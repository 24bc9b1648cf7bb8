import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

/** Continues with the next step at once. The phone app is updated later, by `THotUpData` in the authorization panel. */
export class KySceneWorldProcedureUpdate extends KyProcedure {
  override OnUpdate() {
    this.owner.ChangeProcedure(KySceneWorldProcedureDefine.PROCEDURE_NOTICE);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureUpdate OnExit!');
  }
}
