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

/** Everything that all players share. */
export class Game {
  readonly clock = new ServerClock();
  readonly midnight = new Midnight(this.clock);
  readonly directory = new Directory(this.clock);
  readonly accounts: Accounts;
  /** Players who are online, in the order of their logins. */
  readonly players = new Set<Player>();
  readonly messages = new MessageLog();
  readonly faults = new Faults();
  readonly luck: Luck;
  /** The server can't check payments. If this is true, it accepts all orders for real money, otherwise none. */
  trustsPayments = true;
  readonly closedRooms = new Set<number>();
  /** Announcements that players see before the login. `white_user` is true if players can log in during maintenance. */
  readonly notice: { announcements: Partial<PBSysAnnouncementItem>[]; white_user: boolean } = {
    announcements,
    white_user: false,
  };
  /** Types of the rankings that players can open: day, week and month. */
  openRanks: number[] = Object.values(emYundingZhengBaRankType);
  readonly switches = { ...switches };
  /** Writes a line to the log. Never pass it tokens, login codes or message bodies. */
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
