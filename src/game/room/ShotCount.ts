import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { GUIDED_BET } from '../data/betGuide.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

const KEY = 'MainPlayerShotCount';
const { guideTypeSkillViolent, guideTypeSkillFrozen } = emGameGuideType;

/** Numbers of shots after which the guides for new players open. */
export const shotLimits = () => ({
  rage: KyAppDefine.nLimitGuideSkill1Num,
  storm: KyAppDefine.nLimitGuideSkill2Num,
  bet: KyAppDefine.nLimitGuideGunShotNum,
});

/** Counts all shots that a player has fired on this device. */
export class ShotCount {
  nMainPlayerShotCount = 0;
  /** The count that was last saved on the device. */
  nLastMainPlayerShotCount = 0;

  InitMainPlayerShotCount() {
    this.nMainPlayerShotCount = Number(Fish.GetLocalData().GetGlobalLocalData(KEY, true, true) ?? 0) || 0;
    this.nLastMainPlayerShotCount = this.nMainPlayerShotCount;
  }

  /** Counts a shot, and opens a guide if it is time for one. If the guide can't open now, the next shot tries again. */
  AddMainPlayerShotCount() {
    const next = this.nMainPlayerShotCount + 1;
    const limits = shotLimits();
    if (Object.values(limits).includes(next) && Ky.KyGameWorld.GetUIComponent().HasPopUp()) return;
    if (next === limits.bet && !TPlayerInfo.getInstance().canAffordBet(GUIDED_BET)) return;
    this.nMainPlayerShotCount = next;
    this.CheckShotNumGuide();
  }

  CheckShotNumGuide() {
    const { rage, storm, bet } = shotLimits();
    const { EVENT_GUIDE_STARTSKILL_GUIDE, EVENT_GUIDE_STARTCHANGEGUN_GUIDE } = DuDoreingEvent;
    const count = this.nMainPlayerShotCount;
    if (count === rage) sendEvent(EVENT_GUIDE_STARTSKILL_GUIDE, guideTypeSkillViolent);
    else if (count === storm) sendEvent(EVENT_GUIDE_STARTSKILL_GUIDE, guideTypeSkillFrozen);
    else if (count === bet) sendEvent(EVENT_GUIDE_STARTCHANGEGUN_GUIDE);
  }

  SaveMainPlayerShotCountToLocal() {
    if (this.nMainPlayerShotCount === this.nLastMainPlayerShotCount) return;
    this.nLastMainPlayerShotCount = this.nMainPlayerShotCount;
    Fish.GetLocalData().SetGlobalLocalData(KEY, String(this.nMainPlayerShotCount), true, true);
  }
}
