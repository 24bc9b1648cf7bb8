import { ListPanel, make } from '../gallery/ListPanel.ts';
import { readable } from '../gallery/readable.ts';
import './hosts.css';

/** What the host makes of a kind of call. */
export type Answer = 'good' | 'refused' | 'late' | 'none';
const ANSWERS: readonly Answer[] = ['good', 'refused', 'late', 'none'];

/** Milliseconds. */
const LATE = 3000;

/** What a call can come to, beside silence. Each gives the values that go back to the game. */
export interface Outcomes {
  good(): unknown;
  refused?(): unknown;
}

/**
 * The stand-in host's side of the game: beside it stands each call with its values, and for each kind of call the choice
 * of the answer. The page's address chooses too, as in "?login=refused", and so do scripts:
 * `hostCalls.choose('login', 'late')`.
 */
export class HostCalls<Kind extends string = string> {
  /** Names of all calls so far, for scripts. */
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

  /** The answer to a kind of call, or the text of a field. */
  choose(name: string, value: string) {
    const control = this.#controls.get(name);
    if (control) control.value = value;
  }

  /** A text that the tester sets beside the answers, or by the address. Gives what reads it. */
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

  /** Writes a call down. Codes and personal data are hidden by their names; hide what has no name with `HIDDEN`. */
  note(name: string, values?: unknown) {
    this.names.push(name);
    this.#panel.add({ direction: 'out', title: name, fields: readable(values) });
  }

  /** Answers a call that was noted, after it has returned: as chosen for its kind. */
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
