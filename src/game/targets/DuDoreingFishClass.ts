/** Kinds of targets by what they look like and how they fly; the fish table names one for each type. */
export const DuDoreingFishClass = {
  FISH_NORMAL: 1,
  /** Big ones and bosses, whose nose is always down. */
  FISH_STAND: 2,
  /** Prize tickets. */
  FISH_LOTTERY: 3,
  /** With a rotor. */
  FISH_CHOPPER: 4,
} as const;
