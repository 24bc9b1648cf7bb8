/** Bets are known by their value to the server, and by their place among the bets of all rooms to the client. */
export class BetIndexValueVo {
  readonly betIndexValueMap = new Map<number, number>();

  /** Takes "BET_INDEX_0" and so on, up to the first gap. */
  initData(row: Record<string, number>) {
    this.betIndexValueMap.clear();
    for (let index = 0; `BET_INDEX_${index}` in row; index++) {
      this.betIndexValueMap.set(index, row[`BET_INDEX_${index}`]);
    }
  }
}
