import { ZbNetCommond } from '../KyNetCommand.ts';
import type { ClassName, Draft } from './codec.ts';
import type { Messages } from './World.ts';

/** The messages that clients can send, with the classes of their bodies. */
export const requestClasses = {
  [ZbNetCommond.CS_MSG_HEART_BEAT]: 'PbCsPlayerHeartBeatResMsg',
  [ZbNetCommond.CS_MSG_PLAYER_LOGIN]: 'PbCsPlayerLoginReqMsg',
  [ZbNetCommond.CS_MSG_GAME_ENTER_ROOM]: 'PbCsGameEnterRoomReqMsg',
  [ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG]: 'PbCsGameBagZengSongReqMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_READ_MAIL]: 'PbCsGamePlayerReadMailReqMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_ATTACH_MAIL]: 'PbCsGamePlayerAttachMailReqMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_DEL_MAIL]: 'PbCsGamePlayerDelMailReqMsg',
  [ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO]: 'PbCsGameGetPlayerInfoReqMsg',
  [ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT]: 'PbCsGameDoleLeftCountReqMsg',
  [ZbNetCommond.CS_MSG_GAME_TAKE_DOLE]: 'PbCsGameTakeDoleReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY]: 'PbCsGameExchangeByLotteryReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD]: 'PbCsGameExchangeRecordReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO]: 'PbCsGameExchangeAddInfoReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO]: 'PbCsGameExchangeGetInfoReqMsg',
  [ZbNetCommond.CS_MSG_GAME_GET_SHARE_AWARDS]: 'PbCsGamePlayerGetShareAwardsReqMsg',
  [ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK]: 'PBCsGameYundingZhengBaGetRankReqMsg',
  [ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER]: 'PBCsGamePayGetOrderReqMsg',
  [ZbNetCommond.CS_MSG_GAME_NOTICE_ENTER_MAIN_SCENE]: 'PBCsGameNoticeEnterMainSceneReqMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG]: 'PBCsGameExchangeConfigReqMsg',
  [ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH]: 'PBCsGameRealNameAuthMsg',
  [ZbNetCommond.CS_MSG_GAME_STAR_PLAYER_RANK_INFO]: 'PBCsGameStarPlayerRankInfoReqMsg',
  [ZbNetCommond.CS_MSG_GAME_UPLOAD_GUIDE_DATA]: 'PBCsGameUploadGuideDataReqMsg',
  [ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY]: 'PBCsGameShopExchangeDeliveryReqMsg',
  [ZbNetCommond.CS_MSG_GAME_ADD_INVITE_CODE]: 'PBCsGameAddInviteCodeReqMsg',
  [ZbNetCommond.CS_MSG_GAME_DAILY_SIGN]: 'PBCsGameDailySignReqMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_POINTS]: 'PBCsGameTaskPointReqMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_REWARD]: 'PBCsGameTaskRewardReqMsg',
  [ZbNetCommond.CS_MSG_GAME_MICRO_WECHAT_AUTH]: 'PBCsGameMicroWechatAuthReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_CHANGE_PAO]: 'PBCsRoomPlayerChangePaoReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_BULLET]: 'PBCsRoomPlayerBulletReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_HIT]: 'PBCsRoomPlayerHitReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_USE_ITEM]: 'PBCsRoomPlayerUseItemReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP]: 'PBCsRoomPayPaoLevelUpReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD]: 'PBCsRoomDrawRewardReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO]: 'PBCsRoomSyncRoomInfoReqMsg',
  [ZbNetCommond.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD]: 'PBCsWorldActivityTotalRechargeRewardReqMsg',
} as const satisfies Record<number, ClassName>;

