import { EnumGameSys, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

/** In the phone app, the update step comes next. Elsewhere, the announcements do. */
export class KySceneWorldProcedureMain extends KyProcedure {
  override OnUpdate() {
    const { PROCEDURE_UPDATE, PROCEDURE_NOTICE } = KySceneWorldProcedureDefine;
    const updates = KyAppDefine.GameSys === EnumGameSys.Native && KyAppDefine.bOpenUpdate;
    this.owner.ChangeProcedure(updates ? PROCEDURE_UPDATE : PROCEDURE_NOTICE);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureMain OnExit!');
  }
}
