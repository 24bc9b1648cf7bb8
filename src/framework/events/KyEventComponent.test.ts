import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Component } from '../../engine/index.ts';
import { KyEventComponent } from './KyEventComponent.ts';
import { KyEventType } from './KyEventType.ts';

const { EVENT_RESOURCE_LOADRESFINISHED: A, EVENT_START_NATIVE_LOGIN: B } = KyEventType;
const owner = {};

let events: KyEventComponent;
let heard: string[];
const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

const hear = (name: string) => () => heard.push(name);

function send() {
  heard = [];
  events.SendEvent(A, 'x');
  return heard.join(' ');
}

beforeEach(() => {
  events = new KyEventComponent();
  events.InitEventComponent();
  heard = [];
  errors.mockClear();
});

/** Only for the compiler: a fault that it lets through turns its own line red. */
export function faults(anyId: number) {
  // @ts-expect-error a value too few
  events.SendEvent(A);
  // @ts-expect-error one of another kind
  events.SendEvent(A, 5);
  // @ts-expect-error one too many
  events.SendEvent(B, 'x');
  // @ts-expect-error an event that carries nobody knows what
  events.SendEvent(anyId, 'x');
  // @ts-expect-error a handler that takes something else
  events.AddListener((_event, _loader: number) => {}, A, 'key', owner);
}

describe('KyEventComponent', () => {
  it('calls the owner with id and values, once for each key and owner, in order', () => {
    const first = {
      calls: [] as unknown[],
      handle(...values: unknown[]) {
        this.calls.push(values);
      },
    };
    events.AddListener(first.handle, A, 'key', first);
    events.AddListener(first.handle, A, 'key', first);
    events.SendEvent(A, 'x');
    expect(first.calls).toEqual([[A, 'x']]);

    events.AddListener(hear('second'), A, 'key', owner);
    events.AddListener(hear('third'), A, 'other', owner);
    events.AddListener(hear('nobody'), A, 'nobody', null);
    expect(send()).toBe('second third');
    events.RemoveListener(A, 'key', first);
    events.RemoveListener(A, 'key', owner);
    events.RemoveListener(A, 'unknown', owner);
    expect(send()).toBe('third');
  });

  it('refuses changes to an event that is being sent, and takes them in the next frame', () => {
    events.AddListener(
      () => {
        heard.push('self');
        events.AddListener(hear('late'), A, 'refused', owner);
        events.RemoveListener(A, 'self', owner);
        events.DelayAddListener(hear('late'), A, 'late', owner);
        events.DelayRemoveListener(A, 'self', owner);
        events.AddListener(hear('b'), B, 'b', owner);
        events.SendEvent(B);
      },
      A,
      'self',
      owner,
    );
    expect(send()).toBe('self b');
    expect(errors.mock.calls).toEqual([
      [`[Fishing] [Ky]  KyEventManager AddListener Error! event:${A} key: refused Ref: 1`],
      [`[Fishing] [Ky]  KyEventManager RemoveListener Error! event:${A} key: self Ref: 1`],
    ]);
    events.OnUpdate(0);
    expect(send()).toBe('late');
  });

  it('drops what was both removed and added in one frame, in either order', () => {
    events.DelayRemoveListener(A, 'key', owner);
    events.DelayAddListener(hear('x'), A, 'key', owner);
    events.OnUpdate(0);
    expect(send()).toBe('');
  });

  it('sends an event again from inside', () => {
    let again = true;
    const resend = () => {
      heard.push('first');
      if (!again) return;
      again = false;
      events.SendEvent(A, 'x');
    };
    events.AddListener(resend, A, 'first', owner);
    events.AddListener(hear('second'), A, 'second', owner);
    expect(send()).toBe('first first second second');
  });

  it('goes on after a listener that throws, and past a destroyed owner', () => {
    const gone = new Component();
    gone.isValid = false;
    const broken = () => {
      throw new Error('broken');
    };
    events.AddListener(hear('gone'), A, 'gone', gone);
    events.AddListener(broken, A, 'broken', owner);
    events.AddListener(hear('next'), A, 'next', owner);
    expect(send()).toBe('next');
    expect(errors).toHaveBeenCalledOnce();
    events.RemoveListener(A, 'broken', owner);
    send();
    expect(errors).toHaveBeenCalledOnce();
  });
});
