import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import type { Answer, AnswerId } from '../src/network/schema/messages.ts';
import type { Account } from './Account.ts';
import type { Connection } from './Connection.ts';
import type { Game } from './Game.ts';
import { RateLimit } from './RateLimit.ts';
import type { RoomVisit } from './RoomVisit.ts';

/** Number of shots that are accepted at once, in case the connection has delayed them. */
const SHOT_RESERVE = 20;
/** The plane fires every 200 ms. */
const SHOTS_PER_SECOND = 5;

/**
 * Limits for the shots of each account. They stay after a new login, so that players can't shoot more by reconnecting.
 */
const shotRates = new WeakMap<Account, RateLimit>();

/** A player who is online, from the login until the connection closes. */
export class Player {
  readonly game: Game;
  readonly account: Account;
  readonly connection: Connection;
  /** The player's visit to a room. Undefined in the hall. */
  visit: RoomVisit | undefined;
  readonly shotRate: RateLimit;

  constructor(game: Game, account: Account, connection: Connection) {
    this.game = game;
    this.account = account;
    this.connection = connection;
    this.shotRate = shotRates.get(account) ?? new RateLimit(SHOT_RESERVE, SHOTS_PER_SECOND);
    shotRates.set(account, this.shotRate);
  }

  send<Id extends AnswerId>(id: Id, message: Answer<Id>) {
    this.connection.send(id, message);
  }

  kick() {
    this.send(ZbNetCommond.CS_MSG_PLAYER_KICK, {});
    this.connection.close('logged in elsewhere');
  }
}
