export const KyShotDefine = {
  /** Milliseconds between two shots. */
  SHOT_TIME_INTERVAL: 200,
  /** Speed of bullets, in design units per second. */
  nShotSpeed: 800,
  /** Radius of bullets for hits of round targets. If it were larger, bullets would seem to explode in empty sky. */
  nShotRadius: 20,
} as const;
