import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { Fish } from '../core/Fish.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Players who have won at least this many tickets are not new. */
const NEWCOMERS_TICKETS = 1000;

/** True if this room introduces the skills to the player one by one. */
export const teachesSkills = (room: number) =>
  room === DuDoreingRoomType.ROOM_1 &&
  TPlayerInfo.getInstance().getPlayerVo().getHistoryTotalLiquan() < NEWCOMERS_TICKETS;

/** Storage keys that record which guides a player has seen. */
const guideMarks = new Map<emGameGuideType, string>([
  [emGameGuideType.guideTypeGunValue, 'CheckGunValueGuide'],
  [emGameGuideType.guideTypeSkillViolent, 'LOCALSKILL1'],
  [emGameGuideType.guideTypeSkillFrozen, 'LOCALSKILL2'],
]);

const isMarked = (guide: emGameGuideType) =>
  Boolean(Fish.GetLocalData().GetGlobalLocalData(guideMarks.get(guide) ?? '', true, true));

export const hasSeenGuide = (guide: emGameGuideType) =>
  TPlayerInfo.getInstance().getPlayerVo().getGuideDataByType(guide) || isMarked(guide);

/** Tells the server that the player has seen a guide, unless it knows already. */
export function uploadGuide(guide: emGameGuideType) {
  const player = TPlayerInfo.getInstance().getPlayerVo();
  if (player.getGuideDataByType(guide)) return;
  KyNetFishingSender.sendGuideReq(guide);
  player.addGuideDataByClient(guide);
}

export function markGuideSeen(guide: emGameGuideType) {
  uploadGuide(guide);
  Fish.GetLocalData().SetGlobalLocalData(guideMarks.get(guide) ?? '', true, true, true);
}

/** Tells the server about all guides that the player has seen, unless it knows already. */
export function uploadMarkedGuides() {
  for (const guide of guideMarks.keys()) if (isMarked(guide)) uploadGuide(guide);
}
