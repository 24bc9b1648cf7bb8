import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyFSMState, type StateName } from './KyFSMState.ts';
import type { KyFSMStateMachine } from './KyFSMStateMachine.ts';

/**
 * One of the game's two scenes: the login, or the game itself. A scene has several procedures, for example to load the
 * hall, and runs one of them at a time.
 */
export class KyScene<Owner extends object = object> extends KyFSMState<Owner> {
  procedureStateMachine: KyFSMStateMachine | null = null;

  ChangeProcedure(strProcedure: StateName, param?: unknown) {
    if (this.procedureStateMachine) this.procedureStateMachine.ChangeState(strProcedure, param);
    else KyGameUtils.FishError('Ky', `The scene ${this.strName} has no procedure ${strProcedure}`);
  }
}
