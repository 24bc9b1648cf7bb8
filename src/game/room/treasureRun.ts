import { currentRoom } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** A run in a timed room, by default in that where the player is: what the server has said of it, and how long it lasts. */
export function treasureRun(room = currentRoom()) {
  const runs = TPlayerInfo.getInstance().getPlayerVo().xjdb_room_info_arr;
  const record = runs.find(({ room_type }) => Number(room_type) === room);
  const limit = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(room)?.timeLimite ?? 0;
  return { record, limit, isNew: !record || record.play_second === limit };
}
