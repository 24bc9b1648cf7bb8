/** What tells one target of a wave from all others; the members of a formation have a sub id above 0. */
export interface TargetNumbers {
  nRandSwatchID: number;
  nFishMainID: number;
  nFishSubID: number;
}

/** The text by which both ends of the wire name a target. */
export const targetIdOf = ({ nRandSwatchID, nFishMainID, nFishSubID }: TargetNumbers) =>
  `${nRandSwatchID}_${nFishMainID}${nFishSubID ? `_${nFishSubID}` : ''}`;

/** What it lacks is 0. */
export function parseTargetId(id: string): TargetNumbers {
  const [nRandSwatchID = 0, nFishMainID = 0, nFishSubID = 0] = id.split('_').map(Number);
  return { nRandSwatchID, nFishMainID, nFishSubID };
}
