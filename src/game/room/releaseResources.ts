import { Ky } from '../../framework/Ky.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { DuDoreingRoomPrefabClassify } from './DuDoreingRoomPrefabClassify.ts';

/** The atlases of the hall. */
export const HALL_ATLASES = 'fishing_world_ui_plist';

function release(atlases: string, templates: readonly string[]) {
  const resources = Ky.KyGameWorld.GetResourceComponent();
  resources.ReleasePlistModuleByModuleName(atlases);
  resources.ReleasePrefabByPrefabArr(templates);
}

/** Gives back the pictures and templates of the hall. */
export const releaseHall = () => release(HALL_ATLASES, DuDoreingRoomPrefabClassify.AllWorldPrefabRes);

/** Gives back the pictures and templates of a room, if the player was in one. */
export function releaseRoom(room: number) {
  if (room === DuDoreingRoomType.ROOM_UNKNOW) return;
  release(`room${room}`, DuDoreingRoomPrefabClassify.GetPrefabArrayByRoomType(room));
}
