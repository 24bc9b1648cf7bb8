export const KyShotDefine = {
  /** Milliseconds between two shots. */
  SHOT_TIME_INTERVAL: 200,
  /** Of a bullet, in units a second. */
  nShotSpeed: 800,
  /** How close a bullet has to come to a round target. Where it bursts further away, it seems to burst in empty sky. */
  nShotRadius: 20,
} as const;
