import './panel.css';

/** Something that went out of the game or came in, as a person reads it. */
export interface Entry {
  direction: 'out' | 'in';
  title: string;
  note?: string;
  fields?: string;
  /** Why something was refused. */
  refusal?: string;
}

/** Rows of the list. Older ones go. */
const MOST_ROWS = 2000;

export function make<Tag extends keyof HTMLElementTagNameMap>(parent: Element, tag: Tag, text = '') {
  const element = parent.appendChild(document.createElement(tag));
  element.textContent = text;
  return element;
}

/** Beside the game: controls, and below them what goes and comes, newest first. */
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
