export enum SKILL_TYPE {
  /** Rage: the plane fires faster. */
  SKILL_VIOLENT = 1,
  /** Storm: freezes targets. */
  SKILL_MAGNETISM,
  /** Call: makes a target appear at once. */
  SKILL_CALL,
}
