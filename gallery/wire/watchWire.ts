import { type Frame, readFrame } from '../../server/frame.ts';
import { readReply } from '../../src/network/http.ts';
import { KyMsgCode } from '../../src/network/KyMsgCode.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { type ClassName, decodeMessage } from '../../src/network/schema/codec.ts';
import { answerClasses, isAnswerId, isRequestId, requestClasses } from '../../src/network/schema/messages.ts';
import type { PBResult } from '../../src/network/schema/World.ts';
import { wire } from '../../src/network/wire.ts';
import type { Entry } from '../ListPanel.ts';
import { HIDDEN, readable } from '../readable.ts';

/** Messages with personal data of the player. */
const personal = new Set<ClassName | null>([
  'PBCsGameRealNameAuthMsg',
  'PbCsGameExchangeAddInfoReqMsg',
  'PbCsGameExchangeGetInfoResMsg',
]);

const refusals = new KyMsgCode();
refusals.init();

function entryOf(direction: Entry['direction'], { id, uid, body }: Frame): Entry {
  let className: ClassName | null = null;
  if (direction === 'out' && isRequestId(id)) className = requestClasses[id];
  if (direction === 'in' && isAnswerId(id)) className = answerClasses[id];
  let problem = '';
  const message =
    className &&
    decodeMessage(className, body, (line) => {
      problem = line;
    });
  const fields = personal.has(className) ? HIDDEN : readable(message);
  const code = (message as { ret?: PBResult } | null)?.ret?.err_code;
  return {
    direction,
    title: `${id} ${ZbNetCommond[id] ?? 'unknown'}`,
    note: `player ${uid}, ${body.length} bytes`,
    fields: problem || (message ? fields : undefined),
    refusal: code ? refusals.msgCode[code] : undefined,
  };
}

/**
 * Calls `tell` for each request, response and message from now on, before the game handles it. Returns a function that
 * closes the game's connection.
 */
export function watchWire(tell: (entry: Entry) => void) {
  const { get, openSocket } = wire;
  let socket: WebSocket | undefined;

  wire.get = (address, done) => {
    const { pathname } = new URL(address);
    tell({ direction: 'out', title: `GET ${pathname}` });
    return get(address, (status, text) => {
      tell({
        direction: 'in',
        title: `${status || 'no response'} ${pathname}`,
        fields: readable(readReply(text)),
      });
      done(status, text);
    });
  };

  wire.openSocket = (address) => {
    const opened = openSocket(address);
    const send = opened.send.bind(opened);
    const tellMessage = (direction: Entry['direction'], data: unknown) => {
      const frame = typeof data === 'string' ? undefined : readFrame(new Uint8Array(data as ArrayBuffer));
      tell(frame ? entryOf(direction, frame) : { direction, title: 'a message that is not a valid frame' });
    };
    opened.send = (data) => {
      tellMessage('out', data);
      send(data);
    };
    tell({ direction: 'out', title: `opening a socket to ${address}` });
    opened.addEventListener('open', () => tell({ direction: 'in', title: 'socket opened' }));
    opened.addEventListener('message', ({ data }) => tellMessage('in', data));
    opened.addEventListener('close', () => tell({ direction: 'in', title: 'socket closed' }));
    socket = opened;
    return opened;
  };

  return () => socket?.close();
}
