import {
  emYundingZhengBaRankType,
  type PBSysAnnouncementItem,
  type UserId,
} from '../src/network/schema/World.ts';
import type { Store } from './AccountStore.ts';
import { Accounts } from './Accounts.ts';
import { announcements } from './announcements.ts';
import { Directory } from './Directory.ts';
import { Faults } from './Faults.ts';
import { Luck } from './Luck.ts';
import { MessageLog } from './MessageLog.ts';
import { Midnight } from './Midnight.ts';
import { renewMissionsAtMidnight } from './missions.ts';
import type { Player } from './Player.ts';
import { closeRankingsAtMidnight } from './rankings.ts';
import { settleAtMidnight } from './recharge.ts';
import { ServerClock } from './ServerClock.ts';
import { switches } from './switches.ts';

/** What all players share. */
export class Game {
  readonly clock = new ServerClock();
  readonly midnight = new Midnight(this.clock);
  readonly directory = new Directory(this.clock);
  readonly accounts: Accounts;
  /** Who is connected, in the order of their logins. */
  readonly players = new Set<Player>();
  readonly messages = new MessageLog();
  readonly faults = new Faults();
  readonly luck: Luck;
  /**
   * There is no payment service: the player's own page reports that an order is paid. On a public server everything would
   * be free, so nothing is sold for money there.
   */
  trustsPayments = true;
  /** Types of the rooms that let nobody in. */
  readonly closedRooms = new Set<number>();
  /** The start page's list, and whether the asking player may pass while it closes the game. */
  readonly notice: { announcements: Partial<PBSysAnnouncementItem>[]; white_user: boolean } = {
    announcements,
    white_user: false,
  };
  /** The ranking periods that players see. */
  openRanks: number[] = Object.values(emYundingZhengBaRankType);
  /** Values that the client reads at its start. */
  readonly switches = { ...switches };
  /** Never given a token, a login code or a body. */
  readonly log: (line: string) => void;

  constructor(store: Store, log: (line: string) => void, luck = new Luck()) {
    this.accounts = new Accounts(store, this.directory);
    this.log = log;
    this.luck = luck;
    settleAtMidnight(this);
    renewMissionsAtMidnight(this);
    closeRankingsAtMidnight(this);
  }

  player(uid: UserId): Player | undefined {
    return [...this.players].find((player) => player.account.uid === uid);
  }
}
