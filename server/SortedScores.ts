import type { UserId } from '../src/network/schema/World.ts';

interface Row {
  uid: UserId;
  score: number;
}

/** Negative when the first one stands higher. Of equals the older account does. */
const compare = (one: Row, other: Row) => other.score - one.score || Number(one.uid) - Number(other.uid);

/** Accounts by their scores, the highest first. Once somebody has asked, each change keeps the order. */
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

  /** How many stand higher. */
  countAbove(uid: UserId): number {
    return this.#placeOf({ uid, score: this.scoreOf(uid) });
  }

  top(count: number): readonly Row[] {
    return this.#rows.slice(0, count);
  }

  /** Where a row stands, or would stand. */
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
