export enum SKILL_TYPE {
  /** Rage: the plane fires faster. */
  SKILL_VIOLENT = 1,
  /** Storm: targets stand still. */
  SKILL_MAGNETISM,
  /** Call: a target comes at once. */
  SKILL_CALL,
}
