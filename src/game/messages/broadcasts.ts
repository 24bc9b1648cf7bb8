import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { AnswerId } from '../../network/schema/messages.ts';

const ids = [
  ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO,
  ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG,
  ZbNetCommond.CS_MSG_GAME_BROAD_ITEM,
  ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG,
  ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO,
  ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO,
  ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY,
  ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD,
  ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER,
  ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE,
  ZbNetCommond.CS_MSG_GAME_STAR_PLAYER_RANK_INFO,
  ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK,
  ZbNetCommond.CS_MSG_GAME_NEW_ANNOUNCEMENT,
  ZbNetCommond.CS_MSG_GAME_PMD_MSG,
  ZbNetCommond.CS_MSG_GAME_ACTIVITY_START_BROAD,
  ZbNetCommond.CS_MSG_GAME_ACTIVITY_END_BROAD,
  ZbNetCommond.CS_MSG_GAME_DAILY_SIGN,
  ZbNetCommond.CS_MSG_GAME_TASK_POINTS,
  ZbNetCommond.CS_MSG_GAME_TASK_REWARD,
  ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE,
  ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET,
  ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD,
  ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO,
  ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP,
] as const satisfies AnswerId[];

export type BroadcastId = (typeof ids)[number];
/** Messages to which any panel can listen. For each of them, an event with the message's id is sent. */
export const broadcasts: ReadonlySet<number> = new Set(ids);
