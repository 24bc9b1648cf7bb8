import { attempt } from './attempt.ts';

type Handler = (...values: never[]) => void;

interface Listener {
  handler: Handler;
  owner: unknown;
  once?: boolean;
}

/** Named events. `emit` calls the handlers of a name immediately, in the order in which they were added. */
export class Emitter {
  readonly #listeners = new Map<string, Listener[]>();

  on(name: string, handler: Handler, owner?: unknown) {
    this.#add(name, { handler, owner });
  }

  once(name: string, handler: Handler, owner?: unknown) {
    this.#add(name, { handler, owner, once: true });
  }

  #add(name: string, listener: Listener) {
    // a new list, because `emit` may be looping over the old one
    this.#listeners.set(name, [...(this.#listeners.get(name) ?? []), listener]);
  }

  /** Removes one handler, or all handlers of the name if `handler` is missing. */
  off(name: string, handler?: Handler, owner?: unknown) {
    const kept = (this.#listeners.get(name) ?? []).filter(
      (listener) => handler && !(listener.handler === handler && listener.owner === owner),
    );
    if (kept.length > 0) this.#listeners.set(name, kept);
    else this.#listeners.delete(name);
  }

  has(name: string) {
    return this.#listeners.has(name);
  }

  emit(name: string, ...values: unknown[]) {
    for (const { handler, owner, once } of this.#listeners.get(name) ?? []) {
      if (once) this.off(name, handler, owner);
      attempt(owner, handler, ...(values as never[]));
    }
  }

  /** Number of handlers of all events. */
  get size() {
    let size = 0;
    for (const listeners of this.#listeners.values()) size += listeners.length;
    return size;
  }
}
