import { Ky } from '../../src/framework/Ky.ts';
import { DuDoreingNewPBM } from '../../src/network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { decodeMessage } from '../../src/network/schema/codec.ts';
import { type RequestId, requestClasses } from '../../src/network/schema/messages.ts';
import { ListPanel, make } from '../ListPanel.ts';
import { watchWire } from './watchWire.ts';

/** Shows all requests and messages beside the game. Can also send messages and close the connection. */
export class WirePanel {
  readonly #panel = new ListPanel();
  readonly #cutLine = watchWire((entry) => this.#panel.add(entry));

  constructor() {
    const { form } = this.#panel;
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
    const cut = make(form, 'button', 'close the connection');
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
}
