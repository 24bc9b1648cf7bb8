import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { decodeMessage } from '../src/network/schema/codec.ts';
import { type AnswerId, answerClasses, answerTo, type RequestId } from '../src/network/schema/messages.ts';

/** Requests that get a response only if they are refused. The response contains no error code. */
const returned: RequestId[] = [ZbNetCommond.CS_MSG_ROOM_BULLET, ZbNetCommond.CS_MSG_ROOM_USE_ITEM];

/** Returns the id of the response that tells the client about a refused request. Undefined if there is none. */
export function refusalId(id: RequestId): AnswerId | undefined {
  const answer = answerTo(id);
  const className = answer && answerClasses[answer];
  const hasCode = className && 'ret' in (decodeMessage(className, new Uint8Array()) ?? {});
  return hasCode || returned.includes(id) ? answer : undefined;
}
