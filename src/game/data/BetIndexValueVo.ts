/** All bets by their index. The server knows bets by their value, the client mostly by this index. */
export class BetIndexValueVo {
  readonly betIndexValueMap = new Map<number, number>();

  /** Reads "BET_INDEX_0", "BET_INDEX_1" and so on, up to the first gap. */
  initData(row: Record<string, number>) {
    this.betIndexValueMap.clear();
    for (let index = 0; `BET_INDEX_${index}` in row; index++) {
      this.betIndexValueMap.set(index, row[`BET_INDEX_${index}`]);
    }
  }
}
