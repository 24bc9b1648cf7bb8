import { host } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { requestFrame } from '../../network/requestFrame.ts';
import type { Draft } from '../../network/schema/codec.ts';
import {
  type AnsweredId,
  type Request,
  type RequestId,
  requestClasses,
} from '../../network/schema/messages.ts';
import { emBulletType, emPayType, type PBExchangeAddress, type UserId } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { currentRoom, mainPlayer } from '../core/shortcuts.ts';
import { ORDER_PAUSE, shopOrder } from '../data/shopOrder.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { type TargetNumbers, targetIdOf } from '../targets/targetId.ts';

function send<Id extends RequestId>(command: Id, fields: Draft<Request<Id>>) {
  const frame = requestFrame(command, fields);
  if (frame) KyNetFishingSender.GetSender().SendNewPacket(frame);
}

/** Sends a request, and blocks all taps until the response arrives. */
function sendMasked<Id extends AnsweredId>(
  command: Id,
  fields: Draft<Request<Id>>,
  mask: string = requestClasses[command],
) {
  Ky.FishingNetMask.ShowMask(mask, true);
  send(command, fields);
}

export const forbidFireWhileLeaving = (isForbidden: boolean) =>
  sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT, 'leaving', isForbidden);

/** Returns the name of the mask that blocks taps until the player has entered or left a room. */
export const roomRequestMask = (enter: boolean) =>
  `${requestClasses[ZbNetCommond.CS_MSG_GAME_ENTER_ROOM]}_${enter ? 'ENTER' : 'LEAVE'}`;

