/** Guides that new players see. The server stores which of them a player has finished. */
export enum emGameGuideType {
  guideTypeLottery = 1,
  guideTypeGunValue,
  guideTypeSkillViolent,
  guideTypeSkillFrozen,
}
