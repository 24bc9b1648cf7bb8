import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TDicShopVo } from '../../src/game/data/TDicShopVo.ts';
import { parseTargetId } from '../../src/game/targets/targetId.ts';
import { findWaveTarget } from '../../src/game/targets/waveTargets.ts';
import type { Player } from '../Player.ts';
import { creditPurchase, products } from '../purchases.ts';
import { wavesOf } from '../tables.ts';
import { openGame } from './testBench.ts';

const ENTER = 110001;
const WAVE = 120002;
const KICK = 120011;
const SYNC = 120028;
const TREASURE = 1000;
const STAR_MAP = 44;
const STEP = 50;
const SHOT = 120004;

let bench: ReturnType<typeof openGame>;
beforeEach(() => {
  bench = openGame();
});
afterEach(() => bench.close());

/** The player comes in and fires, which starts the clock of a run. */
function playTreasure(player: Player) {
  bench.play(player, TREASURE);
  bench.ask(player, SHOT as never, { bullet_id: 1, bullet_type: 0 } as never);
}

test.each([
  ['open', 1, {}, 0],
  ['unknown', 5, {}, 186],
  ['closed', 2, {}, 186],
  ['too little gold', 3, { gold: 149_999, pay_pao2: 1000 }, 101],
  ['bet too low', 3, { gold: 150_000, pay_pao2: 900 }, 222],
  ['without maps', TREASURE, { gold: 50_000, pay_pao2: 10 }, 106],
])('lets in who may enter: %s', (_case, room, user, code) => {
  bench.game.closedRooms.add(2);
  const player = bench.newPlayer(user, { [STAR_MAP]: 7 });
  const answer = bench.enter(player, room);
  expect(typeof answer === 'number' ? answer : 0).toBe(code);
  expect(player.account.items[STAR_MAP]).toBe(7);
  // nobody begins to play without having been let in
  if (code) expect(bench.ask(player, ENTER, { enter: true, ready: true, room_type: room })).toBe(229);
});

test('a run in the timed room is paid once and lasts three minutes of play, over several visits', () => {
  const player = bench.newPlayer({ gold: 60_000 }, { [STAR_MAP]: 20 });
  const maps = () => player.account.items[STAR_MAP];
  for (let i = 0; i < 100; i++) {
    expect(bench.enter(player, TREASURE)).toMatchObject({ xjdb_room: { play_second: 0 } });
  }
  vi.advanceTimersByTime(500_000);
  playTreasure(player);
  vi.advanceTimersByTime(60_000);
  expect(bench.leave(player, TREASURE)).toMatchObject({ xjdb_room: { play_second: 60 } });
  vi.advanceTimersByTime(500_000);
  playTreasure(player);
  vi.advanceTimersByTime(119_000);
  expect(bench.ask(player, SYNC, {})).toMatchObject({ xjdb_play_second: 179 });
  vi.advanceTimersByTime(1000);
  expect([bench.sent.at(-1), player.visit, maps()]).toEqual([[KICK, { kick_code: 3 }], undefined, 12]);

  playTreasure(player);
  expect(maps()).toBe(4);
  vi.advanceTimersByTime(180_000);
  expect(bench.enter(player, TREASURE)).toBe(106);
});

test('the time of a run starts with the first shot, or after half a minute for reading the rules', () => {
  const player = bench.newPlayer({ gold: 50_000 }, { [STAR_MAP]: 8 });
  const seconds = () => bench.ask(player, SYNC, {});
  bench.play(player, TREASURE);
  vi.advanceTimersByTime(29_000);
  expect(seconds()).toMatchObject({ xjdb_play_second: 0 });
  bench.leave(player, TREASURE);
  bench.play(player, TREASURE);
  vi.advanceTimersByTime(40_000);
  expect(seconds()).toMatchObject({ xjdb_play_second: 10 });
  vi.advanceTimersByTime(170_000);
  expect(bench.sent.at(-1)).toEqual([KICK, { kick_code: 3 }]);
});

test('the waves of a room go on while its player is away, and he hears of those that begin while he is there', () => {
  const player = bench.newPlayer();
  const first = bench.play(player, 1);
  // its opening is in the air
  expect(first).toMatchObject({ cur_scene_id: 1, time_offset: 140, room_players: [{ uid: 7 }] });
  const [target] = first.fish_ids ?? [];
  const opening = findWaveTarget(wavesOf(1), parseTargetId('1_1'));
  expect(target).toMatchObject({
    fish_id: '1_1',
    fish_type: opening?.nFishType,
    track_id: opening?.nTrackID,
  });
  vi.advanceTimersByTime(10 * STEP);
  expect(bench.play(player, 1).fish_ids?.[0].left_offset).toBe(Number(target.left_offset) - 10);

  bench.leave(player, 1);
  bench.sent.length = 0;
  vi.advanceTimersByTime(6000 * STEP);
  expect(bench.sent).toEqual([]);
  const second = bench.play(player, 1);
  expect(second).toMatchObject({ cur_scene_id: 11, time_offset: 150 });
  bench.sent.length = 0;
  vi.advanceTimersByTime(5850 * STEP);
  expect(bench.sent).toEqual([[WAVE, { scene_id: 12 }]]);
  // the last targets of a wave outlive it
  const waves = new Set(bench.play(player, 1).fish_ids?.map(({ fish_id }) => fish_id?.split('_')[0]));
  expect([...waves]).toEqual(['11']);
  // seven waves later it is the first one's turn again
  vi.advanceTimersByTime(6 * 6000 * STEP);
  expect(bench.play(player, 1)).toMatchObject({ cur_scene_id: 1, time_offset: 0 });
});

test('a run remembers what it has won, without what was bought meanwhile', () => {
  const player = bench.newPlayer({ gold: 50_000 }, { [STAR_MAP]: 8 });
  const { account, game } = player;
  const total = () => account.xjdb_rooms[0].total_gold_change;
  game.players.add(player);
  bench.play(player, TREASURE);
  account.user.gold += 12_000;
  expect([bench.leave(player, TREASURE), total()]).toEqual([expect.anything(), 12_000]);
  account.user.gold += 7000;
  expect(bench.play(player, TREASURE)).toMatchObject({ xjdb_room: { total_gold_change: 12_000 } });
  const pack = products.find(({ items }) => items[0].item_id === 5);
  creditPurchase(game, account, pack as TDicShopVo);
  account.user.gold -= 15_000;
  bench.leave(player, TREASURE);
  expect(total()).toBe(-3000);
});

test('on a dead line nobody plays, and a run whose end nobody saw is not over', () => {
  const player = bench.newPlayer({ gold: 60_000 }, { [STAR_MAP]: 8 });
  const seconds = () => player.account.xjdb_rooms[0].play_second;
  const die = () => Object.assign(player, { connection: { ...player.connection, whenHeard() {} } });
  playTreasure(player);
  vi.advanceTimersByTime(30_300);
  // keeps the moment in which something was heard last
  const { connection } = player;
  die();
  vi.advanceTimersByTime(20_000);
  player.visit?.end();
  expect(seconds()).toBe(31);

  Object.assign(player, { connection });
  playTreasure(player);
  vi.advanceTimersByTime(148_500);
  die();
  vi.advanceTimersByTime(20_000);
  player.visit?.end();
  expect([seconds(), player.account.items[STAR_MAP]]).toEqual([179, undefined]);

  // who cuts his line at each end doesn't play for ever
  Object.assign(player, { connection });
  playTreasure(player);
  vi.advanceTimersByTime(900);
  die();
  vi.advanceTimersByTime(20_000);
  player.visit?.end();
  expect(seconds()).toBe(180);
});
