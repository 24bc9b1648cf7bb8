import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNewPBM } from '../../network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { GameReceiver } from '../../network/KyNetReceiver.ts';
import {
  type AnswerId,
  type Answers,
  answerClasses,
  isAnswerId,
  isRequestId,
  requestClasses,
} from '../../network/schema/messages.ts';
import type { PBResult } from '../../network/schema/World.ts';
import { TNetWorkWaitLogic } from '../../network/TNetWorkWaitLogic.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { broadcasts } from './broadcasts.ts';
import { CheckRetSuccess } from './CheckRetSuccess.ts';
import { hallAnswers } from './hallAnswers.ts';
import { roomAnswers } from './roomAnswers.ts';
import { shootingAnswers } from './shootingAnswers.ts';

/** Of these only the arrival counts, if anything. */
const empty: ZbNetCommond[] = [
  ZbNetCommond.CS_MSG_GAME_SEND_PLAYER_ROUND_PLATE_INFO,
  ZbNetCommond.CS_MSG_GAME_YESTERDAY_KILLED_GOLD,
  ZbNetCommond.CS_MSG_GAME_DEBRIS_COMPOSE_LIST,
  ZbNetCommond.CS_MSG_GAME_NOTIFY_UPDATE_TOKEN,
  ZbNetCommond.CS_MSG_ROOM_HIT,
];

const answers: Answers = { ...hallAnswers, ...roomAnswers, ...shootingAnswers };

/** Takes every message of the server while the game runs. */
export class KyNetFishingReceiver implements GameReceiver {
  OnNetMessage(nCommand: ZbNetCommond, serialized: Uint8Array) {
    // refused answers too: they have arrived
    Fish.GetServerData().HandleReceiveMessage(nCommand);
    TNetWorkWaitLogic.instance?.checkNetworkClose(nCommand);
    lowerMask(nCommand);
    if (empty.includes(nCommand)) return;
    const message = isAnswerId(nCommand) && read(nCommand, serialized);
    const handle = answers[nCommand as AnswerId] as ((message: object) => void) | undefined;
    if (message && broadcasts.includes(nCommand)) broadcast(nCommand, message);
    else if (message && handle) handle(message);
    else if (message !== null) {
      KyGameUtils.FishError('Net', `KyNetFishingReceiver: nobody takes the message ${nCommand}`);
    }
  }
}

/** A purchase for diamonds is answered like any other. */
function lowerMask(nCommand: number) {
  const { CS_MSG_GAME_SHOP_PURCHASE, CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY } = ZbNetCommond;
  const request = nCommand === CS_MSG_GAME_SHOP_PURCHASE ? CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY : nCommand;
  if (isRequestId(request)) Ky.FishingNetMask.HideMask(requestClasses[request]);
}

/** Null for a body that can't be read: that was reported. */
function read(id: AnswerId, serialized: Uint8Array): object | null {
  const className = answerClasses[id];
  return className ? DuDoreingNewPBM.get_json('ProtoMsg', className, serialized) : {};
}

/** Nobody hears of a refusal but the player. */
function broadcast(nCommand: number, message: { ret?: PBResult | null }) {
  if (CheckRetSuccess(message.ret ?? null, nCommand)) sendEvent(nCommand, message);
}
