import { Component } from '../scene/Component.ts';
import { type Handler, Handlers, type Hearer } from './Handlers.ts';
import type { Tab } from './Tab.ts';

/** A group of tabs. Exactly one of them is always chosen. */
export class Tabs extends Component {
  static override readonly className: string = 'Tabs';

  readonly tabs: Tab[] = [];
  #chosen: Tab | null = null;
  readonly #choices = new Handlers<Tab>();

  add(tab: Tab) {
    tab.tabs = this;
    this.tabs.push(tab);
    this.#chosen ??= tab;
    tab.show();
  }

  get chosen() {
    return this.#chosen;
  }

  /** Chooses a tab. Does nothing if it is already chosen. */
  choose(tab: Tab) {
    if (tab === this.#chosen) return;
    this.#chosen = tab;
    for (const each of this.tabs) each.show();
    this.#choices.call(tab, tab.text);
  }

  addChoice<Method extends string>(target: Hearer<Tab, Method>, method: Method) {
    this.#choices.addMethod(target, method);
  }

  onChoice(handler: Handler<Tab>) {
    this.#choices.add(handler);
  }
}
