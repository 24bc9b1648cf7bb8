import type { WebSocket } from 'ws';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { type ClassName, decodeMessage, encodeMessage } from '../src/network/schema/codec.ts';
import {
  type Answer,
  type AnswerId,
  answerClasses,
  isRequestId,
  type RequestId,
  requestClasses,
} from '../src/network/schema/messages.ts';
import type { UserId } from '../src/network/schema/World.ts';
import { type Frame, packFrame, readFrame } from './frame.ts';
import type { Game } from './Game.ts';
import { login } from './handlers/connection.ts';
import { handlers } from './handlers/index.ts';
import { refusalId } from './messages.ts';
import { endOnlineTime } from './missions.ts';
import type { Player } from './Player.ts';
import { RateLimit } from './RateLimit.ts';
import { Refusal } from './Refusal.ts';

const LOGIN_TIME = 10_000;
const PING_INTERVAL = 15_000;
const RUBBISH_LIMIT = 20;
/** Maximum number of messages that a client can send at once. To claim all mails, the game sends up to 200. */
const BURST = 300;
/** Average rate at which a client can send messages. In a room, the game sends about 20 a second. */
const MESSAGES_PER_SECOND = 60;
/** Maximum number of bytes that can wait to be sent to a client. If there are more, the connection is closed. */
const MAX_UNREAD_BYTES = 2 ** 22;
const FAILED = 225;

/** Requests that are answered before their changes are saved. All others are answered afterwards. */
const savedLater = new Set<RequestId>([
  ZbNetCommond.CS_MSG_PLAYER_LOGIN,
  ZbNetCommond.CS_MSG_HEART_BEAT,
  ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO,
  ZbNetCommond.CS_MSG_ROOM_CHANGE_PAO,
  ZbNetCommond.CS_MSG_ROOM_BULLET,
  ZbNetCommond.CS_MSG_ROOM_HIT,
]);

/** Code that the WebSocket reports if the connection was lost without being closed. */
const ABNORMAL_CLOSURE = 1006;

/** A connection to a client. Every message is checked, because anybody could have sent it. */
export class Connection {
  readonly game: Game;
  player: Player | undefined;
  /** Set by a test to simulate a connection that is dead but not closed. */
  silent = false;
  /** `performance.now()` when the client last sent a message, answered a ping or closed the connection. */
  lastHeard = performance.now();
  #awaitingSign: (() => void)[] = [];
  readonly #socket: WebSocket;
  readonly #requests: { id: RequestId; message: object }[] = [];
  #isAnswering = false;
  #closed = false;
  #alive = true;
  #rubbish = 0;
  readonly #rate = new RateLimit(BURST, MESSAGES_PER_SECOND);
  readonly #loginTimer: NodeJS.Timeout;
  readonly #pingTimer: NodeJS.Timeout;

