/*
 * Sorts target types into groups by looking up their numbers in fixed lists, or by comparing them
 * with a single type. A type in no list gives false everywhere.
 */
import { DuDoreingFishType as Type } from './DuDoreingFishType.ts';

const specialCards: number[] = [Type.nFishType200, Type.nFishType201];
const bosses: number[] = [
  Type.nFishType20,
  Type.nFishType50,
  Type.nFishType70,
  Type.nFishType47,
  Type.nFishType46,
  Type.nFishType350,
  Type.nFishType360,
];
const betsAndRedPackets: number[] = [Type.nFishType27, Type.nFishType28, Type.nFishType9];

export const FishTypeFunction = {
  IsSpecailCardFish: (nFishType: number) => specialCards.includes(nFishType),
  IsCashCowTreeFish: (nFishType: number) => nFishType === Type.nFishType37,
  IsNormalBossFish: (nFishType: number) => bosses.includes(nFishType),
  IsBetOrRedPackFish: (nFishType: number) => betsAndRedPackets.includes(nFishType),

  // Combines three of the groups. The types in `specialCards` aren't asked for here.
  IsMysteriousFish: (nFishType: number) =>
    FishTypeFunction.IsBetOrRedPackFish(nFishType) ||
    FishTypeFunction.IsNormalBossFish(nFishType) ||
    FishTypeFunction.IsCashCowTreeFish(nFishType),
};
