import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { Fish } from '../core/Fish.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Who has won as many tickets has played before. */
const NEWCOMERS_TICKETS = 1000;

/** Whether the player gets to know the skills one by one in this room. */
export const teachesSkills = (room: number) =>
  room === DuDoreingRoomType.ROOM_1 &&
  TPlayerInfo.getInstance().getPlayerVo().getHistoryTotalLiquan() < NEWCOMERS_TICKETS;

/** Where the device keeps that a player has seen a guide: the upload may not have arrived. */
const guideMarks = new Map<emGameGuideType, string>([
  [emGameGuideType.guideTypeGunValue, 'CheckGunValueGuide'],
  [emGameGuideType.guideTypeSkillViolent, 'LOCALSKILL1'],
  [emGameGuideType.guideTypeSkillFrozen, 'LOCALSKILL2'],
]);

const isMarked = (guide: emGameGuideType) =>
  Boolean(Fish.GetLocalData().GetGlobalLocalData(guideMarks.get(guide) ?? '', true, true));

export const hasSeenGuide = (guide: emGameGuideType) =>
  TPlayerInfo.getInstance().getPlayerVo().getGuideDataByType(guide) || isMarked(guide);

/** Each upload carries all guides so far, and none that is done already. */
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

/** What the device knows and the server doesn't. */
export function uploadMarkedGuides() {
  for (const guide of guideMarks.keys()) if (isMarked(guide)) uploadGuide(guide);
}
