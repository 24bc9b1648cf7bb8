import type { UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { ServerClock } from './ServerClock.ts';
import { SortedScores } from './SortedScores.ts';

/** Players with more gold than this are listed as rich players in the hall. */
const RICH = 1_000_000;

/** Finds accounts without reading all of them. Results can be outdated, so callers must check each one. */
export class Directory {
  readonly #clock: ServerClock;
  readonly #orders = new Map<string, UserId>();
  readonly #friends = new Map<UserId, Set<UserId>>();
  /**
   * Ids of the accounts that ordered a prize today. The key "102" lists all accounts for the prize 102, and the key
   * "102 13800138000" only those with this phone number in their delivery address.
   */
  #takers = { day: 0, ofPrize: new Map<string, Set<UserId>>() };
  readonly #rankings = new Map<number, Map<number, SortedScores>>();
  readonly rich = new SortedScores();

  constructor(clock: ServerClock) {
    this.#clock = clock;
  }

  /** Adds an account, or updates the data by which it is found. */
  enter({ uid, user, orders, invitation, exchanged, address, scores }: Account) {
    if (user.gold > RICH) this.rich.set(uid, user.gold);
    else this.rich.delete(uid);
    for (const order of Object.keys(orders)) this.#orders.set(order, uid);
    if (invitation.inviter !== 0) add(this.#friends, invitation.inviter, uid);
    for (const { rtype, period, score } of scores) {
      const rankings = this.rankings(rtype);
      const board = rankings.get(period) ?? new SortedScores();
      rankings.set(period, board);
      board.set(uid, score);
    }
    if (exchanged.day !== this.#clock.day()) return;
    for (const prize of Object.keys(exchanged.counts)) {
      add(this.#takersToday, prize, uid);
      if (address) add(this.#takersToday, `${prize} ${address.phone}`, uid);
    }
  }

  withOrder(order: string): UserId | undefined {
    return this.#orders.get(order);
  }

  friendsOf(inviter: UserId): UserId[] {
    return [...(this.#friends.get(inviter) ?? [])];
  }

  /**
   * Returns the ids of the accounts that exchanged something for this prize today. If `phone` is given, returns only
   * those with this number in their delivery address.
   */
  takersOf(prize: number, phone?: string): UserId[] {
    return [...(this.#takersToday.get(phone ? `${prize} ${phone}` : String(prize)) ?? [])];
  }

  get #takersToday() {
    const day = this.#clock.day();
    if (this.#takers.day !== day) this.#takers = { day, ofPrize: new Map() };
    return this.#takers.ofPrize;
  }

  /** Returns all scores for one type of ranking. Each key is the number of a day, week or month. */
  rankings(rtype: number): Map<number, SortedScores> {
    const known = this.#rankings.get(rtype) ?? new Map();
    this.#rankings.set(rtype, known);
    return known;
  }
}

function add<Key>(groups: Map<Key, Set<UserId>>, key: Key, uid: UserId) {
  const group = groups.get(key) ?? new Set();
  groups.set(key, group.add(uid));
}
