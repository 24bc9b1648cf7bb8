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
  readonly #choices = new Map<string, HTMLSelectElement>();

  constructor(kinds: readonly Kind[]) {
    for (const kind of kinds) {
      const choice = make(make(this.#panel.form, 'label', kind), 'select');
      for (const answer of ANSWERS) make(choice, 'option', answer);
      this.#choices.set(kind, choice);
      const wish = ANSWERS.find((answer) => answer === this.#asked.get(kind));
      if (wish) this.choose(kind, wish);
    }
    Object.assign(globalThis, { hostCalls: this });
  }

  choose(kind: Kind, answer: Answer) {
    (this.#choices.get(kind) as HTMLSelectElement).value = answer;
  }

  /** A text that the tester sets beside the answers, or by the address. Gives what reads it. */
  field(name: string, first: string) {
    const field = make(make(this.#panel.form, 'label', name), 'input');
    field.value = this.#asked.get(name) ?? first;
    return () => field.value;
  }

  /** Writes a call down. Codes and personal data are hidden by their names; hide what has no name with `HIDDEN`. */
  note(name: string, values?: unknown) {
    this.names.push(name);
    this.#panel.add({ direction: 'out', title: name, fields: readable(values) });
  }

  /** Answers a call that was noted, after it has returned: as chosen for its kind. */
  answer(kind: Kind, name: string, { good, refused }: Outcomes) {
    const answer = this.#choices.get(kind)?.value as Answer;
    if (answer === 'none') return;
    const tell = () => {
      const values = answer === 'refused' ? refused?.() : good();
      this.#panel.add({ direction: 'in', title: name, note: answer, fields: readable(values) });
    };
    setTimeout(tell, answer === 'late' ? LATE : 0);
  }
}
