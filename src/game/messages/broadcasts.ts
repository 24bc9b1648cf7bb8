import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { ClassName } from '../../network/schema/codec.ts';

/** Messages that go out on the event bus under their own id, for whoever is interested. */
export const broadcasts: Partial<Record<ZbNetCommond, ClassName>> = {
  [ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO]: 'PbCsGameGetPlayerInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG]: 'PbCsGameBagZengSongResMsg',
  [ZbNetCommond.CS_MSG_GAME_BROAD_ITEM]: 'PbCsPlayerItemsBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG]: 'PBCsGameExchangeConfigResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO]: 'PbCsGameExchangeAddInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO]: 'PbCsGameExchangeGetInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY]: 'PbCsGameExchangeByLotteryResMsg',
  [ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD]: 'PbCsGameExchangeRecordResMsg',
  [ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER]: 'PBCsGamePayGetOrderResMsg',
  [ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE]: 'PbCsGamePlayerShopPurchaseMsg',
  [ZbNetCommond.CS_MSG_GAME_STAR_PLAYER_RANK_INFO]: 'PBCsGameStarPlayerRankInfoResMsg',
  [ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK]: 'PBCsGameYundingZhengBaGetRankResMsg',
  [ZbNetCommond.CS_MSG_GAME_NEW_ANNOUNCEMENT]: 'PBCsGameNewAnnouncementBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_PMD_MSG]: 'PBCsGamePmdBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_ACTIVITY_START_BROAD]: 'PBCsGameActivityStartBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_ACTIVITY_END_BROAD]: 'PBCsGameActivityEndBroadMsg',
  [ZbNetCommond.CS_MSG_GAME_DAILY_SIGN]: 'PBCsGameDailySignResMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_POINTS]: 'PBCsGameTaskPointResMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_REWARD]: 'PBCsGameTaskRewardResMsg',
  [ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE]: 'PBCsGameTaskCompleteMsg',
  [ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET]: 'PBCsGameRealNameAuthRetMsg',
  [ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD]: 'PBCsRoomDrawRewardResMsg',
  [ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO]: 'PBCsRoomSyncRoomInfoResMsg',
  [ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP]: 'PBCsRoomPayPaoLevelUpResMsg',
};
