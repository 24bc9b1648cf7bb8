/** Name of a state. The number 1 and the string "1" are different names. */
export type StateName = number | string;

/** One state of a state machine. `owner` is the object that is in this state, for example a scene. */
export class KyFSMState<Owner extends object = object> {
  constructor(
    readonly strName: StateName,
    readonly owner: Owner,
  ) {}

  Name() {
    return this.strName;
  }

  OnEnter(_param?: unknown) {}
  OnUpdate(_fDelta: number) {}
  OnExit() {}
  /** Never called. */
  OnDestroy() {}
}
