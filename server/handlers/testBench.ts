import { vi } from 'vitest';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Answer, AnswerId, Request } from '../../src/network/schema/messages.ts';
import type { UserId } from '../../src/network/schema/World.ts';
import { type Account, completeAccount } from '../Account.ts';
import type { Store } from '../AccountStore.ts';
import type { Connection } from '../Connection.ts';
import { Game } from '../Game.ts';
import { Player } from '../Player.ts';
import { TestLuck } from '../TestLuck.ts';
import { type Handlers, handlers } from './index.ts';

const ENTER = ZbNetCommond.CS_MSG_GAME_ENTER_ROOM;

export function memoryStore(): Store {
  const texts = new Map<UserId, string>();
  return {
    read: (uid) => texts.get(uid),
    all: () => texts,
    write: async (more) => {
      for (const [uid, text] of more) texts.set(uid, text);
    },
    close: async () => {},
  };
}

/** Opens a game without connections: requests go directly to their handlers. The test moves the clock. */
export function openGame() {
  vi.useFakeTimers({
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  const luck = new TestLuck();
  const game = new Game(memoryStore(), () => {}, luck);
  /** Messages sent since the last request. */
  const sent: [id: number, message: object][] = [];
  const connection = {
    send: (...message: [id: number, message: object]) => sent.push(message),
    get lastHeard() {
      return performance.now();
    },
    whenHeard: (done: () => void) => done(),
  } as unknown as Connection;

  const bench = {
    game,
    luck,
    sent,

    newPlayer(user: Partial<Account['user']> = {}, items: Account['items'] = {}) {
      const account = completeAccount({ uid: 7, key: '', login_type: 1, items });
      Object.assign(account.user, user);
      return new Player(game, account, connection);
    },

    /** Sends a request. Returns the first message that the player gets, or the code of the refusal. */
    ask<Id extends keyof Handlers & AnswerId>(player: Player, id: Id, request: Partial<Request<Id>>) {
      sent.length = 0;
      try {
        (handlers[id] as (player: Player, message: object) => void)(player, request);
      } catch (refusal) {
        return (refusal as { code: number }).code;
      }
      return sent[0]?.[1] as Answer<Id>;
    },

    enter: (player: Player, room_type: number) =>
      bench.ask(player, ENTER, { enter: true, ready: false, room_type }),

    leave: (player: Player, room_type: number) =>
      bench.ask(player, ENTER, { enter: false, ready: false, room_type }),

    /** The player enters a room and starts to play. */
    play(player: Player, room_type: number) {
      bench.enter(player, room_type);
      return bench.ask(player, ENTER, { enter: true, ready: true, room_type }) as Answer<typeof ENTER>;
    },

    async close() {
      game.midnight.stop();
      vi.useRealTimers();
      await game.accounts.close();
    },
  };
  return bench;
}
