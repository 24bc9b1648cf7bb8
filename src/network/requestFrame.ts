import { DuDoreingNewPBM } from './DuDoreingNewPBM.ts';
import type { Draft } from './schema/codec.ts';
import { type Request, type RequestId, requestClasses } from './schema/messages.ts';

/** Returns a frame with a request, or null if it can't be packed. */
export const requestFrame = <Id extends RequestId>(command: Id, fields: Draft<Request<Id>>) =>
  DuDoreingNewPBM.get_packet_buff('ProtoMsg', requestClasses[command], command, fields);
