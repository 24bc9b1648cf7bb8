import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { decodeMessage } from '../src/network/schema/codec.ts';
import { type AnswerId, answerClasses, isAnswerId, type RequestId } from '../src/network/schema/messages.ts';

/** Requests that are refused under another id, or that come back as they were. */
const refusedUnder: Partial<Record<RequestId, AnswerId>> = {
  [ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH]: ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET,
  [ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY]: ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE,
  [ZbNetCommond.CS_MSG_ROOM_BULLET]: ZbNetCommond.CS_MSG_ROOM_BULLET,
  [ZbNetCommond.CS_MSG_ROOM_USE_ITEM]: ZbNetCommond.CS_MSG_ROOM_USE_ITEM,
};

/** The id that refuses a request; nothing for one whose answer has no place for a code. */
export function refusalId(id: RequestId): AnswerId | undefined {
  const other = refusedUnder[id];
  if (other) return other;
  const className = isAnswerId(id) ? answerClasses[id] : null;
  return className && 'ret' in (decodeMessage(className, new Uint8Array()) ?? {})
    ? (id as AnswerId)
    : undefined;
}
