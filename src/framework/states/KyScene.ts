import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyFSMState, type StateName } from './KyFSMState.ts';
import type { KyFSMStateMachine } from './KyFSMStateMachine.ts';

/**
 * One of the game's two screens, the login or the game itself. Its steps are the procedures of a machine that the
 * subclass makes in its constructor.
 */
export class KyScene<Owner extends object = object> extends KyFSMState<Owner> {
  procedureStateMachine: KyFSMStateMachine | null = null;

  ChangeProcedure(strProcedure: StateName, param?: unknown) {
    if (this.procedureStateMachine) this.procedureStateMachine.ChangeState(strProcedure, param);
    else KyGameUtils.FishError('Ky', `The scene ${this.strName} has no procedure ${strProcedure}`);
  }
}
