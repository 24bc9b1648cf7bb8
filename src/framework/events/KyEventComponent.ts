import { isValid } from '../../engine/index.ts';
import { KyComponent } from '../KyComponent.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import type { EventHandler, EventId, EventValues } from './EventValues.ts';

/** A listener, identified by `nEvent`, `strKey` and `caller`. */
interface KyEventHandler {
  nEvent: number;
  strKey: string;
  /** Called with the event's id and values. */
  funcDelegate: (event: number, ...values: unknown[]) => void;
  /** The object that owns the listener. */
  caller: object | null;
}

type Removal = Omit<KyEventHandler, 'funcDelegate'>;

/**
 * The event bus. `SendEvent` calls the listeners at once, in the order in which they were added, with their owner as
 * `this`. It skips listeners without an owner, or whose owner was destroyed.
 *
 * While an event is being sent, its listeners can't change. Use `DelayAddListener` and `DelayRemoveListener`, which
 * take effect in the next frame.
 */
export class KyEventComponent extends KyComponent {
  static override readonly className: string = 'KyEventComponent';

  readonly mapListeners = new Map<number, KyEventHandler[]>();
  /** Number of unfinished `SendEvent` calls for each event. */
  readonly dispatchRef = new Map<number, number>();
  #readyAddListeners: KyEventHandler[] = [];
  #readyRemoveListeners: Removal[] = [];

  InitEventComponent() {
    this.mapListeners.clear();
    this.dispatchRef.clear();
    this.#readyAddListeners = [];
    this.#readyRemoveListeners = [];
  }

  AddListener<Id extends EventId>(
    listener: EventHandler<Id>,
    event: Id,
    strKey: string,
    caller: object | null,
  ) {
    this.#add({ nEvent: event, strKey, funcDelegate: listener as KyEventHandler['funcDelegate'], caller });
  }

  #add(added: KyEventHandler) {
    const { nEvent, strKey, caller } = added;
    if (this.#isLocked('AddListener', nEvent, strKey)) return;
    const listeners = this.mapListeners.get(nEvent) ?? [];
    if (listeners.some((known) => known.strKey === strKey && known.caller === caller)) return;
    listeners.push(added);
    this.mapListeners.set(nEvent, listeners);
  }

  RemoveListener(event: number, strKey: string, caller: object | null = null) {
    if (this.#isLocked('RemoveListener', event, strKey)) return;
    const listeners = this.mapListeners.get(event) ?? [];
    const index = listeners.findIndex((known) => known.strKey === strKey && known.caller === caller);
    if (index < 0) return;
    listeners.splice(index, 1);
    if (listeners.length === 0) this.mapListeners.delete(event);
  }

  DelayAddListener<Id extends EventId>(
    listener: EventHandler<Id>,
    event: Id,
    strKey: string,
    caller: object | null = null,
  ) {
    const funcDelegate = listener as KyEventHandler['funcDelegate'];
    this.#readyAddListeners.push({ nEvent: event, strKey, funcDelegate, caller });
  }

  DelayRemoveListener(event: number, strKey: string, caller: object | null = null) {
    this.#readyRemoveListeners.push({ nEvent: event, strKey, caller });
  }

  SendEvent<Id extends EventId>(event: Id, ...values: EventValues[Id]) {
    const listeners = this.mapListeners.get(event);
    if (!listeners) return;
    const depth = this.dispatchRef.get(event) ?? 0;
    this.dispatchRef.set(event, depth + 1);
    for (const { funcDelegate, caller, strKey } of listeners) {
      if (!isValid(caller)) continue;
      try {
        funcDelegate.call(caller, event, ...values);
      } catch (error) {
        KyGameUtils.FishError('Ky', `The listener ${strKey} of the event ${event} failed:`, error);
      }
    }
    this.dispatchRef.set(event, depth);
  }

  /** First adds the listeners of `DelayAddListener`, then removes those of `DelayRemoveListener`. */
  override OnUpdate(_dt: number) {
    const added = this.#readyAddListeners;
    const removed = this.#readyRemoveListeners;
    if (added.length > 0) this.#readyAddListeners = [];
    if (removed.length > 0) this.#readyRemoveListeners = [];
    for (const listener of added) this.#add(listener);
    for (const { nEvent, strKey, caller } of removed) this.RemoveListener(nEvent, strKey, caller);
  }

  override onDestroy() {
    KyGameUtils.FishError('Ky', '事件component销毁');
  }

  #isLocked(operation: string, event: number, strKey: string) {
    const depth = this.dispatchRef.get(event) ?? 0;
    if (depth === 0) return false;
    KyGameUtils.FishError(
      'Ky',
      `KyEventManager ${operation} Error! event:${event} key: ${strKey} Ref: ${depth}`,
    );
    return true;
  }
}
