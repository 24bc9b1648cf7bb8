export const KyShotDefine = {
  /** Milliseconds between two shots. */
  SHOT_TIME_INTERVAL: 200,
  /** Speed of bullets, in design units per second. */
  nShotSpeed: 800,
  /** A bullet hits a round target if it comes this close to the target's edge. */
  nShotRadius: 20,
} as const;
