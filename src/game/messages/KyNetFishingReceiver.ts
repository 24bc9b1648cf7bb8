import type { EventValues } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNewPBM } from '../../network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { GameReceiver } from '../../network/KyNetReceiver.ts';
import type { ClassName } from '../../network/schema/codec.ts';
import {
  type AnswerId,
  type Answers,
  answerClasses,
  isAnswerId,
  type Received,
  requestClasses,
  requestOf,
} from '../../network/schema/messages.ts';
import { TNetWorkWaitLogic } from '../../network/TNetWorkWaitLogic.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { type BroadcastId, broadcasts } from './broadcasts.ts';
import { CheckRetSuccess } from './CheckRetSuccess.ts';
import { hallAnswers } from './hallAnswers.ts';
import { roomAnswers } from './roomAnswers.ts';
import { shootingAnswers } from './shootingAnswers.ts';

/** Messages whose contents are not used. */
const ignored = [
  ZbNetCommond.CS_MSG_GAME_SEND_PLAYER_ROUND_PLATE_INFO,
  ZbNetCommond.CS_MSG_GAME_YESTERDAY_KILLED_GOLD,
  ZbNetCommond.CS_MSG_GAME_DEBRIS_COMPOSE_LIST,
  ZbNetCommond.CS_MSG_GAME_NOTIFY_UPDATE_TOKEN,
  ZbNetCommond.CS_MSG_ROOM_HIT,
] as const;

/** Ids of all messages that need a handler. The compiler reports missing handlers. */
type TakenId = Exclude<AnswerId, BroadcastId | (typeof ignored)[number]>;
const answers: Answers = { ...hallAnswers, ...roomAnswers, ...shootingAnswers } satisfies {
  [Id in TakenId]: Answers[Id];
};

/** Receives all messages of the server while the game runs. */
export class KyNetFishingReceiver implements GameReceiver {
  OnNetMessage(nCommand: ZbNetCommond, serialized: Uint8Array) {
    // Stops waiting for this message. This must also happen if the server has refused the request.
    Fish.GetServerData().HandleReceiveMessage(nCommand);
    TNetWorkWaitLogic.instance?.checkNetworkClose(nCommand);
    const request = requestOf(nCommand);
    if (request) Ky.FishingNetMask.HideMask(requestClasses[request]);
    if (ignored.some((id) => id === nCommand)) return;
    if (isAnswerId(nCommand)) take(nCommand, serialized);
    else reportUnhandled(nCommand);
  }
}

const reportUnhandled = (nCommand: number) =>
  KyGameUtils.FishError('Net', `KyNetFishingReceiver: there is no handler for message ${nCommand}`);

function take<Id extends AnswerId>(id: Id, serialized: Uint8Array) {
  const message = read(id, serialized);
  if (!message) return;
  if (broadcasts.has(id)) broadcast(id, message);
  else if (answers[id]) answers[id](message);
  else reportUnhandled(id);
}

/** Decodes a message. Returns null if that fails; `get_json` then logs the error. */
function read<Id extends AnswerId>(id: Id, serialized: Uint8Array) {
  const className: ClassName | null = answerClasses[id];
  const message = className ? DuDoreingNewPBM.get_json('ProtoMsg', className, serialized) : {};
  return message as Received<Id> | null;
}

/** Sends a message as an event, or shows the player why the server has refused the request. */
function broadcast<Id extends AnswerId>(id: Id, message: Received<Id>) {
  const ret = 'ret' in message ? message.ret : null;
  if (CheckRetSuccess(ret, id)) sendEvent(id, ...([message] as EventValues[Id]));
}
