import type { TDicRoomVo } from '../../src/game/data/TDicRoomVo.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import type { Account } from '../Account.ts';
import { lockedBets } from '../bets.ts';
import { drawConfigs } from '../draws.ts';
import { changeItems, countOf } from '../items.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import { roomOf } from '../Room.ts';
import { RoomVisit } from '../RoomVisit.ts';
import { tables } from '../tables.ts';
import type { Handlers } from './index.ts';

type EnterRequest = Request<typeof ZbNetCommond.CS_MSG_GAME_ENTER_ROOM>;

const {
  CODE_ENTER_ROOM_TIME_LIMIT,
  CODE_ENTER_ROOM_GOLD_NOT_ENOUGH,
  CODE_ENTER_ROOM_PAY_PAO_LIMIT,
  CODE_ENTER_ROOM_NEED_NOT_ENOUGH,
  CODE_ITEM_NOT_ENOUGH,
} = emResponseCode;

/**
 * Handles a message that clients send for three reasons: to enter a room, to start playing there once it has loaded,
 * and to leave it.
 */
function enterRoom(player: Player, request: EnterRequest) {
  if (!request.enter) player.visit?.end();
  else if (request.ready) begin(player, request.room_type);
  else enter(player, request.room_type);
  const { enter: entered, ready, room_type } = request;
  const xjdb_room = player.account.xjdb_rooms.find((run) => run.room_type === room_type);
  const playing = entered && ready ? stateOf(player) : {};
  player.send(ZbNetCommond.CS_MSG_GAME_ENTER_ROOM, { ...request, xjdb_room, ...playing });
}

/** Begins a new visit. Players who are already in this room can always enter it again. */
function enter(player: Player, room_type: number) {
  const { account, visit } = player;
  if (visit?.room.type !== room_type) checkEntry(player, room_type);
  visit?.end();
  player.visit = new RoomVisit(player, roomOf(account, room_type));
}

/**
 * Refuses players who may not enter a room. The client checks this first, with `CheckCanEnterRoom` in
 * `src/game/room/DuDoreingTableLogicManager.ts`. Change both together.
 */
function checkEntry({ account, game }: Player, room_type: number) {
  const room = tables.getTDicRoomVoByRoomType(room_type);
  if (!room || game.closedRooms.has(room_type)) {
    throw new Refusal(CODE_ENTER_ROOM_TIME_LIMIT, '房间未开放，请稍后再来');
  }
  if (account.user.gold < room.mingolds) {
    throw new Refusal(CODE_ENTER_ROOM_GOLD_NOT_ENOUGH, `需要${room.mingolds}金币`);
  }
  if (room.timeLimite !== null) beginRun(account, room);
  else if (account.user.pay_pao2 < room.Guns[0]) {
    throw new Refusal(CODE_ENTER_ROOM_PAY_PAO_LIMIT, `需要解锁${room.Guns[0]}炮倍`);
  }
}

/** Takes the price of a treasure run, unless the last run has time left. */
function beginRun(account: Account, { ROOM_TYPE, needItemId, needItemNum, timeLimite }: TDicRoomVo) {
  const run = account.xjdb_rooms.find(({ room_type }) => room_type === ROOM_TYPE);
  if (run && run.play_second < Number(timeLimite)) return;
  const [item_id, price] = [Number(needItemId), Number(needItemNum)];
  if (countOf(account, item_id) < price) {
    throw new Refusal(CODE_ITEM_NOT_ENOUGH, `需要${price}张${tables.getDicItemById(item_id)?.name}`);
  }
  changeItems(account, [{ item_id, item_count: -price }]);
  account.xjdb_rooms = [
    ...account.xjdb_rooms.filter((other) => other !== run),
    { room_type: ROOM_TYPE, play_second: 0, total_gold_change: 0 },
  ];
  account.run_shots = { cost: 0, won: 0 };
}

function begin({ visit }: Player, room_type: number) {
  if (visit?.room.type !== room_type) {
    throw new Refusal(CODE_ENTER_ROOM_NEED_NOT_ENOUGH, '请重新进入房间');
  }
  visit.ready();
}

function stateOf({ account, visit }: Player) {
  if (!visit) return {};
  const { gold, diamond } = account.user;
  const { wave, frame } = visit.room.now();
  return {
    room_players: [{ uid: account.uid, gold, diamond }],
    cur_scene_id: wave,
    time_offset: frame,
    fish_ids: visit.room.targets(),
    draw_info: account.draws,
    draw_config_info: drawConfigs,
    total_fire_gold: account.total_fire_gold,
    unlock_paobei_cfg: lockedBets,
  };
}

export const roomHandlers = {
  [ZbNetCommond.CS_MSG_GAME_ENTER_ROOM]: enterRoom,
  [ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO]: (player) => {
    const { visit } = player;
    // the server may have ended the visit before this request arrived
    if (!visit?.isReady) return;
    player.send(ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO, {
      time_offset: visit.room.now().frame,
      xjdb_play_second: visit.playedSeconds,
    });
  },
} satisfies Handlers;
