import { currentRoom } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/**
 * Returns the server's record of the player's last treasure run, and the time limit of a run in seconds. `isNew` is
 * true if the player starts a new run when they next enter.
 */
export function treasureRun(room = currentRoom()) {
  const runs = TPlayerInfo.getInstance().getPlayerVo().xjdb_room_info_arr;
  const record = runs.find(({ room_type }) => Number(room_type) === room);
  const limit = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(room)?.timeLimite ?? 0;
  return { record, limit, isNew: !record || record.play_second === limit };
}
