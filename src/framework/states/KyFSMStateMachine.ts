/*
 * Holds states by name and passes updates to the current one. States are added first, then
 * `ChangeState` picks one; until then `OnUpdate` has no state to call. A state may call
 * `ChangeState` during its own update, but `RemoveState` is refused for that time, which
 * `bUpdating` marks.
 */
import { KyGameUtils } from '../log/KyGameUtils.ts';
import type { KyFSMState, StateName } from './KyFSMState.ts';

export class KyFSMStateMachine {
  readonly mapStates = new Map<StateName, KyFSMState>();
  currentState: KyFSMState | null = null;
  bUpdating = false;

  constructor(
    readonly strName: string,
    readonly owner: object,
  ) {}

  CurrentState() {
    return this.currentState;
  }

  HasState(strName: StateName) {
    return this.mapStates.has(strName);
  }

  AddState(state: KyFSMState) {
    const name = state.Name();
    if (this.mapStates.has(name)) {
      KyGameUtils.FishError(
        'Ky',
        `KyFSMStateMachine ${this.strName} addstate ${name} error! already exists!`,
      );
      return;
    }
    this.mapStates.set(name, state);
    KyGameUtils.FishLog('Ky', `KyFSMStateMachine [${this.strName}] AddState:[${name}]`);
  }

  RemoveState(strName: StateName) {
    if (this.bUpdating) KyGameUtils.FishError('Ky', 'KyStateMachine Remove state error!');
    else this.mapStates.delete(strName);
  }

  /** Calls `OnExit` of the old state and `OnEnter` of the new one, even if both are the same state. */
  ChangeState(strStateName: StateName, param?: unknown) {
    const state = this.mapStates.get(strStateName);
    if (!state) {
      KyGameUtils.FishError(
        'Ky',
        `KyFSMStateMachine ${this.strName} ChangeState Error! can not find the state:${strStateName}`,
      );
      return;
    }
    const old = this.currentState;
    // Set before both calls, so `OnExit` already sees the new state as current, and `OnEnter` may
    // itself change to another state.
    this.currentState = state;
    old?.OnExit();
    state.OnEnter(param);
  }

  OnUpdate(fDelta: number) {
    this.bUpdating = true;
    try {
      // If the state changes during this call, the new one gets its first update in the next call.
      this.currentState?.OnUpdate(fDelta);
    } finally {
      // Reset even after an error, or else `RemoveState` would stay refused.
      this.bUpdating = false;
    }
  }
}
