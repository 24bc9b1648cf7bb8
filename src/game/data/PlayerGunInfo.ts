/** The bets of a player. An index is a position in the list of all bets, a value is the price of a shot. */
export class PlayerGunInfo {
  nMaxGunIndex = 0;
  nMaxGunBetValue = 0;
  nCurrentGunBetIndex = 0;
  nCurrentGunBetValue = 0;
  /** Number of the plane's skin. -1 or null if there is none. */
  nCurrentGunSkinConfIndex: number | null = -1;

  InitWithGunInfo(nGunIndex: number, nBetValue: number) {
    this.nMaxGunIndex = nGunIndex;
    this.nMaxGunBetValue = nBetValue;
    this.nCurrentGunBetIndex = nGunIndex;
    this.nCurrentGunBetValue = nBetValue;
  }

  SetCurrentGunBetIndex(nIndex: number) {
    this.nCurrentGunBetIndex = nIndex;
    this.nMaxGunIndex = Math.max(this.nMaxGunIndex, nIndex);
  }

  ResetInfo() {
    this.InitWithGunInfo(0, 0);
    this.nCurrentGunSkinConfIndex = -1;
  }
}
