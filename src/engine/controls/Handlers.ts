import type { Component } from '../scene/Component.ts';

/** What a control calls. Code calls the same methods without a sender. */
export type Handler<Sender> = (sender: Sender, text: string) => unknown;

/** A component with such a method. A wrong name, or one for other values, does not compile. */
export type Hearer<Sender, Method extends string> = Component & Record<Method, Handler<Sender>>;

/** All that one control calls. */
export class Handlers<Sender> {
  #list: Handler<Sender>[] = [];

  add(handler: Handler<Sender>) {
    this.#list.push(handler);
  }

  /** Without `text` the method hears that of the call. */
  addMethod<Method extends string>(target: Hearer<Sender, Method>, method: Method, text?: string) {
    this.add((sender, given) => {
      // the component may be gone by then
      if (target.isValid) (target as Record<Method, Handler<Sender>>)[method](sender, text ?? given);
    });
  }

  clear() {
    this.#list = [];
  }

  call(sender: Sender, text = '') {
    // a handler may change the list
    for (const handler of [...this.#list]) handler(sender, text);
  }
}
