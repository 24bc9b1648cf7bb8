/** A state by its name; the number 1 and the text "1" are two names. */
export type StateName = number | string;

/** What a machine can be in. The owner is the object that the state belongs to. */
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
  /** Never called: states live as long as the process. */
  OnDestroy() {}
}
