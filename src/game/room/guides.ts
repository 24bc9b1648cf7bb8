import { Fish } from '../core/Fish.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Where the device keeps that a player has seen a guide: the upload may not have arrived. */
export const guideMarks = new Map<emGameGuideType, string>([
  [emGameGuideType.guideTypeGunValue, 'CheckGunValueGuide'],
  [emGameGuideType.guideTypeSkillViolent, 'LOCALSKILL1'],
  [emGameGuideType.guideTypeSkillFrozen, 'LOCALSKILL2'],
]);

const isMarked = (guide: emGameGuideType) =>
  Boolean(Fish.GetLocalData().GetGlobalLocalData(guideMarks.get(guide) ?? '', true, true));

export const hasLearned = (guide: emGameGuideType) =>
  TPlayerInfo.getInstance().getPlayerVo().getGuideDataByType(guide) || isMarked(guide);

/** Each upload carries all guides so far, and none that is done already. */
export function upload(guide: emGameGuideType) {
  const player = TPlayerInfo.getInstance().getPlayerVo();
  if (player.getGuideDataByType(guide)) return;
  KyNetFishingSender.sendGuideReq(guide);
  player.addGuideDataByClient(guide);
}

export function learn(guide: emGameGuideType) {
  upload(guide);
  Fish.GetLocalData().SetGlobalLocalData(guideMarks.get(guide) ?? '', true, true, true);
}

/** What the device knows and the server doesn't. */
export function uploadMarkedGuides() {
  for (const guide of guideMarks.keys()) if (isMarked(guide)) upload(guide);
}