/** The messages that the server can send, with the classes of their bodies; null for an empty body. */
export const answerClasses = {
  [ZbNetCommond.CS_MSG_HEART_BEAT]: null,
  [ZbNetCommond.CS_MSG_PLAYER_LOGIN]: 'PbCsPlayerLoginResMsg',
  [ZbNetCommond.CS_MSG_PLAYER_KICK]: 'PBCsPlayerKickMsg',
  [ZbNetCommond.CS_MSG_GAME_ENTER_ROOM]: 'PbCsGameEnterRoomResMsg',
  [ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG]: 'PbCsGameBagZengSongResMsg',
  [ZbNetCommond.CS_MSG_GAME_BROAD_ITEM]: 'PbCsPlayerItemsBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_RECV_MAIL]: 'PbCsGamePlayerMailMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_READ_MAIL]: 'PbCsGamePlayerReadMailResMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_ATTACH_MAIL]: 'PbCsGamePlayerAttachMailResMsg',
  [ZbNetCommond.CS_MSG_GAME_PLAYER_DEL_MAIL]: 'PbCsGamePlayerDelMailResMsg',
  [ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO]: 'PbCsGameGetPlayerInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_SEND_PLAYER_ROUND_PLATE_INFO]: null,
  [ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT]: 'PbCsGameDoleLeftCountResMsg',
  [ZbNetCommond.CS_MSG_GAME_TAKE_DOLE]: 'PbCsGameTakeDoleResMsg',
  [ZbNetCommond.CS_MSG_GAME_YESTERDAY_KILLED_GOLD]: null,
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY]: 'PbCsGameExchangeByLotteryResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD]: 'PbCsGameExchangeRecordResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO]: 'PbCsGameExchangeAddInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO]: 'PbCsGameExchangeGetInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE]: 'PbCsGamePlayerShopPurchaseMsg',
  [ZbNetCommond.CS_MSG_GAME_SEND_SHARE_INFO]: 'PbCsGamePlayerSendShareInfoMsg',
  [ZbNetCommond.CS_MSG_GAME_GET_SHARE_AWARDS]: 'PbCsGamePlayerGetShareAwardsResMsg',
  [ZbNetCommond.CS_MSG_GAME_SEND_SHARE_NOTIFY]: 'PbCsGamePlayerSendShareNotifyMsg',
  [ZbNetCommond.CS_MSG_GAME_NEW_ANNOUNCEMENT]: 'PBCsGameNewAnnouncementBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_DEBRIS_COMPOSE_LIST]: null,
  [ZbNetCommond.CS_MSG_GAME_ACTIVITY_START_BROAD]: 'PBCsGameActivityStartBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_ACTIVITY_END_BROAD]: 'PBCsGameActivityEndBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK]: 'PBCsGameYundingZhengBaGetRankResMsg',
  [ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER]: 'PBCsGamePayGetOrderResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG]: 'PBCsGameExchangeConfigResMsg',
  [ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET]: 'PBCsGameRealNameAuthRetMsg',
  [ZbNetCommond.CS_MSG_GAME_STAR_PLAYER_RANK_INFO]: 'PBCsGameStarPlayerRankInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_PMD_MSG]: 'PBCsGamePmdBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_ADD_INVITE_CODE]: 'PbCsGamePlayerGetShareAwardsResMsg',
  [ZbNetCommond.CS_MSG_GAME_DAILY_SIGN]: 'PBCsGameDailySignResMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_POINTS]: 'PBCsGameTaskPointResMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_REWARD]: 'PBCsGameTaskRewardResMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE]: 'PBCsGameTaskCompleteMsg',
  [ZbNetCommond.CS_MSG_GAME_MICRO_WECHAT_AUTH]: 'PBCsGameMicroWechatAuthResMsg',
  [ZbNetCommond.CS_MSG_ROOM_BROAD_SCENE]: 'PBCsRoomScenBroadMsg',
  [ZbNetCommond.CS_MSG_ROOM_CHANGE_PAO]: 'PBCsRoomPlayerChangePaoBroadMsg',
  [ZbNetCommond.CS_MSG_ROOM_BULLET]: 'PBCsRoomPlayerBulletReqMsg',
  [ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET]: 'PBCsRoomPlayerBulletBroadMsg',
  [ZbNetCommond.CS_MSG_ROOM_BROAD_HIT]: 'PBCsRoomPlayerHitBroadMsg',
  [ZbNetCommond.CS_MSG_ROOM_USE_ITEM]: 'PBCsRoomPlayerUseItemResMsg',
  [ZbNetCommond.CS_MSG_ROOM_BROAD_USE_ITEM]: 'PBCsRoomPlayerUseItemBroadMsg',
  [ZbNetCommond.CS_MSG_ROOM_OVERTIME_KICK_PLAYER]: 'PBCsRoomOverTimePlayerKickMsg',
  [ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP]: 'PBCsRoomPayPaoLevelUpResMsg',
  [ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD]: 'PBCsRoomDrawRewardResMsg',
  [ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO]: 'PBCsRoomSyncRoomInfoResMsg',
  [ZbNetCommond.CS_MSG_WORLD_ACTIVITY_PLAYER_INFO_CHANGED]: 'PBCsWorldActivityPlayerInfoChangedMsg',
  [ZbNetCommond.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD]: 'PBCsWorldActivityTotalRechargeRewardResMsg',
} as const satisfies Record<number, ClassName | null>;

export type RequestId = keyof typeof requestClasses;
export type AnswerId = keyof typeof answerClasses;

/** Requests whose response has another message id. */
const answeredUnder = {
  [ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH]: ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET,
  [ZbNetCommond.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY]: ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE,
} as const satisfies Partial<Record<RequestId, AnswerId>>;

/** Requests that have a response. */
export type AnsweredId = Extract<RequestId, AnswerId> | keyof typeof answeredUnder;

const answers = new Map<number, AnswerId>(
  Object.entries(answeredUnder).map(([id, answer]) => [Number(id), answer]),
);
const requests = new Map<number, RequestId>([...answers].map(([id, answer]) => [answer, id as RequestId]));

/** Returns the message id of the response to a request, or undefined if it has none. */
export const answerTo = (id: RequestId) => answers.get(id) ?? (isAnswerId(id) ? id : undefined);
/** Returns the id of the request that a message responds to, if any. */
export const requestOf = (id: number) => requests.get(id) ?? (isRequestId(id) ? id : undefined);

export type Request<Id extends RequestId> = Messages[(typeof requestClasses)[Id]];
/** A message as the server writes it. Fields can be left out: the client then reads 0, an empty value or null. */
export type Answer<Id extends AnswerId> = (typeof answerClasses)[Id] extends infer Name extends ClassName
  ? Draft<Messages[Name]>
  : Record<string, never>;

export const isRequestId = (id: number): id is RequestId => Object.hasOwn(requestClasses, id);
export const isAnswerId = (id: number): id is AnswerId => Object.hasOwn(answerClasses, id);

/** A message of the server as the client reads it, with all fields. */
export type Received<Id extends AnswerId> = (typeof answerClasses)[Id] extends infer Name extends ClassName
  ? Messages[Name]
  : Record<string, never>;
/** Functions that handle messages of the server, by message id. */
export type Answers = { [Id in AnswerId]?: (message: Received<Id>) => void };
