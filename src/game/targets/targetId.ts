/** Identifies a target. Members of a formation have a sub id above 0. */
export interface TargetNumbers {
  nRandSwatchID: number;
  nFishMainID: number;
  nFishSubID: number;
}

/** Returns the id that client and server use for a target. */
export const targetIdOf = ({ nRandSwatchID, nFishMainID, nFishSubID }: TargetNumbers) =>
  `${nRandSwatchID}_${nFishMainID}${nFishSubID ? `_${nFishSubID}` : ''}`;

/** Missing numbers are 0. */
export function parseTargetId(id: string): TargetNumbers {
  const [nRandSwatchID = 0, nFishMainID = 0, nFishSubID = 0] = id.split('_').map(Number);
  return { nRandSwatchID, nFishMainID, nFishSubID };
}
