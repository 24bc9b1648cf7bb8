import { KySceneWorldProcedureLogin } from '../../app/login/KySceneWorldProcedureLogin.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyScene } from '../../framework/states/KyScene.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { KySceneFishingProcedureReadyLeaveFishingGame } from './procedures/KySceneFishingProcedureReadyLeaveFishingGame.ts';
import { KySceneFishingProcedureRoomInit } from './procedures/KySceneFishingProcedureRoomInit.ts';
import { KySceneFishingProcedureRoomLoading } from './procedures/KySceneFishingProcedureRoomLoading.ts';
import { KySceneFishingProcedureRoomMain } from './procedures/KySceneFishingProcedureRoomMain.ts';
import { KySceneFishingProcedureRoomReady } from './procedures/KySceneFishingProcedureRoomReady.ts';
import { KySceneFishingProcedureRoomReadyEnterWrold } from './procedures/KySceneFishingProcedureRoomReadyEnterWrold.ts';
import { KySceneFishingProcedureRoomReconnect } from './procedures/KySceneFishingProcedureRoomReconnect.ts';
import { KySceneFishingProcedureWorldInit } from './procedures/KySceneFishingProcedureWorldInit.ts';
import { KySceneFishingProcedureWorldLoading } from './procedures/KySceneFishingProcedureWorldLoading.ts';
import { KySceneFishingProcedureWorldMain } from './procedures/KySceneFishingProcedureWorldMain.ts';
import { KySceneFishingProcedureWorldReadyEnterRoom } from './procedures/KySceneFishingProcedureWorldReadyEnterRoom.ts';
import { KySceneFishingProcedureWorldReconnect } from './procedures/KySceneFishingProcedureWorldReconnect.ts';

/** The scene that follows the login. Its procedures load and show the hall and the rooms. */
export class DuDoreingScene extends KyScene {
  constructor(strName: string, owner: object) {
    super(strName, owner);
    const machine = Ky.KyGameWorld.GetFSMComponent().AddFSM('KySceneFishing.StateFSM', this);
    this.procedureStateMachine = machine;
    const steps = DuDoreingSceneProcedureDefine;
    machine?.AddState(new KySceneFishingProcedureWorldInit(steps.PROCEDURE_WORLDINIT, this));
    machine?.AddState(new KySceneFishingProcedureWorldLoading(steps.PROCEDURE_WORLDLOADING, this));
    machine?.AddState(new KySceneFishingProcedureWorldMain(steps.PROCEDURE_WORLDMAIN, this));
    machine?.AddState(
      new KySceneFishingProcedureWorldReadyEnterRoom(steps.PROCEDURE_WORLDREADYENTERROOM, this),
    );
    machine?.AddState(new KySceneFishingProcedureWorldReconnect(steps.PROCEDURE_WORLDRECONNECT, this));
    machine?.AddState(new KySceneFishingProcedureRoomInit(steps.PROCEDURE_ROOMINIT, this));
    machine?.AddState(new KySceneFishingProcedureRoomLoading(steps.PROCEDURE_ROOMLOADING, this));
    machine?.AddState(new KySceneFishingProcedureRoomReady(steps.PROCEDURE_ROOMREADY, this));
    machine?.AddState(new KySceneFishingProcedureRoomMain(steps.PROCEDURE_ROOMMAIN, this));
    machine?.AddState(new KySceneFishingProcedureRoomReconnect(steps.PROCEDURE_ROOMRECONNECT, this));
    machine?.AddState(
      new KySceneFishingProcedureRoomReadyEnterWrold(steps.PROCEDURE_ROOMREADYENTERWORLD, this),
    );
    machine?.AddState(
      new KySceneFishingProcedureReadyLeaveFishingGame(steps.PROCEDURE_READYLEAVEFISHING, this),
    );
  }

  /** Starts loading the hall. */
  override OnEnter() {
    KySceneWorldProcedureLogin.strLoginFailure = null;
    this.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDINIT);
  }

  override OnUpdate(fDelta: number) {
    Fish.GetCurrentGameRoot().OnUpdate(fDelta);
  }
}
