/** Classes of targets, which differ in looks and movement. */
export const DuDoreingFishClass = {
  FISH_NORMAL: 1,
  /** Big targets and bosses, whose nose always points down. */
  FISH_STAND: 2,
  /** Targets that give tickets. */
  FISH_LOTTERY: 3,
  FISH_CHOPPER: 4,
} as const;
