export const DuDoreStatus = {
  /** Flies, but hasn't reached the screen yet. */
  FISH_STATUS_READY: 0,
  /** Only targets with this status can be hit. */
  FISH_STATUS_IN_SCREEN: 1,
  FISH_STATUS_OUT_SCREEN: 2,
  /** Has reached the end of its track. */
  FISH_STATUS_LIFE_ENDED: 3,
  FISH_STATUS_FADE_OUT: 4,
  FISH_STATUS_DEAD: 5,
} as const;
