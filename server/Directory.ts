import type { UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { ServerClock } from './ServerClock.ts';
import { SortedScores } from './SortedScores.ts';

/** Who has more gold than this is rich. */
const RICH = 1_000_000;

/**
 * Tells where to look, since nobody can go through all accounts. It may name an account whose change was undone: whoever
 * follows it looks at the account itself.
 */
export class Directory {
  readonly #clock: ServerClock;
  readonly #orders = new Map<string, UserId>();
  readonly #friends = new Map<UserId, Set<UserId>>();
  /** Of this day alone. */
  #takers = { day: 0, ofPrize: new Map<string, Set<UserId>>() };
  readonly #rankings = new Map<number, Map<number, SortedScores>>();
  readonly rich = new SortedScores();

  constructor(clock: ServerClock) {
    this.#clock = clock;
  }

  /** To be called for every account at the start, when it is saved, and after what others have to find at once. */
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

  /** Who has taken a prize today: all, or those with one phone. */
  takersOf(prize: number, phone?: string): UserId[] {
    return [...(this.#takersToday.get(phone ? `${prize} ${phone}` : String(prize)) ?? [])];
  }

  get #takersToday() {
    const day = this.#clock.day();
    if (this.#takers.day !== day) this.#takers = { day, ofPrize: new Map() };
    return this.#takers.ofPrize;
  }

  /** Of one type, by their periods. */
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
