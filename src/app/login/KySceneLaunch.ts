import { Ky } from '../../framework/Ky.ts';
import { KyScene } from '../../framework/states/KyScene.ts';
import { KyAnnouncement } from './KyAnnouncement.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';
import { KySceneWorldProcedureInit } from './KySceneWorldProcedureInit.ts';
import { KySceneWorldProcedureLogin } from './KySceneWorldProcedureLogin.ts';
import { KySceneWorldProcedureMain } from './KySceneWorldProcedureMain.ts';
import { KySceneWorldProcedureReadyLeave } from './KySceneWorldProcedureReadyLeave.ts';
import { KySceneWorldProcedureUpdate } from './KySceneWorldProcedureUpdate.ts';

/** The login scene. The game starts with this scene, and returns to it when the player logs out or a login fails. */
export class KySceneLaunch extends KyScene {
  constructor(strName: string, owner: object) {
    super(strName, owner);
    const machine = Ky.KyGameWorld.GetFSMComponent().AddFSM('KySceneLaunch.StateFSM', this);
    this.procedureStateMachine = machine;
    const { PROCEDURE_INIT, PROCEDURE_MAIN, PROCEDURE_UPDATE } = KySceneWorldProcedureDefine;
    const { PROCEDURE_NOTICE, PROCEDURE_LOGIN, PROCEDURE_LEAVE } = KySceneWorldProcedureDefine;
    machine?.AddState(new KySceneWorldProcedureInit(PROCEDURE_INIT, this));
    machine?.AddState(new KySceneWorldProcedureMain(PROCEDURE_MAIN, this));
    machine?.AddState(new KySceneWorldProcedureUpdate(PROCEDURE_UPDATE, this));
    machine?.AddState(new KyAnnouncement(PROCEDURE_NOTICE, this));
    machine?.AddState(new KySceneWorldProcedureLogin(PROCEDURE_LOGIN, this));
    machine?.AddState(new KySceneWorldProcedureReadyLeave(PROCEDURE_LEAVE, this));
  }

  override OnEnter() {
    this.ChangeProcedure(KySceneWorldProcedureDefine.PROCEDURE_INIT);
  }
}
