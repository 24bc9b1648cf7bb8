export const DuDoreStatus = {
  /** On its way in. */
  FISH_STATUS_READY: 0,
  /** Only here can it be hit. */
  FISH_STATUS_IN_SCREEN: 1,
  FISH_STATUS_OUT_SCREEN: 2,
  /** Its track has ended. */
  FISH_STATUS_LIFE_ENDED: 3,
  FISH_STATUS_FADE_OUT: 4,
  FISH_STATUS_DEAD: 5,
} as const;
