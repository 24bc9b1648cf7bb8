import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import type { Account } from './Account.ts';
import type { Connection } from './Connection.ts';
import type { Game } from './Game.ts';
import type { Answer, AnswerId } from './messages.ts';
import type { RoomVisit } from './RoomVisit.ts';

/** Who has logged in on a connection, until it closes. */
export class Player {
  readonly game: Game;
  readonly account: Account;
  readonly connection: Connection;
  /** None in the hall. */
  visit: RoomVisit | undefined;

  constructor(game: Game, account: Account, connection: Connection) {
    this.game = game;
    this.account = account;
    this.connection = connection;
  }

  send<Id extends AnswerId>(id: Id, message: Answer<Id>) {
    this.connection.send(id, message);
  }

  /** The same account has logged in elsewhere. */
  kick() {
    this.send(ZbNetCommond.CS_MSG_PLAYER_KICK, {});
    this.connection.close('logged in elsewhere');
  }
}
