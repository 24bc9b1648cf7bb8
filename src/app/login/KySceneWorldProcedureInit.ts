import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

const CONFIG_FILES = 2;

/** Waits until panels can be opened and the tables are loaded. */
export class KySceneWorldProcedureInit extends KyProcedure {
  /** Set by the game package. The login waits for the tables, because they would overwrite values from its response. */
  static areTablesRead = () => false;

  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureInit OnEnter!');
  }

  override OnUpdate() {
    const configFiles = Ky.KyGameWorld.GetResourceComponent().GetPrefabConfigLoadNum();
    if (configFiles < CONFIG_FILES || !KySceneWorldProcedureInit.areTablesRead()) return;
    this.owner.ChangeProcedure(KySceneWorldProcedureDefine.PROCEDURE_MAIN);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureInit OnExit!');
  }
}