/** Sends the game's requests. The responses arrive in `KyNetFishingReceiver`. */
export const KyNetFishingSender = {
  GetSender: () => Ky.KyGameWorld.GetNetWorkComponent().GetNetSender(),

  GetMainUserID: () => mainPlayer()?.UserID() ?? 0,

  SendHeartbeatReq() {
    send(ZbNetCommond.CS_MSG_HEART_BEAT, {});
  },

  // entering and leaving rooms: the next three functions send the same message with different flags

  SendEnterGameReq(nRoomID: number) {
    KyGameUtils.FishLog('Net', `${KyNetFishingSender.GetMainUserID()} asks to enter room ${nRoomID}`);
    sendMasked(
      ZbNetCommond.CS_MSG_GAME_ENTER_ROOM,
      { room_type: nRoomID, enter: true, ready: false },
      roomRequestMask(true),
    );
  },

  /** Tells the server that the room is loaded. */
  SendClientEnterGameReadyReq() {
    send(ZbNetCommond.CS_MSG_GAME_ENTER_ROOM, {
      room_type: currentRoom(),
      enter: true,
      ready: true,
    });
  },

  /** Asks to leave the room. The plane stops shooting before that, because the server would refuse later shots. */
  SendLeaveGameReq() {
    forbidFireWhileLeaving(true);
    sendMasked(
      ZbNetCommond.CS_MSG_GAME_ENTER_ROOM,
      { room_type: currentRoom(), enter: false, ready: false },
      roomRequestMask(false),
    );
  },

  // in a room

  /** Asks the server for another bet. The plane doesn't shoot until the response arrives. */
  SendChangeBetIndexReq(nBetValue: number) {
    sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS, false, 'SendChangeBetIndexReq');
    send(ZbNetCommond.CS_MSG_ROOM_CHANGE_PAO, { pao: nBetValue });
  },

  /** `skillShootId` is only set while a skill changes the bullets. */
  SendPlayerShotReq(nShotID: number, skillShootId: number | null = null) {
    send(ZbNetCommond.CS_MSG_ROOM_BULLET, {
      bullet_id: nShotID,
      bullet_type: emBulletType.bullet_type_normal,
      client_bullet_type: skillShootId,
    });
  },

  SendPlayerShotNetReq(nShotID: number, target: TargetNumbers) {
    send(ZbNetCommond.CS_MSG_ROOM_HIT, {
      bullet_id: nShotID,
      fish_id: targetIdOf(target),
    });
  },

  SendRoomUseItemReq(itemType: number, itemCount: number, fishIDs: string[] = []) {
    send(ZbNetCommond.CS_MSG_ROOM_USE_ITEM, {
      item_id: itemType,
      fish_id: 0,
      item_count: itemCount,
      scene_fish_ids: fishIDs,
    });
  },

  SendLevelUpGunReq() {
    send(ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP, {});
  },

  sendRoomDrawRewardReq() {
    sendMasked(ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD, {});
  },

  SendSynFramesReq() {
    send(ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO, {});
  },

  // the player's items and details

  SendZengSongReg(itemId: number, count: number, zsUid: UserId) {
    send(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, {
      item_id: itemId,
      count,
      zs_uid: zsUid,
    });
  },

  SendGetPlayerInfoReg(uid: UserId) {
    send(ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO, { uid });
  },

  SendQueryUserReliefInfo() {
    send(ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT, {});
  },

  SendGetUserReliefMoney() {
    send(ZbNetCommond.CS_MSG_GAME_TAKE_DOLE, {});
  },

  SendRealNameCheckReq(userName: string, ID: string) {
    send(ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH, {
      name: userName,
      identity: ID,
    });
  },

  sendGetWechatAuthorReq(data: string) {
    send(ZbNetCommond.CS_MSG_GAME_MICRO_WECHAT_AUTH, { raw_data: data });
  },

  /** Tells the server that the player has seen a guide. */
  sendGuideReq(nGuideType: number) {
    const player = TPlayerInfo.getInstance().getPlayerVo();
    if (player.getGuideDataByType(nGuideType)) {
      KyGameUtils.FishWarn('Net', `guide ${nGuideType} was already saved`);
      return;
    }
    send(ZbNetCommond.CS_MSG_GAME_UPLOAD_GUIDE_DATA, {
      guide_data: `${player.getGuideData()}|${nGuideType}`,
    });
  },

  sendEnterMainSceneReq() {
    send(ZbNetCommond.CS_MSG_GAME_NOTICE_ENTER_MAIN_SCENE, {});
  },

  // mail; the id 0 means all mails

  SendPlayerReadMailReq(nMailID: number) {
    send(ZbNetCommond.CS_MSG_GAME_PLAYER_READ_MAIL, { mail_id: nMailID });
  },

  SendPlayerAttackMailReq(nMailID: number) {
    send(ZbNetCommond.CS_MSG_GAME_PLAYER_ATTACH_MAIL, { mail_id: nMailID });
  },

  SendPlayerDeleteMailReq(nMailID: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_PLAYER_DEL_MAIL, { mail_id: nMailID });
  },

  // exchange

  sendGameExchangeLotterReg(exchangeId: number, count: number, addressObj: PBExchangeAddress | null) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY, {
      exchange_id: exchangeId,
      quantity: count,
      address: addressObj,
    });
  },

  sendGameExchangeRecordReg() {
    send(ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD, {});
  },

  sendGameExchangeAddInfoReg(name: string, phone: string, address: string) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO, {
      address: { name, phone, address },
    });
  },

  sendGameExchangeGetInfoReg() {
    send(ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO, {});
  },

  sendGameExchangeConfigReg() {
    send(ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG, {});
  },

  // shop

  /** `pay_type` is only used in the phone app. */
  sendGamePayGetOrderReqMsg(shopItemId: number, pay_type: number) {
    shopOrder.m_cdId = shopItemId;
    shopOrder.m_cdTimes = ORDER_PAUSE;
    shopOrder.m_recordTimes = KyTimeUtil.GetSteadySeconds();
    sendMasked(ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER, {
      product_id: shopItemId,
      pay_type: host.kind === 'app' ? pay_type : emPayType.midas,
      pay_reason: 0,
      pay_seq: 1,
    });
  },

  /** Buys a product for diamonds. */
  sendGameShopExchangeDeliveryReg(productId: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY, {
      product_id: productId,
    });
  },

  // rankings

  sendGameZhengBaGetRankReg(rtype: number) {
    send(ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, {
      rtype,
      count: KyAppDefine.nHegemonyRankListCount,
    });
  },

  sendGameStartPlayerRankInfoReg() {
    send(ZbNetCommond.CS_MSG_GAME_STAR_PLAYER_RANK_INFO, {});
  },

  // rewards

  SendGetDailySignRewardReq() {
    sendMasked(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, {});
  },

  SendGetMissionActivePoint(missionType: number, missionID: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_TASK_POINTS, {
      task_id: missionID,
      task_d_type: missionType,
    });
  },

  SendGetMissionReward(activePoints: number, missionType: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_TASK_REWARD, {
      points: activePoints,
      task_d_type: missionType,
    });
  },

  sendGetInviteRewardByDragonReq() {
    sendMasked(ZbNetCommond.CS_MSG_GAME_GET_SHARE_AWARDS, {
      award_id: 0,
      reward_uid: 0,
    });
  },

  sendGetInviteRewardByCodeReq(strCode: string) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_ADD_INVITE_CODE, { code: strCode });
  },

  sendDailyRechargeRewardReq(nActivityID: number, nMoney: number) {
    sendMasked(ZbNetCommond.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD, {
      activity_id: nActivityID,
      money: nMoney,
    });
  },
};
