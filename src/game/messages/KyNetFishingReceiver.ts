import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNewPBM } from '../../network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { GameReceiver } from '../../network/KyNetReceiver.ts';
import type { ClassName } from '../../network/schema/codec.ts';
import type { PBResult } from '../../network/schema/World.ts';
import { TNetWorkWaitLogic } from '../../network/TNetWorkWaitLogic.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { broadcasts } from './broadcasts.ts';
import { CheckRetSuccess } from './CheckRetSuccess.ts';
import { hallAnswers } from './hallAnswers.ts';
import { roomAnswers } from './roomAnswers.ts';
import { shootingAnswers } from './shootingAnswers.ts';

/** The waiting masks that an answer lowers, whatever it says. */
const masks: Partial<Record<ZbNetCommond, ClassName>> = {
  [ZbNetCommond.CS_MSG_GAME_PLAYER_DEL_MAIL]: 'PbCsGamePlayerDelMailReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY]: 'PbCsGameExchangeByLotteryReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO]: 'PbCsGameExchangeAddInfoReqMsg',
  [ZbNetCommond.CS_MSG_GAME_GET_SHARE_AWARDS]: 'PbCsGamePlayerGetShareAwardsReqMsg',
  [ZbNetCommond.CS_MSG_GAME_ADD_INVITE_CODE]: 'PBCsGameAddInviteCodeReqMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_POINTS]: 'PBCsGameTaskPointReqMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_REWARD]: 'PBCsGameTaskRewardReqMsg',
  [ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER]: 'PBCsGamePayGetOrderReqMsg',
  [ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE]: 'PBCsGameShopExchangeDeliveryReqMsg',
  [ZbNetCommond.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD]: 'PBCsWorldActivityTotalRechargeRewardReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD]: 'PBCsRoomDrawRewardReqMsg',
};

/** Of these only the arrival counts, if anything. */
const empty: ZbNetCommond[] = [
  ZbNetCommond.CS_MSG_GAME_SEND_PLAYER_ROUND_PLATE_INFO,
  ZbNetCommond.CS_MSG_GAME_YESTERDAY_KILLED_GOLD,
  ZbNetCommond.CS_MSG_GAME_DEBRIS_COMPOSE_LIST,
  ZbNetCommond.CS_MSG_GAME_NOTIFY_UPDATE_TOKEN,
  ZbNetCommond.CS_MSG_ROOM_HIT,
];

/** Takes every message of the server while the game runs. */
export class KyNetFishingReceiver implements GameReceiver {
  OnNetMessage(nCommand: ZbNetCommond, serialized: Uint8Array) {
    // refused answers too: they have arrived
    Fish.GetServerData().HandleReceiveMessage(nCommand);
    TNetWorkWaitLogic.instance?.checkNetworkClose(nCommand);
    const mask = masks[nCommand];
    if (mask) Ky.FishingNetMask.HideMask(mask);

    const className = broadcasts[nCommand];
    const handle = hallAnswers[nCommand] ?? roomAnswers[nCommand] ?? shootingAnswers[nCommand];
    if (className) this.#broadcast(nCommand, className, serialized);
    else if (handle) handle(serialized);
    else if (!empty.includes(nCommand)) {
      KyGameUtils.FishError('Net', `KyNetFishingReceiver: nobody takes the message ${nCommand}`);
    }
  }

  /** Nobody hears of a refusal but the player. */
  #broadcast(nCommand: ZbNetCommond, className: ClassName, serialized: Uint8Array) {
    const message = DuDoreingNewPBM.get_json('ProtoMsg', className, serialized) as { ret?: PBResult } | null;
    if (message && CheckRetSuccess(message.ret ?? null, nCommand)) {
      sendEvent(nCommand, message);
    }
  }
}
