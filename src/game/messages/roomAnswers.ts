import { escapeMarkup } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { Answers } from '../../network/schema/messages.ts';
import {
  emRoomKickType,
  type PBCsRoomOverTimePlayerKickMsg,
  type PBCsRoomPlayerChangePaoBroadMsg,
  type PBCsRoomScenBroadMsg,
  type PBPlayerXjdbRoomItem,
  type PBResult,
  type PBRoomPlayerInfo,
  type PbCsGameEnterRoomResMsg,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure, tableLogic } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { CheckRetSuccess } from './CheckRetSuccess.ts';
import { forbidFireWhileLeaving, KyNetFishingSender, roomRequestMask } from './KyNetFishingSender.ts';
import {
  ProcessChangeTollgateResponse,
  ProcessPlayerChangeGunResponse,
  ProcessRoomRecoveryFish,
  startWave,
} from './roomResults.ts';

const { ROOM_STAR_TREASURE, ROOM_UNKNOW } = DuDoreingRoomType;

const backToHall = () => changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMREADYENTERWORLD);

/** Returns a handler that ignores the message if the player has left the room meanwhile. */
const inRoom =
  <Message>(handle: (message: Message) => void) =>
  (message: Message) => {
    if (!Fish.IsInFishingLobby()) handle(message);
  };

// the response to three requests: entering a room, starting to play there, and leaving

function HandleFishingEnterFishGameResponse(message: PbCsGameEnterRoomResMsg) {
  const { ret, enter, ready, room_type, xjdb_room } = message;
  const isAccepted = CheckRetSuccess(ret);
  Ky.FishingNetMask.HideMask(roomRequestMask(enter));
  // too late: the player is already back in the hall
  if ((ready || !enter) && Fish.IsInFishingLobby()) return;
  if (!isAccepted) {
    if (enter) enterRefused(ret, ready);
    else leaveRefused(ret);
    return;
  }
  if (!enter) roomLeft();
  else if (ready) startRoom(message);
  else {
    sendEvent(DuDoreingEvent.EVENT_WORLD_LOGIC_ENTERROOMRESULT, room_type, 0);
    if (xjdb_room) payEntry(xjdb_room);
  }
  if (xjdb_room) TPlayerInfo.getInstance().getPlayerVo().ResetXjdbRoomInfo(xjdb_room);
}

const reasonOf = (ret: PBResult | null) => escapeMarkup(ret?.err_msg || String(ret?.err_code));

function enterRefused(ret: PBResult | null, ready: boolean) {
  if (tableLogic().GetNextEnterRoomType() !== ROOM_UNKNOW) {
    tableLogic().RemoveNextRoomType();
    backToHall();
  } else if (ready) Ky.KyUIWorldShowCommonPopBox(`loading完成  进入房间失败  ${reasonOf(ret)}`, backToHall);
  else Ky.KyUIWorldShowCommonPopBox(`进入房间失败  ${reasonOf(ret)}`);
}

/** Called if the server doesn't let the player leave. Cancels a switch to another room. */
function leaveRefused(ret: PBResult | null) {
  tableLogic().RemoveNextRoomType();
  forbidFireWhileLeaving(false);
  Ky.KyUIWorldShowCommonPopBox(`退出房间失败  ${reasonOf(ret)}`);
}

/** Called when the player has left a room. Enters the next room if the player has chosen one. */
function roomLeft() {
  const next = tableLogic().GetNextEnterRoomType();
  if (next !== ROOM_UNKNOW) KyNetFishingSender.SendEnterGameReq(next);
  else if (KyAppDefine.GameAppName !== 'JIFEN' || isTreasureRoom()) backToHall();
}

const isTreasureRoom = () => tableLogic().GetCurrentRoomType() === ROOM_STAR_TREASURE;

