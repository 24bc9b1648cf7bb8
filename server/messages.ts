import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { decodeMessage } from '../src/network/schema/codec.ts';
import { type AnswerId, answerClasses, answerTo, type RequestId } from '../src/network/schema/messages.ts';

/** Refused by coming back as they were. */
const returned: RequestId[] = [ZbNetCommond.CS_MSG_ROOM_BULLET, ZbNetCommond.CS_MSG_ROOM_USE_ITEM];

/** The id that refuses a request; nothing for one whose answer has no place for a code. */
export function refusalId(id: RequestId): AnswerId | undefined {
  const answer = answerTo(id);
  const className = answer && answerClasses[answer];
  const hasCode = className && 'ret' in (decodeMessage(className, new Uint8Array()) ?? {});
  return hasCode || returned.includes(id) ? answer : undefined;
}
