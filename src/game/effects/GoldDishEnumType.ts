/** The plate that tells what a kill has paid, by the value in the fish table. */
export enum GoldDishEnumType {
  DishNone = 0,
  DishLottery = 1,
  /** Of middle-sized targets. */
  DishNormal = 2,
  DishBoss1 = 11,
  DishBoss2,
  DishBoss3,
  DishBoss4,
  /** Of missiles, which hit many at once. */
  DishBulletSkill = 20,
}
