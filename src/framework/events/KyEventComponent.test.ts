/*
 * Checks the event bus: who is called and in which order, and what happens to changes made while
 * an event is being sent. Most listeners only append their name to `heard`, and `send` returns
 * these names as one string, so a single comparison covers both the set and the order of calls.
 * The bus, the list and the error spy are renewed or cleared before each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Component } from '../../engine/index.ts';
import { KyEventComponent } from './KyEventComponent.ts';
import { KyEventType } from './KyEventType.ts';

/**
 * `A` carries one string and `B` carries nothing, which the type checks in `faults` rely on.
 */
const { EVENT_RESOURCE_LOADRESFINISHED: A, EVENT_START_NATIVE_LOGIN: B } = KyEventType;
/**
 * Listeners need an owner to be called; any plain object will do.
 */
const owner = {};

let events: KyEventComponent;
let heard: string[];
const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

/**
 * The listener looks up `heard` when it is called, not when it is created, so it writes to the new
 * list that `send` assigns.
 */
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

/** Never called, only compiled: the compiler must find an error in each line below an `@ts-expect-error`. */
export function faults(anyId: number) {
  // @ts-expect-error a value is missing
  events.SendEvent(A);
  // @ts-expect-error a value has the wrong type
  events.SendEvent(A, 5);
  // @ts-expect-error there is one value too many
  events.SendEvent(B, 'x');
  // @ts-expect-error the values of an unknown event can't be checked
  events.SendEvent(anyId, 'x');
  // @ts-expect-error the handler expects another type
  events.AddListener((_event, _loader: number) => {}, A, 'key', owner);
}

describe('KyEventComponent', () => {
  it('calls one listener per key and owner, in order, with the id and values of the event', () => {
    const first = {
      calls: [] as unknown[],
      handle(...values: unknown[]) {
        this.calls.push(values);
      },
    };
    events.AddListener(first.handle, A, 'key', first);
    // Same event, key and owner as the line above, so it is ignored and the event arrives once.
    events.AddListener(first.handle, A, 'key', first);
    events.SendEvent(A, 'x');
    expect(first.calls).toEqual([[A, 'x']]);

    // The key is already taken by `first`, but a different owner makes this a separate listener.
    events.AddListener(hear('second'), A, 'key', owner);
    events.AddListener(hear('third'), A, 'other', owner);
    // Accepted by `AddListener`, but skipped on sending because it has no owner.
    events.AddListener(hear('nobody'), A, 'nobody', null);
    expect(send()).toBe('second third');
    events.RemoveListener(A, 'key', first);
    events.RemoveListener(A, 'key', owner);
    events.RemoveListener(A, 'unknown', owner);
    expect(send()).toBe('third');
  });

  it('refuses to change the listeners of an event in progress, and applies delayed changes in the next frame', () => {
    // While `A` is being sent its count is 1, so both direct changes are refused and logged with
    // "Ref: 1". `B` has a count of its own: its listener can be added and is called at once,
    // before the outer `SendEvent` returns.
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
    // Applies the queues: "late" is added and "self" removed, so only "late" answers the next
    // event.
    events.OnUpdate(0);
    expect(send()).toBe('late');
  });

  it('drops a listener that was added and removed in the same frame, in either order', () => {
    // Although the removal is queued first, `OnUpdate` handles all additions before the removals,
    // so nothing remains.
    events.DelayRemoveListener(A, 'key', owner);
    events.DelayAddListener(hear('x'), A, 'key', owner);
    events.OnUpdate(0);
    expect(send()).toBe('');
  });

  it('lets a listener send the same event again', () => {
    let again = true;
    const resend = () => {
      heard.push('first');
      if (!again) return;
      // Must be cleared before sending again, or the listener would call itself without end.
      again = false;
      events.SendEvent(A, 'x');
    };
    events.AddListener(resend, A, 'first', owner);
    events.AddListener(hear('second'), A, 'second', owner);
    // The inner event runs completely, giving "first second", before the outer one goes on to its
    // own "second".
    expect(send()).toBe('first first second second');
  });

  it('continues after a listener that throws, and skips listeners of destroyed owners', () => {
    const gone = new Component();
    // Marks the owner as destroyed while its listener is still registered.
    gone.isValid = false;
    const broken = () => {
      throw new Error('broken');
    };
    events.AddListener(hear('gone'), A, 'gone', gone);
    events.AddListener(broken, A, 'broken', owner);
    events.AddListener(hear('next'), A, 'next', owner);
    expect(send()).toBe('next');
    expect(errors).toHaveBeenCalledOnce();
    // Works only if the count of `A` returned to 0 despite the exception. A refused removal would
    // log an error, and so would the broken listener on the next event; the total staying at one
    // rules out both.
    events.RemoveListener(A, 'broken', owner);
    send();
    expect(errors).toHaveBeenCalledOnce();
  });
});
