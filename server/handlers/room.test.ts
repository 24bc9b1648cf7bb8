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

/** The player enters the timed room and shoots. The time limit of a treasure run starts with the first shot. */
function playTreasure(player: Player) {
  bench.play(player, TREASURE);
  bench.ask(player, SHOT as never, { bullet_id: 1, bullet_type: 0 } as never);
}

test.each([
  ['open room', 1, {}, 0],
  ['unknown room', 5, {}, 186],
  ['closed room', 2, {}, 186],
  ['too little gold', 3, { gold: 149_999, pay_pao2: 1000 }, 101],
  ['bet too low', 3, { gold: 150_000, pay_pao2: 900 }, 222],
  ['too few star maps', TREASURE, { gold: 50_000, pay_pao2: 10 }, 106],
])('only lets players enter who meet the conditions: %s', (_case, room, user, code) => {
  bench.game.closedRooms.add(2);
  const player = bench.newPlayer(user, { [STAR_MAP]: 7 });
  const answer = bench.enter(player, room);
  expect(typeof answer === 'number' ? answer : 0).toBe(code);
  expect(player.account.items[STAR_MAP]).toBe(7);
  // players who were refused can't start to play
  if (code) expect(bench.ask(player, ENTER, { enter: true, ready: true, room_type: room })).toBe(229);
});

test('a treasure run is paid once and lasts for three minutes of play, in one or more visits', () => {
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

test('waves go on while the player is away, and new ones are announced while the player is in the room', () => {
  const player = bench.newPlayer();
  const first = bench.play(player, 1);
  // the first targets are already flying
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
  // the last targets of a wave still fly during the next one
  const waves = new Set(bench.play(player, 1).fish_ids?.map(({ fish_id }) => fish_id?.split('_')[0]));
  expect([...waves]).toEqual(['11']);
  // the first wave comes again after all others
  vi.advanceTimersByTime(6 * 6000 * STEP);
  expect(bench.play(player, 1)).toMatchObject({ cur_scene_id: 1, time_offset: 0 });
});

test('the result of a run includes all its visits, but not gold that was bought meanwhile', () => {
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

test('time without a connection does not count for a run, and players can come back to see its end', () => {
  const player = bench.newPlayer({ gold: 60_000 }, { [STAR_MAP]: 8 });
  const seconds = () => player.account.xjdb_rooms[0].play_second;
  // simulates a connection that was lost without being closed
  const die = () => Object.assign(player, { connection: { ...player.connection, whenHeard() {} } });
  playTreasure(player);
  vi.advanceTimersByTime(30_300);
  // `die` replaces the connection. The old one is put back below.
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

  // players can't get endless time by cutting the connection shortly before the end of the run
  Object.assign(player, { connection });
  playTreasure(player);
  vi.advanceTimersByTime(900);
  die();
  vi.advanceTimersByTime(20_000);
  player.visit?.end();
  expect(seconds()).toBe(180);
});
