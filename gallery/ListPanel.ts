import './panel.css';

/** An entry of the list: a call, request or message that the game sends or receives. */
export interface Entry {
  direction: 'out' | 'in';
  title: string;
  note?: string;
  fields?: string;
  /** Reason why the request was refused. */
  refusal?: string;
}

/** Maximum number of rows in the list. Older rows are removed. */
const MOST_ROWS = 2000;

export function make<Tag extends keyof HTMLElementTagNameMap>(parent: Element, tag: Tag, text = '') {
  const element = parent.appendChild(document.createElement(tag));
  element.textContent = text;
  return element;
}

/** A panel beside the game, with a form for controls and a list of entries. The newest entry is at the top. */
export class ListPanel {
  readonly #panel = make(document.body, 'aside');
  readonly form = make(this.#panel, 'form');
  readonly #list = make(this.#panel, 'ol');

  constructor() {
    this.#panel.className = 'list-panel';
  }

  add({ direction, title, note = '', fields = '', refusal = '' }: Entry) {
    const row = document.createElement('li');
    row.className = direction;
    make(row, 'b', title);
    row.append(` ${note}`);
    if (refusal) make(row, 'em', refusal);
    if (fields && fields !== '{}') make(row, 'code', fields);
    this.#list.prepend(row);
    if (this.#list.childElementCount > MOST_ROWS) this.#list.lastElementChild?.remove();
  }
}
