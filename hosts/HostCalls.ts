import { ListPanel, make } from '../gallery/ListPanel.ts';
import { readable } from '../gallery/readable.ts';
import './hosts.css';

/** How the simulated host responds to a call from the game. */
export type Answer = 'good' | 'refused' | 'late' | 'none';
const ANSWERS: readonly Answer[] = ['good', 'refused', 'late', 'none'];

/** Milliseconds until the simulated host responds if the tester has chosen the response "late". */
const LATE = 3000;

/**
 * Functions that respond to a call from the game. The simulator's page shows each call with the value that they return.
 */
export interface Outcomes {
  good(): unknown;
  /** Called instead of `good` if the tester has chosen the response "refused". */
  refused?(): unknown;
}

/**
 * Lists the game's calls to the simulated host. Testers can choose the response to each kind of call in this list, or
 * in the page's address, as in "?login=refused".
 */
export class HostCalls<Kind extends string = string> {
  /** Names of all calls so far, for tests. */
  readonly names: string[] = [];
  readonly #asked = new URLSearchParams(location.search);
  readonly #panel = new ListPanel();
  readonly #controls = new Map<string, HTMLSelectElement | HTMLInputElement>();

  constructor(kinds: readonly Kind[]) {
    for (const kind of kinds) {
      const choice = this.#addControl(kind, 'select');
      for (const answer of ANSWERS) make(choice, 'option', answer);
      this.choose(kind, this.#asked.get(kind) ?? 'good');
    }
    Object.assign(globalThis, { hostCalls: this });
  }

  /** Sets the value of the control `name`. */
  choose(name: string, value: string) {
    const control = this.#controls.get(name);
    if (control) control.value = value;
  }

  /** Adds a text field. Its value can also be set in the page's address. Returns a function that reads the field. */
  field(name: string, first: string) {
    const field = this.#addControl(name, 'input');
    field.value = this.#asked.get(name) ?? first;
    return () => field.value;
  }

  #addControl<Tag extends 'select' | 'input'>(name: string, tag: Tag): HTMLElementTagNameMap[Tag] {
    const control = make(make(this.#panel.form, 'label', name), tag);
    this.#controls.set(name, control);
    return control;
  }

  /** Adds a call to the list. `values` must not contain secrets, except those that `readable` hides. */
  note(name: string, values?: unknown) {
    this.names.push(name);
    this.#panel.add({ direction: 'out', title: name, fields: readable(values) });
  }

  /** Responds to a call in the way that the tester has chosen for this kind of call. */
  answer(kind: Kind, name: string, { good, refused }: Outcomes) {
    const answer = this.#controls.get(kind)?.value as Answer;
    if (answer === 'none') return;
    const tell = () => {
      const values = answer === 'refused' ? refused?.() : good();
      this.#panel.add({ direction: 'in', title: name, note: answer, fields: readable(values) });
    };
    setTimeout(tell, answer === 'late' ? LATE : 0);
  }
}
