type Handler = (...values: never[]) => void;

interface Listener {
  handler: Handler;
  owner: unknown;
}

/** Named events: the handlers of a name are called at once, in the order in which they were added. */
export class Emitter {
  readonly #listeners = new Map<string, Listener[]>();

  on(name: string, handler: Handler, owner?: unknown) {
    // a new list each time, so that a running emit isn't disturbed
    this.#listeners.set(name, [...(this.#listeners.get(name) ?? []), { handler, owner }]);
  }

  /** Takes off one handler, or without `handler` all of the name. */
  off(name: string, handler?: Handler, owner?: unknown) {
    const kept = (this.#listeners.get(name) ?? []).filter(
      (listener) => handler && !(listener.handler === handler && listener.owner === owner),
    );
    if (kept.length > 0) this.#listeners.set(name, kept);
    else this.#listeners.delete(name);
  }

  once(name: string, handler: Handler, owner?: unknown) {
    const once = (...values: never[]) => {
      this.off(name, once, owner);
      handler.apply(owner, values);
    };
    this.on(name, once, owner);
  }

  has(name: string) {
    return this.#listeners.has(name);
  }

  emit(name: string, ...values: unknown[]) {
    for (const { handler, owner } of this.#listeners.get(name) ?? []) handler.apply(owner, values as never[]);
  }

  /** How many handlers there are. */
  get size() {
    let size = 0;
    for (const listeners of this.#listeners.values()) size += listeners.length;
    return size;
  }
}
