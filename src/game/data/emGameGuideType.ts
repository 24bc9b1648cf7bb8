/** Guides for new players. The player's record stores the finished ones. */
export enum emGameGuideType {
  guideTypeLottery = 1,
  guideTypeGunValue,
  guideTypeSkillViolent,
  guideTypeSkillFrozen,
}
