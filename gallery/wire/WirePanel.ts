import { type RequestId, requestClasses } from '../../server/messages.ts';
import { Ky } from '../../src/framework/Ky.ts';
import { DuDoreingNewPBM } from '../../src/network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { decodeMessage } from '../../src/network/schema/codec.ts';
import { type WireEntry, watchWire } from './watchWire.ts';
import './wire.css';

/** Rows of the list. Older ones go. */
const MOST = 2000;

function make<Tag extends keyof HTMLElementTagNameMap>(parent: Element, tag: Tag, text = '') {
  const element = parent.appendChild(document.createElement(tag));
  element.textContent = text;
  return element;
}

/** Beside the game: what goes and comes, newest first, and a way to join in. */
export class WirePanel {
  readonly #panel = make(document.body, 'aside');
  readonly #list: HTMLOListElement;
  readonly #cutLine = watchWire((entry) => this.#add(entry));

  constructor() {
    this.#panel.id = 'wire';
    this.#addForm();
    this.#list = make(this.#panel, 'ol');
  }

  #addForm() {
    const form = make(this.#panel, 'form');
    const choice = make(form, 'select');
    for (const id of Object.keys(requestClasses)) {
      make(choice, 'option', `${id} ${ZbNetCommond[Number(id)]}`).value = id;
    }
    const fields = make(form, 'textarea');
    const classOf = () => requestClasses[Number(choice.value) as RequestId];
    const showFields = () => {
      fields.value = JSON.stringify(decodeMessage(classOf(), new Uint8Array()), null, 1);
    };
    showFields();
    choice.addEventListener('change', showFields);
    fields.addEventListener('input', () => fields.setCustomValidity(''));
    make(form, 'button', 'send');
    const cut = make(form, 'button', 'cut the line');
    cut.type = 'button';
    cut.addEventListener('click', this.#cutLine);
    form.addEventListener('submit', (event) => {
      event.preventDefault();
      try {
        const record = JSON.parse(fields.value);
        const frame = DuDoreingNewPBM.get_packet_buff('ProtoMsg', classOf(), Number(choice.value), record);
        if (frame) Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().SendNewPacket(frame);
      } catch (error) {
        fields.setCustomValidity((error as Error).message);
        fields.reportValidity();
      }
    });
  }

  #add({ direction, title, note = '', fields = '', refusal = '' }: WireEntry) {
    const row = document.createElement('li');
    row.className = direction;
    make(row, 'b', title);
    row.append(` ${note}`);
    if (refusal) make(row, 'em', refusal);
    if (fields && fields !== '{}') make(row, 'code', fields);
    this.#list.prepend(row);
    if (this.#list.childElementCount > MOST) this.#list.lastElementChild?.remove();
  }
}
