import type { UserId } from '../src/network/schema/World.ts';

interface Row {
  uid: UserId;
  score: number;
}

/** Sorts by score, highest first. With equal scores, the older account comes first. */
const compare = (one: Row, other: Row) => other.score - one.score || Number(one.uid) - Number(other.uid);

/** Scores of accounts, always sorted with the highest first. */
export class SortedScores {
  readonly #scores = new Map<UserId, number>();
  #order: Row[] | undefined;

  get #rows(): Row[] {
    this.#order ??= [...this.#scores].map(([uid, score]) => ({ uid, score })).sort(compare);
    return this.#order;
  }

  set(uid: UserId, score: number) {
    const old = this.#scores.get(uid);
    if (score === old) return;
    this.#scores.set(uid, score);
    if (!this.#order) return;
    if (old !== undefined) this.#order.splice(this.#placeOf({ uid, score: old }), 1);
    this.#order.splice(this.#placeOf({ uid, score }), 0, { uid, score });
  }

  delete(uid: UserId) {
    const score = this.#scores.get(uid);
    if (score === undefined) return;
    this.#order?.splice(this.#placeOf({ uid, score }), 1);
    this.#scores.delete(uid);
  }

  scoreOf(uid: UserId): number {
    return this.#scores.get(uid) ?? 0;
  }

  countAbove(uid: UserId): number {
    return this.#placeOf({ uid, score: this.scoreOf(uid) });
  }

  top(count: number): readonly Row[] {
    return this.#rows.slice(0, count);
  }

  /** Returns the index of a row, or the index at which it would have to be inserted. */
  #placeOf(row: Row): number {
    const rows = this.#rows;
    let [from, to] = [0, rows.length];
    while (from < to) {
      const middle = (from + to) >> 1;
      if (compare(rows[middle], row) < 0) from = middle + 1;
      else to = middle;
    }
    return from;
  }
}
