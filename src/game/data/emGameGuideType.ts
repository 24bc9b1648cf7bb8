/** The guides, as the player's record marks those that are done. */
export enum emGameGuideType {
  guideTypeLottery = 1,
  guideTypeGunValue,
  /** Rage. */
  guideTypeSkillViolent,
  /** The storm. */
  guideTypeSkillFrozen,
}
