import { Ky } from '../../framework/Ky.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { DuDoreingRoomPrefabClassify } from './DuDoreingRoomPrefabClassify.ts';

/** Name of the group of atlases that the hall needs. */
export const HALL_ATLASES = 'fishing_world_ui_plist';

function release(atlases: string, templates: readonly string[]) {
  const resources = Ky.KyGameWorld.GetResourceComponent();
  resources.ReleasePlistModuleByModuleName(atlases);
  resources.ReleasePrefabByPrefabArr(templates);
}

export const releaseHall = () => release(HALL_ATLASES, DuDoreingRoomPrefabClassify.AllWorldPrefabRes);

/** Releases the atlases and templates of a room. Does nothing if the player wasn't in a room. */
export function releaseRoom(room: number) {
  if (room === DuDoreingRoomType.ROOM_UNKNOW) return;
  release(`room${room}`, DuDoreingRoomPrefabClassify.GetPrefabArrayByRoomType(room));
}
