/** Types of targets that have special rules in the code. The fish table has all types. */
export enum DuDoreingFishType {
  nFishType9 = 9,
  nFishType20 = 20,
  nFishType27 = 27,
  nFishType28 = 28,
  nFishType37 = 37,
  nFishType46 = 46,
  nFishType47 = 47,
  nFishType50 = 50,
  nFishType70 = 70,
  nFishType200 = 200,
  nFishType201 = 201,
  nFishType350 = 350,
  nFishType360 = 360,
}
