import { host } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingNewPBM } from '../../network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { ClassName, Draft } from '../../network/schema/codec.ts';
import {
  emBulletType,
  emPayType,
  type Messages,
  type PBExchangeAddress,
  type UserId,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { ORDER_PAUSE, shopOrder } from '../data/shopOrder.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { type TargetNumbers, targetIdOf } from '../targets/targetId.ts';

function send<Name extends ClassName>(command: ZbNetCommond, className: Name, fields: Draft<Messages[Name]>) {
  const frame = DuDoreingNewPBM.get_packet_buff('ProtoMsg', className, command, fields);
  if (frame) KyNetFishingSender.GetSender().SendNewPacket(frame);
}

/** Sends, and takes all touches until the answer comes. */
function sendMasked<Name extends ClassName>(
  command: ZbNetCommond,
  className: Name,
  fields: Draft<Messages[Name]>,
  mask: string = className,
) {
  Ky.FishingNetMask.ShowMask(mask, true);
  send(command, className, fields);
}

export const forbidFireWhileLeaving = (isForbidden: boolean) =>
  sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT, 'leaving', isForbidden);

const currentRoomType = () => Fish.GetCurrentGameRoot().GetFishingTableLogicModule().GetCurrentRoomType();

/** All that the game asks of the server. Nothing waits here: answers come to the receiver. */
export const KyNetFishingSender = {
  GetSender: () => Ky.KyGameWorld.GetNetWorkComponent().GetNetSender(),

  GetMainUserID: () =>
    Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData)?.UserID() ?? 0,

  SendHeartbeatReq() {
    send(ZbNetCommond.CS_MSG_HEART_BEAT, 'PbCsPlayerHeartBeatResMsg', {});
  },

  // rooms: one message with two flags

  SendEnterGameReq(nRoomID: number) {
    KyGameUtils.FishLog('Net', `${KyNetFishingSender.GetMainUserID()} asks to enter room ${nRoomID}`);
    sendMasked(
      ZbNetCommond.CS_MSG_GAME_ENTER_ROOM,
      'PbCsGameEnterRoomReqMsg',
      { room_type: nRoomID, enter: true, ready: false },
      'PbCsGameEnterRoomReqMsg_ENTER',
    );
  },

  /** The room is loaded. */
  SendClientEnterGameReadyReq() {
    send(ZbNetCommond.CS_MSG_GAME_ENTER_ROOM, 'PbCsGameEnterRoomReqMsg', {
      room_type: currentRoomType(),
      enter: true,
      ready: true,
    });
  },

  /** The plane holds its fire: once the server has let the player go it refuses his shots. */
  SendLeaveGameReq() {
    forbidFireWhileLeaving(true);
    sendMasked(
      ZbNetCommond.CS_MSG_GAME_ENTER_ROOM,
      'PbCsGameEnterRoomReqMsg',
      { room_type: currentRoomType(), enter: false, ready: false },
      'PbCsGameEnterRoomReqMsg_LEAVE',
    );
  },

  // in a room

  /** The plane holds its fire until the answer comes. */
  SendChangeBetIndexReq(nBetValue: number) {
    sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS, false, 'SendChangeBetIndexReq');
    send(ZbNetCommond.CS_MSG_ROOM_CHANGE_PAO, 'PBCsRoomPlayerChangePaoReqMsg', { pao: nBetValue });
  },

  /** `skillShootId` only while a skill changes the bullets. */
  SendPlayerShotReq(nShotID: number, skillShootId: number | null = null) {
    send(ZbNetCommond.CS_MSG_ROOM_BULLET, 'PBCsRoomPlayerBulletReqMsg', {
      bullet_id: nShotID,
      bullet_type: emBulletType.bullet_type_normal,
      client_bullet_type: skillShootId,
    });
  },

  SendPlayerShotNetReq(nShotID: number, target: TargetNumbers) {
    send(ZbNetCommond.CS_MSG_ROOM_HIT, 'PBCsRoomPlayerHitReqMsg', {
      bullet_id: nShotID,
      fish_id: targetIdOf(target),
    });
  },

  SendRoomUseItemReq(itemType: number, itemCount: number, fishIDs: string[] = []) {
    send(ZbNetCommond.CS_MSG_ROOM_USE_ITEM, 'PBCsRoomPlayerUseItemReqMsg', {
      item_id: itemType,
      fish_id: 0,
      item_count: itemCount,
      scene_fish_ids: fishIDs,
    });
  },

  SendLevelUpGunReq() {
    send(ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP, 'PBCsRoomPayPaoLevelUpReqMsg', {});
  },

  sendRoomDrawRewardReq() {
    sendMasked(ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD, 'PBCsRoomDrawRewardReqMsg', {});
  },

  SendSynFramesReq() {
    send(ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO, 'PBCsRoomSyncRoomInfoReqMsg', {});
  },

  // the player's things

  SendZengSongReg(itemId: number, count: number, zsUid: UserId) {
    send(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, 'PbCsGameBagZengSongReqMsg', {
      item_id: itemId,
      count,
      zs_uid: zsUid,
    });
  },

  SendGetPlayerInfoReg(uid: UserId) {
    send(ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO, 'PbCsGameGetPlayerInfoReqMsg', { uid });
  },

  SendQueryUserReliefInfo() {
    send(ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT, 'PbCsGameDoleLeftCountReqMsg', {});
  },

  SendGetUserReliefMoney() {
    send(ZbNetCommond.CS_MSG_GAME_TAKE_DOLE, 'PbCsGameTakeDoleReqMsg', {});
  },

  SendRealNameCheckReq(userName: string, ID: string) {
    send(ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH, 'PBCsGameRealNameAuthMsg', {
      name: userName,
      identity: ID,
    });
  },

  sendGetWechatAuthorReq(data: string) {
    send(ZbNetCommond.CS_MSG_GAME_MICRO_WECHAT_AUTH, 'PBCsGameMicroWechatAuthReqMsg', { raw_data: data });
  },

  /** The caller then marks the guide as done in the player's record, so that the next text holds it too. */
  sendGuideReq(nGuideType: number) {
    const player = TPlayerInfo.getInstance().getPlayerVo();
    if (player.getGuideDataByType(nGuideType)) {
      KyGameUtils.FishWarn('Net', `guide ${nGuideType} is stored already`);
      return;
    }
    send(ZbNetCommond.CS_MSG_GAME_UPLOAD_GUIDE_DATA, 'PBCsGameUploadGuideDataReqMsg', {
      guide_data: `${player.getGuideData()}|${nGuideType}`,
    });
  },

  sendEnterMainSceneReq() {
    send(ZbNetCommond.CS_MSG_GAME_NOTICE_ENTER_MAIN_SCENE, 'PBCsGameNoticeEnterMainSceneReqMsg', {});
  },

  // mail; 0 stands for all

  SendPlayerReadMailReq(nMailID: number) {
    send(ZbNetCommond.CS_MSG_GAME_PLAYER_READ_MAIL, 'PbCsGamePlayerReadMailReqMsg', { mail_id: nMailID });
  },

  SendPlayerAttackMailReq(nMailID: number) {
    send(ZbNetCommond.CS_MSG_GAME_PLAYER_ATTACH_MAIL, 'PbCsGamePlayerAttachMailReqMsg', { mail_id: nMailID });
  },

  /** All read ones. */
  SendPlayerDeleteMailReq(nMailID: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_PLAYER_DEL_MAIL, 'PbCsGamePlayerDelMailReqMsg', { mail_id: nMailID });
  },

  // exchange

  sendGameExchangeLotterReg(exchangeId: number, count: number, addressObj: PBExchangeAddress | null) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY, 'PbCsGameExchangeByLotteryReqMsg', {
      exchange_id: exchangeId,
      quantity: count,
      address: addressObj,
    });
  },

  sendGameExchangeRecordReg() {
    send(ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD, 'PbCsGameExchangeRecordReqMsg', {});
  },

  sendGameExchangeAddInfoReg(name: string, phone: string, address: string) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO, 'PbCsGameExchangeAddInfoReqMsg', {
      address: { name, phone, address },
    });
  },

  sendGameExchangeGetInfoReg() {
    send(ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO, 'PbCsGameExchangeGetInfoReqMsg', {});
  },

  sendGameExchangeConfigReg() {
    send(ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG, 'PBCsGameExchangeConfigReqMsg', {});
  },

  // shop

  /** Only the phone app chooses how to pay. */
  sendGamePayGetOrderReqMsg(shopItemId: number, pay_type: number) {
    shopOrder.m_cdId = shopItemId;
    shopOrder.m_cdTimes = ORDER_PAUSE;
    shopOrder.m_recordTimes = KyTimeUtil.GetLocalSeconds();
    sendMasked(ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER, 'PBCsGamePayGetOrderReqMsg', {
      product_id: shopItemId,
      pay_type: host.kind === 'app' ? pay_type : emPayType.midas,
      pay_reason: 0,
      pay_seq: 1,
    });
  },

  /** For what is paid in diamonds. */
  sendGameShopExchangeDeliveryReg(productId: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY, 'PBCsGameShopExchangeDeliveryReqMsg', {
      product_id: productId,
    });
  },

  // rankings

  sendGameZhengBaGetRankReg(rtype: number) {
    send(ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, 'PBCsGameYundingZhengBaGetRankReqMsg', {
      rtype,
      count: KyAppDefine.nHegemonyRankListCount,
    });
  },

  sendGameStartPlayerRankInfoReg() {
    send(ZbNetCommond.CS_MSG_GAME_STAR_PLAYER_RANK_INFO, 'PBCsGameStarPlayerRankInfoReqMsg', {});
  },

  // rewards

  SendGetDailySignRewardReq() {
    send(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, 'PBCsGameDailySignReqMsg', {});
  },

  SendGetMissionActivePoint(missionType: number, missionID: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_TASK_POINTS, 'PBCsGameTaskPointReqMsg', {
      task_id: missionID,
      task_d_type: missionType,
    });
  },

  SendGetMissionReward(activePoints: number, missionType: number) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_TASK_REWARD, 'PBCsGameTaskRewardReqMsg', {
      points: activePoints,
      task_d_type: missionType,
    });
  },

  sendGetInviteRewardByDragonReq() {
    sendMasked(ZbNetCommond.CS_MSG_GAME_GET_SHARE_AWARDS, 'PbCsGamePlayerGetShareAwardsReqMsg', {
      award_id: 0,
      reward_uid: 0,
    });
  },

  sendGetInviteRewardByCodeReq(strCode: string) {
    sendMasked(ZbNetCommond.CS_MSG_GAME_ADD_INVITE_CODE, 'PBCsGameAddInviteCodeReqMsg', { code: strCode });
  },

  sendDailyRechargeRewardReq(nActivityID: number, nMoney: number) {
    sendMasked(
      ZbNetCommond.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD,
      'PBCsWorldActivityTotalRechargeRewardReqMsg',
      { activity_id: nActivityID, money: nMoney },
    );
  },
};
