import { SKILL_TYPE } from './SKILL_TYPE.ts';
import type { SkillEntry } from './TDicSkillVo.ts';

/** A skill in use. `TSkillManager` counts its times down. */
export class SkillInfoVo {
  readonly skillType: SKILL_TYPE;
  readonly dicSkillInfo: SkillEntry;
  /** Milliseconds until the player can use the skill again. */
  cdTimes: number;
  /** Milliseconds until the effect ends. */
  effectContinueTime: number;

  constructor(skillType: SKILL_TYPE, entry: SkillEntry) {
    this.skillType = skillType;
    this.dicSkillInfo = entry;
    this.cdTimes = entry.cd_msec;
    this.effectContinueTime = entry.effect_msec;
  }

  /** True if the effect has ended and the player can use the skill again. For a storm, only the second counts. */
  isUseOver() {
    return (
      this.cdTimes <= 0 && (this.skillType === SKILL_TYPE.SKILL_MAGNETISM || this.effectContinueTime <= 0)
    );
  }

  /** Returns the remaining share of the time until the player can use the skill again, from 1 to 0. */
  getCdProgeress() {
    return this.cdTimes / this.dicSkillInfo.cd_msec;
  }
}
