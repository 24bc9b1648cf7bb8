/*
 * Tests the state machine, and the component that updates it, by the order of their calls. `Noted`
 * states write their calls to the shared list `steps`, and `taken` returns that list and starts a
 * new one. Before each test there is a fresh component with one machine, "one", which is still
 * waiting for its first update. Refused calls are counted by a silenced `console.error`.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { failures } from '../../engine/index.ts';
import { KyFSMComponent } from './KyFSMComponent.ts';
import { KyFSMState, type StateName } from './KyFSMState.ts';
import type { KyFSMStateMachine } from './KyFSMStateMachine.ts';

let steps: string[];
let component: KyFSMComponent;
let machine: KyFSMStateMachine;
const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

class Noted extends KyFSMState<KyFSMStateMachine> {
  override OnEnter(param?: unknown) {
    steps.push(`enter ${this.strName} ${param ?? ''}`.trim());
  }
  override OnUpdate(_fDelta: number) {
    steps.push(`update ${this.strName}`);
  }
  override OnExit() {
    // The owner is the machine itself, so this step shows which state was current during the exit.
    steps.push(`exit ${this.strName}, now ${this.owner.CurrentState()?.Name()}`);
  }
}

function add(name: StateName) {
  const state = new Noted(name, machine);
  machine.AddState(state);
  return state;
}

function taken() {
  const result = steps;
  steps = [];
  return result;
}

beforeEach(() => {
  steps = [];
  component = new KyFSMComponent();
  component.InitFSMComponent();
  machine = component.AddFSM('one', component) as KyFSMStateMachine;
  // The spy is shared by the tests, so its count must start from zero for each.
  errors.mockClear();
});

describe('KyFSMStateMachine', () => {
  it('sets the new state before exiting the old one, and can enter the current state again', () => {
    add(1);
    add('1');
    machine.ChangeState(1);
    machine.ChangeState('1', 'x');
    machine.ChangeState('1');
    machine.ChangeState('missing');
    // The number 1 and the string "1" look alike here: the first exit goes from 1 to "1", the
    // second from "1" to itself. "missing" adds no step, only the one error counted below.
    expect(taken()).toEqual(['enter 1', 'exit 1, now 1', 'enter 1 x', 'exit 1, now 1', 'enter 1']);
    expect(machine.CurrentState()).toBe(machine.mapStates.get('1'));
    expect(errors).toHaveBeenCalledOnce();
  });

  it('can change the state during an update, but not remove one', () => {
    add('b');
    const a = add('a');
    a.OnUpdate = () => {
      // Refused with an error because the update is still running, so the next line can find "b".
      machine.RemoveState('b');
      machine.ChangeState('b');
    };
    machine.ChangeState('a');
    machine.OnUpdate(0);
    machine.OnUpdate(0);
    expect(taken()).toEqual(['enter a', 'exit a, now b', 'enter b', 'update b']);
    machine.RemoveState('b');
    expect(machine.HasState('b')).toBe(false);
  });
});

describe('KyFSMComponent', () => {
  it('updates a machine from the next frame on until it is removed', () => {
    add('a').OnUpdate = () => {
      steps.push('update a');
      const inner = component.AddFSM('two', component);
      inner?.AddState(new Noted('b', inner));
      inner?.ChangeState('b');
    };
    machine.ChangeState('a');
    component.OnUpdate(0);
    // Machine "two" entered "b" at once but is still queued, so "b" has no update yet.
    expect(taken()).toEqual(['enter a', 'update a', 'enter b']);
    component.RemoveFSM('one');
    // The queues are applied first: "two" joins and "one" leaves before a machine runs, so "a"
    // isn't updated again.
    component.OnUpdate(0);
    expect(taken()).toEqual(['update b']);
  });

  it('updates the other machines if one fails', () => {
    const report = vi.spyOn(failures, 'report').mockImplementation(() => {});
    add('a').OnUpdate = () => {
      throw new Error('broken');
    };
    machine.ChangeState('a');
    const other = component.AddFSM('two', component);
    other?.AddState(new Noted('b', other));
    other?.ChangeState('b');
    component.OnUpdate(0);
    // Machine "one" was added first and so fails first; "update b" proves that the loop went on to
    // "two".
    expect(taken()).toEqual(['enter a', 'enter b', 'update b']);
    expect(report).toHaveBeenCalledOnce();
    report.mockRestore();
  });

  it('refuses a name that is in use, and can remove a machine before its first update', () => {
    expect(component.AddFSM('one', component)).toBeNull();
    component.OnUpdate(0);
    expect(component.AddFSM('one', component)).toBeNull();
    // The first refusal came while "one" was waiting, the second after it had joined the map.
    expect(errors).toHaveBeenCalledTimes(2);
    component.AddFSM('two', component);
    component.RemoveFSM('two');
    // Removing the waiting "two" is no error. The second removal finds nothing under that name and
    // raises the count to 3.
    expect(errors).toHaveBeenCalledTimes(2);
    component.RemoveFSM('two');
    expect(errors).toHaveBeenCalledTimes(3);
    component.OnUpdate(0);
    expect([...component.mapStateMachine.keys()]).toEqual(['one']);
  });
});