  constructor(game: Game, socket: WebSocket) {
    this.game = game;
    this.#socket = socket;
    this.#loginTimer = setTimeout(() => {
      if (!this.player) this.close('no login');
    }, LOGIN_TIME);
    this.#pingTimer = setInterval(() => this.#ping(), PING_INTERVAL);
    socket.on('pong', () => this.#hear());
    socket.on('message', (data, isBinary) => this.#receive(data as Buffer, isBinary));
    socket.on('error', (error) => game.log(`${this}: ${error.message}`));
    socket.on('close', (code) => {
      if (code !== ABNORMAL_CLOSURE) this.#hear();
      this.#end();
    });
  }

  toString(): string {
    return this.player ? `Player ${this.player.account.uid}` : 'A connection without login';
  }

  send<Id extends AnswerId>(id: Id, answer: Answer<Id>) {
    const message = this.game.faults.changed(id, answer);
    const className: ClassName | null = answerClasses[id];
    const body = className && encodeMessage(className, message as never, (line) => this.game.log(line));
    const { ledger } = this.game.accounts;
    const account = this.player?.account;
    // saves the gold of shots and hits, which no `commit` saves
    if (account && id !== ZbNetCommond.CS_MSG_HEART_BEAT) ledger.changed(account);
    ledger.tell(account, () =>
      this.game.faults.answer(id, message, () => this.sendFrame(id, body ?? new Uint8Array())),
    );
  }

  sendFrame(id: number, body: Uint8Array) {
    const uid = this.player?.account.uid ?? 0;
    this.#record('out', { id, uid, body });
    this.sendRaw(packFrame({ id, uid, body }));
  }

  sendRaw(data: Uint8Array | string) {
    if (this.silent || this.#socket.readyState !== this.#socket.OPEN) return;
    this.#socket.send(data);
    if (this.#socket.bufferedAmount <= MAX_UNREAD_BYTES) return;
    this.game.log(`${this}: closed, because the client does not read its messages`);
    this.#socket.terminate();
  }

  /** Closes the connection after all waiting messages are sent. */
  close(reason: string) {
    if (this.#closed) return;
    this.game.log(`${this}: closed, ${reason}`);
    this.#end();
    this.#closeSocket();
  }

  /** Waits until the account is saved and all messages are sent, then closes the socket. */
  async #closeSocket() {
    if (this.player) await this.game.accounts.ledger.pendingSave(this.player.account);
    this.#socket.close();
  }

  #end() {
    this.#closed = true;
    clearTimeout(this.#loginTimer);
    clearInterval(this.#pingTimer);
    if (!this.player) return;
    this.player.visit?.end();
    // This function runs twice when the server closes the connection. The second call ends here.
    if (!this.game.players.delete(this.player)) return;
    endOnlineTime(this.player.account, this.game.clock);
    this.game.accounts.ledger.changed(this.player.account);
  }

  /** Pings the client and calls `done` when anything arrives from it. If the connection is dead, nothing happens. */
  whenHeard(done: () => void) {
    this.#awaitingSign.push(done);
    this.#socket.ping();
  }

  #hear() {
    if (this.silent) return;
    this.#alive = true;
    this.lastHeard = performance.now();
    for (const done of this.#awaitingSign.splice(0)) done();
  }

  /** Sends a ping. Closes the connection if the previous ping wasn't answered. */
  #ping() {
    if (!this.#alive) this.#socket.terminate();
    this.#alive = false;
    this.#socket.ping();
  }

  #receive(data: Buffer, isBinary: boolean) {
    if (this.#closed || this.silent) return;
    this.#hear();
    if (!this.#rate.take()) {
      this.close('too many messages');
      return;
    }
    const frame = isBinary ? readFrame(data) : undefined;
    if (frame) this.#record('in', frame);
    if (!frame) {
      this.#drop(isBinary ? 'a message too short for a frame' : 'a text message');
    } else if (!isRequestId(frame.id)) {
      this.#drop(`message ${frame.id}, which is not a request`);
    } else if (!this.player && frame.id !== ZbNetCommond.CS_MSG_PLAYER_LOGIN) {
      this.#drop(`message ${frame.id} before the login`);
    } else {
      const message = decodeMessage(requestClasses[frame.id], frame.body, () => {});
      if (!message) this.#drop(`message ${frame.id} with a body that cannot be read`);
      else {
        this.#requests.push({ id: frame.id, message });
        if (!this.#isAnswering) this.#answerAll();
      }
    }
  }

  /** Answers requests one after the other. */
  async #answerAll() {
    this.#isAnswering = true;
    for (let next = this.#requests.shift(); next && !this.#closed; next = this.#requests.shift()) {
      const { id, message } = next;
      const visit = this.player?.visit;
      try {
        if (savedLater.has(id)) await this.#answerAtOnce(id, message);
        else await this.#commit(id, message);
      } catch {
        // the request may have let the player into a room before it failed
        if (this.player?.visit !== visit) this.player?.visit?.end();
        this.#refuse(id, message, FAILED);
      }
    }
    this.#isAnswering = false;
  }

  async #answerAtOnce(id: RequestId, message: object) {
    const { accounts } = this.game;
    // `player` isn't set before the login, but the login request contains the user id
    const account = this.player?.account ?? accounts.findReadonly((message as { uid: UserId }).uid);
    while (account && accounts.ledger.pendingSave(account)) await accounts.ledger.pendingSave(account);
    if (!this.#closed) this.#handle(id, message);
  }

  #commit(id: RequestId, message: object) {
    const { ledger } = this.game.accounts;
    return ledger.commit(() => {
      // the connection is closed if the player has logged in elsewhere meanwhile
      if (this.#closed) return;
      ledger.touch((this.player as Player).account);
      this.#handle(id, message);
    });
  }

  /** Calls the request's handler. If it throws a `Refusal`, sends the error code to the client. */
  #handle(id: RequestId, message: object) {
    try {
      const planned = this.game.faults.nextRefusal(id, message);
      if (planned) throw new Refusal(planned.code, planned.message);
      if (id === ZbNetCommond.CS_MSG_PLAYER_LOGIN) {
        if (this.player) this.#drop('a second login on the same connection');
        else login(this, message as Parameters<typeof login>[1]);
      } else (handlers[id] as (player: Player, message: object) => void)(this.player as Player, message);
    } catch (error) {
      if (!(error instanceof Refusal)) {
        this.game.log(`${this}: message ${id} failed: ${(error as Error).stack}`);
        throw error;
      }
      this.#refuse(id, message, error.code, error.message);
    }
  }

  /** Responds with an error code and the fields of the request. */
  #refuse(id: RequestId, request: object, code: number, text = '') {
    const answer = refusalId(id);
    if (answer) this.send(answer, { ...request, ret: { err_code: code, err_msg: text } } as never);
    else this.game.log(`${this}: message ${id} refused, but it has no response to say so`);
  }

  #drop(what: string) {
    // logs only the first invalid message
    if (this.#rubbish === 0) this.game.log(`${this}: ignored ${what}`);
    this.#rubbish++;
    if (this.#rubbish >= RUBBISH_LIMIT) this.close('too many invalid messages');
  }

  #record(direction: 'in' | 'out', { id, uid, body }: Frame) {
    const length = body.length + 16;
    this.game.messages.add(this, { time: this.game.clock.now(), direction, id, length, uid });
  }
}
