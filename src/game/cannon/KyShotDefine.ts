export const KyShotDefine = {
  /** Milliseconds between two shots. */
  SHOT_TIME_INTERVAL: 200,
  /** Speed of bullets, in design units per second. */
  nShotSpeed: 800,
  /** Distance from the edge of a round target at which a bullet hits it. */
  nShotRadius: 20,
} as const;
