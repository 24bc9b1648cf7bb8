import type { Component } from '../scene/Component.ts';

export type Handler<Sender> = (sender: Sender, text: string) => unknown;

/** A component whose method `Method` can be used as a handler. */
export type Hearer<Sender, Method extends string> = Component & Record<Method, Handler<Sender>>;

export class Handlers<Sender> {
  #list: Handler<Sender>[] = [];

  add(handler: Handler<Sender>) {
    this.#list.push(handler);
  }

  /** Adds a method of a component as a handler. The method receives `text`, or else the text given to `call()`. */
  addMethod<Method extends string>(target: Hearer<Sender, Method>, method: Method, text?: string) {
    this.add((sender, given) => {
      // the component may have been destroyed
      if (target.isValid) (target as Record<Method, Handler<Sender>>)[method](sender, text ?? given);
    });
  }

  clear() {
    this.#list = [];
  }

  call(sender: Sender, text = '') {
    // copies the list, because a handler may change it
    for (const handler of [...this.#list]) handler(sender, text);
  }
}
