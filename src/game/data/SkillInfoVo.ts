import { SKILL_TYPE } from './SKILL_TYPE.ts';
import type { SkillEntry } from './TDicSkillVo.ts';

/** One use of a skill while it runs. Whoever keeps it counts the milliseconds down. */
export class SkillInfoVo {
  readonly skillType: SKILL_TYPE;
  readonly dicSkillInfo: SkillEntry;
  /** Milliseconds until the skill can be used again. */
  cdTimes: number;
  /** Milliseconds that it still works. */
  effectContinueTime: number;

  constructor(skillType: SKILL_TYPE, entry: SkillEntry) {
    this.skillType = skillType;
    this.dicSkillInfo = entry;
    this.cdTimes = entry.cd_msec;
    this.effectContinueTime = entry.effect_msec;
  }

  /** A storm can be used again while an earlier one still works. */
  isUseOver() {
    return (
      this.cdTimes <= 0 && (this.skillType === SKILL_TYPE.SKILL_MAGNETISM || this.effectContinueTime <= 0)
    );
  }

  /** From 1 towards 0. */
  getCdProgeress() {
    return this.cdTimes / this.dicSkillInfo.cd_msec;
  }
}
