/*
 * Keeps named state machines and drives them from one `OnUpdate`. `AddFSM` and `RemoveFSM` put
 * their requests in two queues, and `OnUpdate` applies these to the map before it runs the
 * machines, so a machine can add or remove others during its own update without changing the map
 * that is being walked. A new machine can be given states and enter one as soon as `AddFSM`
 * returns it; only its updates wait.
 */
import { attempt } from '../../engine/index.ts';
import { KyComponent } from '../KyComponent.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyFSMStateMachine } from './KyFSMStateMachine.ts';

/** Updates all state machines once a frame. Machines are added and removed at the start of an update. */
export class KyFSMComponent extends KyComponent {
  static override readonly className: string = 'KyFSMComponent';

  readonly mapStateMachine = new Map<string, KyFSMStateMachine>();
  #addFSMCache: KyFSMStateMachine[] = [];
  #removeFSMCache: string[] = [];

  /**
   * Drops running and waiting machines alike, without calling `OnExit` of their current states.
   */
  InitFSMComponent() {
    this.mapStateMachine.clear();
    this.#addFSMCache = [];
    this.#removeFSMCache = [];
  }

  /** Adds a state machine. It runs from the next `OnUpdate` on. Returns null if the name is taken. */
  AddFSM(strName: string, owner: object): KyFSMStateMachine | null {
    // A running machine keeps its name until the next update, even after `RemoveFSM`.
    if (this.mapStateMachine.has(strName) || this.#waiting(strName) >= 0) {
      KyGameUtils.FishError('Ky', `KyFSMManager AddFSM Error! the ${strName} already exists!`);
      return null;
    }
    const machine = new KyFSMStateMachine(strName, owner);
    this.#addFSMCache.push(machine);
    KyGameUtils.FishLog('Ky', `KyFSMManger AddFSM:${strName}`);
    return machine;
  }

  RemoveFSM(strName: string) {
    if (this.mapStateMachine.has(strName)) {
      KyGameUtils.FishLog('Ky', `FSMManager RemoveFSM:${strName}`);
      this.#removeFSMCache.push(strName);
      return;
    }
    const index = this.#waiting(strName);
    // A waiting machine isn't in the map yet, so it leaves the queue at once and gets no update.
    if (index >= 0) this.#addFSMCache.splice(index, 1);
    else KyGameUtils.FishError('Ky', `KyFSMManager RemoveFSM Error! this ${strName} is not existed!`);
  }

  override OnUpdate(fDelta: number) {
    const waiting = this.#addFSMCache.length;
    for (const machine of this.#addFSMCache) {
      KyGameUtils.FishLog('Ky', `=====addFSMCache=== ${waiting}    ${machine.strName}`);
      this.mapStateMachine.set(machine.strName, machine);
    }
    for (const name of this.#removeFSMCache) this.mapStateMachine.delete(name);
    this.#addFSMCache.length = 0;
    this.#removeFSMCache.length = 0;
    // `attempt` keeps an error in one machine from stopping the updates of the others.
    for (const machine of this.mapStateMachine.values()) attempt(machine, machine.OnUpdate, fDelta);
  }

  override onDestroy() {
    KyGameUtils.FishError('Ky', '状态机component销毁');
  }

  #waiting(strName: string) {
    return this.#addFSMCache.findIndex((machine) => machine.strName === strName);
  }
}
