import { type RequestId, requestClasses } from '../../server/messages.ts';
import { enterLoadingView } from '../../src/app/login/enterLoadingView.ts';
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
  readonly #actions = make(this.#panel, 'p');
  readonly #login = this.#action('log in', () => {
    // as the login panel does
    Ky.KyGameWorld.GetGameComponent().GetLoginManager().StartLogin();
    enterLoadingView();
  });
  readonly #list: HTMLOListElement;
  #socket: WebSocket | null = null;

  constructor() {
    this.#panel.id = 'wire';
    this.#login.disabled = true;
    this.#action('cut the line', () => this.#socket?.close());
    this.#addForm();
    this.#list = make(this.#panel, 'ol');
    watchWire(
      (entry) => this.#add(entry),
      (socket) => {
        this.#socket = socket;
      },
    );
  }

  /** Before that, nobody would take the answers. */
  allowLogin() {
    this.#login.disabled = false;
  }

  #action(text: string, click: () => void) {
    const button = make(this.#actions, 'button', text);
    button.addEventListener('click', click);
    return button;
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
