import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { completeAccount } from '../Account.ts';
import type { Connection } from '../Connection.ts';
import { Game } from '../Game.ts';
import type { Answer } from '../messages.ts';
import { Player } from '../Player.ts';
import { roomHandlers } from './room.ts';

const ENTER = 110001;
const WAVE = 120002;
const KICK = 120011;
const SYNC = 120028;
const TREASURE = 1000;
const STAR_MAP = 44;
const STEP = 50;

let folder: string;
let game: Game;
let sent: [id: number, message: object][];

beforeEach(() => {
  vi.useFakeTimers();
  folder = mkdtempSync(join(tmpdir(), 'rooms-'));
  game = new Game(folder, () => {});
  sent = [];
});
afterEach(async () => {
  vi.useRealTimers();
  await game.accounts.close();
  rmSync(folder, { recursive: true });
});

const connection = {
  send: (...message: [id: number, message: object]) => sent.push(message),
} as unknown as Connection;

function newPlayer(user: { gold?: number; pay_pao2?: number } = {}, maps = 0) {
  const account = completeAccount({ uid: 7, key: '', login_type: 1, items: { [STAR_MAP]: maps } });
  Object.assign(account.user, user);
  return new Player(game, account, connection);
}

/** Gives what the player gets for it, or the code of the refusal. */
function ask(player: Player, enter: boolean, ready: boolean, room_type: number) {
  sent.length = 0;
  try {
    roomHandlers[ENTER]?.(player, { enter, ready, room_type });
  } catch (refusal) {
    return (refusal as { code: number }).code;
  }
  return sent[0][1] as Answer<typeof ENTER>;
}

function play(player: Player, room_type: number) {
  ask(player, true, false, room_type);
  return ask(player, true, true, room_type) as Answer<typeof ENTER>;
}

test.each([
  ['open', 1, {}, 0],
  ['unknown', 5, {}, 186],
  ['closed', 2, {}, 186],
  ['too little gold', 3, { gold: 149_999, pay_pao2: 1000 }, 101],
  ['bet too low', 3, { gold: 150_000, pay_pao2: 900 }, 222],
  ['without maps', TREASURE, { gold: 50_000, pay_pao2: 10 }, 106],
])('lets in who may enter: %s', (_case, room, user, code) => {
  game.closedRooms.add(2);
  const player = newPlayer(user, 7);
  const answer = ask(player, true, false, room);
  expect(typeof answer === 'number' ? answer : 0).toBe(code);
  expect(player.account.items[STAR_MAP]).toBe(7);
  // nobody begins to play without having been let in
  if (code) expect(ask(player, true, true, room)).toBe(229);
});

test('a run in the timed room is paid once and lasts three minutes of play, over several visits', () => {
  const player = newPlayer({ gold: 50_000 }, 20);
  const maps = () => player.account.items[STAR_MAP];
  for (let i = 0; i < 100; i++) {
    expect(ask(player, true, false, TREASURE)).toMatchObject({ xjdb_room: { play_second: 0 } });
  }
  vi.advanceTimersByTime(500_000);
  play(player, TREASURE);
  vi.advanceTimersByTime(60_000);
  expect(ask(player, false, false, TREASURE)).toMatchObject({ xjdb_room: { play_second: 60 } });
  vi.advanceTimersByTime(500_000);
  play(player, TREASURE);
  vi.advanceTimersByTime(119_000);
  roomHandlers[SYNC]?.(player, {});
  expect(sent.at(-1)).toMatchObject([SYNC, { xjdb_play_second: 179 }]);
  vi.advanceTimersByTime(1000);
  expect([sent.at(-1), player.visit, maps()]).toEqual([[KICK, { kick_code: 3 }], undefined, 12]);

  play(player, TREASURE);
  expect(maps()).toBe(4);
  vi.advanceTimersByTime(180_000);
  expect(ask(player, true, false, TREASURE)).toBe(106);
});

test('the waves of a room go on while its player is away, and he hears of those that begin while he is there', () => {
  const player = newPlayer();
  const first = play(player, 1);
  expect(first).toMatchObject({ cur_scene_id: 1, time_offset: 0, fish_ids: [], room_players: [{ uid: 7 }] });
  vi.advanceTimersByTime(100 * STEP);
  const [target] = play(player, 1).fish_ids ?? [];
  expect(target).toMatchObject({ fish_id: '1_1', fish_type: 201, track_id: 102 });
  vi.advanceTimersByTime(10 * STEP);
  expect(play(player, 1).fish_ids?.[0].left_offset).toBe(Number(target.left_offset) - 10);

  ask(player, false, false, 1);
  sent.length = 0;
  vi.advanceTimersByTime(6000 * STEP);
  expect(sent).toEqual([]);
  const second = play(player, 1);
  expect(second).toMatchObject({ cur_scene_id: 11, time_offset: 110 });
  sent.length = 0;
  vi.advanceTimersByTime(5890 * STEP);
  expect(sent).toEqual([[WAVE, { scene_id: 12 }]]);
  // the last targets of a wave outlive it
  const waves = new Set(play(player, 1).fish_ids?.map(({ fish_id }) => fish_id?.split('_')[0]));
  expect([...waves]).toEqual(['11']);
  // seven waves later it is the first one's turn again
  vi.advanceTimersByTime(6 * 6000 * STEP);
  expect(play(player, 1)).toMatchObject({ cur_scene_id: 1, time_offset: 0 });
});
