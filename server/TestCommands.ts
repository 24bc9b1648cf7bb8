import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { encodeMessage, userIdOf } from '../src/network/schema/codec.ts';
import { answerClasses, isAnswerId, isRequestId } from '../src/network/schema/messages.ts';
import type { PBSysAnnouncementItem, UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import { addMail } from './mails.ts';
import { refusalId } from './messages.ts';
import { settleMissions } from './missions.ts';
import { confirmOrder, creditPurchase, productFor } from './purchases.ts';
import type { Releases } from './Releases.ts';
import { roomOf } from './Room.ts';
import type { TestLuck } from './TestLuck.ts';

/** Fields that several commands share. Times are in seconds. */
interface Input {
  /** Id of the player. If it is left out, the command applies to the player who logged in last. */
  uid?: UserId;
  id?: number;
  /** Field values that a message must have, for example `{ "enter": true }`. */
  only?: object;
  count?: number;
  seconds?: number;
}

interface RoomInput {
  type?: number;
  wave?: number | null;
  frame?: number;
  move?: number;
}

interface LuckInput {
  kills?: number;
  bulletproof?: boolean;
  items?: ItemCount[];
  draw?: number;
  seed?: number;
}

interface MailInput {
  title?: string;
  content?: string;
  sender?: string;
  attachs?: ItemCount[];
}

type Command = (input: never) => object;

/** Commands that force rare events, so that tests need not wait for them. */
export class TestCommands {
  readonly #game: Game;
  readonly #luck: TestLuck;
  readonly #releases: Releases;

  constructor(game: Game, luck: TestLuck, releases: Releases) {
    this.#game = game;
    this.#luck = luck;
    this.#releases = releases;
  }

  run(name: string, input: object): object {
    if (!Object.hasOwn(this.commands, name)) throw new Error(`there is no command ${name}`);
    return this.commands[name as keyof typeof this.commands](input as never);
  }

  readonly commands = {
    /** Returns an account, after changing the fields in `set`. */
    account: ({ uid, set }: Input & { set?: object }) => {
      const account = this.#account(uid);
      if (!set) return account;
      // if a new day has begun, resets the missions now, because a later reset would undo changes from `set`
      settleMissions(account, this.#game.clock);
      merge(account, set);
      return account;
    },

    log: ({ uid }: Input) => this.#game.messages.of(this.#account(uid).uid),

    push: ({ uid, id = 0, fields = {}, count = 1 }: Input & { fields?: object }) => {
      const className = isAnswerId(id) ? answerClasses[id] : null;
      if (!className && Object.keys(fields).length > 0) throw new Error(`message ${id} has no fields`);
      const problems: string[] = [];
      const body = className && encodeMessage(className, fields as never, (line) => problems.push(line));
      if (problems.length > 0) throw new Error(problems.join('\n'));
      const { connection } = this.#player(uid);
      for (let sent = 0; sent < count; sent++) connection.sendFrame(id, body ?? new Uint8Array());
      return {};
    },

    /** Sends one WebSocket message: the bytes in `hex`, or `text`. */
    bytes: ({ uid, hex = '', text }: Input & { hex?: string; text?: string }) => {
      this.#player(uid).connection.sendRaw(text ?? Buffer.from(hex, 'hex'));
      return {};
    },

    refuse: ({
      id = 0,
      only = {},
      code = 0,
      message = '',
      count = 1,
    }: Input & { code?: number; message?: string }) => {
      if (!isRequestId(id) || !refusalId(id)) throw new Error(`${id} is not a request that can be refused`);
      this.#game.faults.refuse(id, only, count, code, message);
      return {};
    },

    /**
     * Delays the next responses with the message id `id`. With `path`, delays responses to HTTP requests whose address
     * contains it. Without `seconds`, the responses are never sent.
     */
    hold: ({
      id,
      path,
      only = {},
      count = 1,
      seconds = Number.POSITIVE_INFINITY,
    }: Input & { path?: string }) => {
      const answersTo = path ?? id;
      if (answersTo === undefined) throw new Error('id or path is missing');
      this.#game.faults.hold(answersTo, only, count, seconds * 1000);
      return {};
    },

    /**
     * Changes `fields` in the next `count` responses with the message id `id`. Example with an invalid bet:
     * `{ "id": 120003, "fields": { "pao": 11 } }`.
     */
    change: ({ id, only = {}, fields = {}, count = 1 }: Input & { fields?: object }) => {
      if (id === undefined || !isAnswerId(id)) throw new Error(`${id} is not a response`);
      this.#game.faults.change(id, only, count, fields);
      return {};
    },

    /**
     * Decides what is otherwise left to chance. The next `kills` hits are sure to destroy their targets. With
     * `bulletproof`, all hits after these fail. The next destroyed target also drops `items`. The next draw stops at
     * the prize with the index `draw`. `seed` makes all other random results repeatable.
     */
    luck: ({ kills = 0, bulletproof = false, items = [], draw, seed }: LuckInput) => {
      Object.assign(this.#luck, { sureKills: kills, bulletproof, extraDrops: items, nextDraw: draw });
      if (seed !== undefined) this.#luck.seed(seed);
      return {};
    },

    /** Delivers the product `id` as if its payment had just arrived. */
    buy: ({ uid, id = 0 }: Input) => {
      const product = productFor(ITEM_ID.PAY_RMB, id) ?? productFor(ITEM_ID.DIAMOND, id);
      if (!product) throw new Error(`${id} is not for sale`);
      creditPurchase(this.#game, this.#account(uid), product);
      return {};
    },

    /** Reports an order as paid. `order` is its id; if left out, the player's last order is paid. */
    pay: ({ uid, order }: Input & { order?: string }) => {
      const account = this.#account(order ? this.#game.directory.withOrder(order) : uid);
      const orderId = order ?? Object.keys(account?.orders ?? {}).at(-1) ?? '';
      if (!account || !confirmOrder(this.#game, account, orderId)) throw new Error('there is no such order');
      return {};
    },

    /** Lets the next `count` payments fail. */
    decline: ({ count = 1 }: Input) => {
      this.#game.faults.declines = count;
      return {};
    },

    /** Sends `count` mails. Without `seconds`, they never expire. */
    mail: ({ uid, count = 1, seconds, title = '测试', content = '', sender, attachs }: Input & MailInput) => {
      const letter = { title, content, sender_name: sender, attachs, lifetime: seconds };
      for (let sent = 0; sent < count; sent++) addMail(this.#game, this.#account(uid), letter);
      return {};
    },

    drop: ({ uid, silent = false }: Input & { silent?: boolean }) => {
      const { connection } = this.#player(uid);
      if (silent) connection.silent = true;
      else connection.close('test');
      return {};
    },

    /** Refuses new WebSocket connections for a number of seconds. With `http`, also refuses all HTTP requests. */
    away: ({ seconds = 0, http = false }: Input & { http?: boolean }) => {
      this.#game.faults.goAway(seconds * 1000, http);
      return {};
    },

    /** Sets the server's clock this many seconds ahead of the computer's, and returns the server's time. */
    clock: ({ seconds }: Input) => {
      if (seconds !== undefined) this.#game.clock.offset = seconds * 1000;
      this.#game.midnight.check();
      return { time: this.#game.clock.seconds(), ahead: this.#game.clock.offset / 1000 };
    },

    /**
     * Starts a `wave` in the player's room, beginning with `frame`. If `wave` is null, no targets fly. `move` is a
     * number of frames to skip. Returns the room's current wave and frame.
     */
    room: ({ uid, type, wave, frame = 0, move }: Input & RoomInput) => {
      const account = this.#account(uid);
      const room = type ? roomOf(account, type) : this.#game.player(account.uid)?.visit?.room;
      if (!room) throw new Error('type is missing: the player is not in a room');
      if (wave !== undefined) room.play(wave ?? undefined, frame);
      if (move) room.moveTo(room.now().frame + move);
      return room.now();
    },

    kick: ({ uid, code = 0 }: Input & { code?: number }) => {
      this.#player(uid).visit?.kick(code);
      return {};
    },

    /** Closes these rooms and opens all others. */
    close: ({ rooms = [] }: { rooms?: number[] }) => {
      const { closedRooms } = this.#game;
      closedRooms.clear();
      for (const room of rooms) closedRooms.add(room);
      return {};
    },

    /** Opens only these rankings and closes all others. Clients learn about it at their next login. */
    ranks: ({ open = [] }: { open?: number[] }) => {
      this.#game.openRanks = open;
      return {};
    },

    /** Changes settings that clients read at their start. */
    switches: (values: object) => Object.assign(this.#game.switches, values),

    /**
     * Publishes a new version of the phone app. `files` contains the new contents of changed files, by path:
     * `{ "files": { "index.html": "…" } }`. The files listed in `damaged` arrive damaged.
     */
    release: ({ files = {}, damaged = [] }: { files?: Record<string, string>; damaged?: string[] }) => {
      this.#releases.publish(files, damaged);
      return { version: this.#releases.version };
    },

    notice: (notice: { announcements?: Partial<PBSysAnnouncementItem>[]; white_user?: boolean }) =>
      Object.assign(this.#game.notice, notice),
  } satisfies Record<string, Command>;

  #player(uid?: UserId) {
    const player = uid ? this.#game.player(userIdOf(String(uid))) : [...this.#game.players].at(-1);
    if (!player) throw new Error('this player is not connected');
    return player;
  }

  #account(uid?: UserId): Account {
    const account = this.#game.accounts.find(uid ? userIdOf(String(uid)) : this.#player().account.uid);
    if (!account) throw new Error('no such account');
    return account;
  }
}

function merge(target: object, changes: object) {
  const record = target as Record<string, unknown>;
  for (const [key, value] of Object.entries(changes)) {
    const old = record[key];
    if (isRecord(old) && isRecord(value)) merge(old, value);
    else record[key] = value;
  }
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