/** Takes the price of a new treasure run from the player's items. */
function payEntry({ room_type, play_second }: PBPlayerXjdbRoomItem) {
  const player = TPlayerInfo.getInstance();
  const room = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(room_type);
  const last = player.getPlayerVo().xjdb_room_info_arr.find((record) => record.room_type === room_type);
  const isNewRun = play_second === 0 && (!last || last.play_second === room?.timeLimite);
  if (!isNewRun || !room?.needItemId || !room.needItemNum) return;
  player.roomGetItemAddToCache(room.needItemId, -room.needItemNum, true);
}

/** Called when the server lets the player start to play. */
function startRoom(message: PbCsGameEnterRoomResMsg) {
  const { room_players, cur_scene_id, time_offset, fish_ids } = message;
  sendEvent(ZbNetCommond.CS_MSG_GAME_ENTER_ROOM, message);
  TPlayerInfo.getInstance().ResetGoldNotAddToRoomGet();
  if (room_players.length === 0) KyGameUtils.FishError('Net', 'there are no players in the room');
  const uid = KyNetFishingSender.GetMainUserID();
  for (const [place, player] of room_players.entries()) if (player.uid === uid) takeSeat(player, place);

  if (cur_scene_id !== null) startWave(cur_scene_id, time_offset);
  if (fish_ids.length > 0 && !KyAppDefine.bFrameUseFTP) ProcessRoomRecoveryFish(fish_ids);
  Fish.GetServerData().SetFishingServerRoomLogicInitOver();
  if (!isTreasureRoom()) sendEvent(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN);
}

function takeSeat({ uid, gold, diamond }: PBRoomPlayerInfo, place: number) {
  const player = TPlayerInfo.getInstance();
  player.addItemToCache({ item_id: ITEM_ID.GOLD, count: gold });
  player.addItemToCache({ item_id: ITEM_ID.DIAMOND, count: diamond });
  const highestBet = TDicDatdaManager.getInstance().GetBetIndexByBetValue(player.getPlayerVo().pay_pao2);
  sendEvent(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, highestBet, 0, uid);
  sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, place, true);
  tableLogic().ChangeMainPlayerGunCanUseMin();
}

// messages in a room

function HandleFishingRoomLogicChangeTollgateResponse({ scene_id }: PBCsRoomScenBroadMsg) {
  if (KyAppDefine.bFrameUseFTP) return;
  ProcessChangeTollgateResponse(scene_id);
  KyGameUtils.GC();
}

/** Sets the bet that the server has confirmed, and allows the player's plane to fire. */
function HandleRoomLogicChangeBetIndexResponse({ pao, uid }: PBCsRoomPlayerChangePaoBroadMsg) {
  const index = TDicDatdaManager.getInstance().GetBetIndexByBetValue(pao);
  const seat = Fish.GetCurrentGameRoot().GetFishTablePlayerDataModule().GetSeatIDByUserID(uid);
  sendEvent(
    DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS,
    true,
    'HandleRoomLogicChangeBetIndexResponse',
  );
  ProcessPlayerChangeGunResponse(index === -1 ? 1 : 0, seat, index, null, pao);
}

/** Sends the player to the hall. After a treasure run, a panel shows the result first. */
function HandleFishingRoomKickOut({ kick_code }: PBCsRoomOverTimePlayerKickMsg) {
  if (kick_code === emRoomKickType.xjdb_room_time_out) {
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_XJDB_SETTLE);
    return;
  }
  backToHall();
  tableLogic().SetKickOutToLobby(true);
}

export const roomAnswers = {
  [ZbNetCommond.CS_MSG_GAME_ENTER_ROOM]: HandleFishingEnterFishGameResponse,
  [ZbNetCommond.CS_MSG_ROOM_BROAD_SCENE]: inRoom(HandleFishingRoomLogicChangeTollgateResponse),
  [ZbNetCommond.CS_MSG_ROOM_CHANGE_PAO]: inRoom(HandleRoomLogicChangeBetIndexResponse),
  [ZbNetCommond.CS_MSG_ROOM_OVERTIME_KICK_PLAYER]: inRoom(HandleFishingRoomKickOut),
} satisfies Answers;
