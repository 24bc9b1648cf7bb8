/** Kind of plate that shows the reward for a target. Column `show_type` in `fish.csv` contains these values. */
export enum GoldDishEnumType {
  DishNone = 0,
  DishLottery = 1,
  /** For middle-sized targets. */
  DishNormal = 2,
  DishBoss1 = 11,
  DishBoss2,
  DishBoss3,
  DishBoss4,
  /** For missiles, which hit many targets at once. */
  DishBulletSkill = 20,
}
