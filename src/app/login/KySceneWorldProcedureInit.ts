import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

const CONFIG_FILES = 2;

/** Waits until panels can be opened and the tables are loaded. */
export class KySceneWorldProcedureInit extends KyProcedure {
  /** Returns true once the tables are loaded. The game package replaces this function. */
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
