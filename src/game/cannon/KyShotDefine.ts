export const KyShotDefine = {
  /** Milliseconds between two shots. */
  SHOT_TIME_INTERVAL: 200,
  /** Of a bullet, in units a second. */
  nShotSpeed: 800,
  /** How close a bullet has to come to a round target. */
  nShotRadius: 60,
} as const;
