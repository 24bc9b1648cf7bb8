/** Identifies a target. `nFishSubID` is 0 for single targets, and counts the members of a formation from 1. */
export interface TargetNumbers {
  nRandSwatchID: number;
  nFishMainID: number;
  nFishSubID: number;
}

/** Returns the id that client and server use for a target. */
export const targetIdOf = ({ nRandSwatchID, nFishMainID, nFishSubID }: TargetNumbers) =>
  `${nRandSwatchID}_${nFishMainID}${nFishSubID ? `_${nFishSubID}` : ''}`;

/** Splits an id into its numbers. Missing numbers are 0. */
export function parseTargetId(id: string): TargetNumbers {
  const [nRandSwatchID = 0, nFishMainID = 0, nFishSubID = 0] = id.split('_').map(Number);
  return { nRandSwatchID, nFishMainID, nFishSubID };
}
