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

  /** True if the player can use the skill again. */
  isUseOver() {
    return (
      this.cdTimes <= 0 && (this.skillType === SKILL_TYPE.SKILL_MAGNETISM || this.effectContinueTime <= 0)
    );
  }

  /** Returns how much of the waiting time until the next use is left, from 1 (all) to 0 (none). */
  getCdProgeress() {
    return this.cdTimes / this.dicSkillInfo.cd_msec;
  }
}
