import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { parseTargetId, targetIdOf } from '../../src/game/targets/targetId.ts';
import { findWaveTarget, flyingTargets } from '../../src/game/targets/waveTargets.ts';
import { Player } from '../Player.ts';
import { targetRows, wavesOf } from '../tables.ts';
import { openGame } from './testBench.ts';

const [BET, SHOT, HIT, RELIEF] = [120003, 120004, 120006, 110023] as const;
const TREASURE = 1000;
const STEP = 50;
const GOLD = 5;
const TICKETS = 4;
const REFUSED = 1;
const NO_GOLD = 102;

let bench: ReturnType<typeof openGame>;
beforeEach(() => {
  bench = openGame();
});
afterEach(() => bench.close());

const bet = (player: Player, pao: number) => bench.ask(player, BET, { pao });
const shoot = (player: Player, bullet_id: number) =>
  bench.ask(player, SHOT, { bullet_id, bullet_type: 0 }) as unknown;
/** Sends a hit, and returns the response if there is one. */
function hit(player: Player, bullet_id: number, fish_id: string) {
  bench.ask(player, HIT as never, { bullet_id, fish_id } as never);
  return bench.sent[0]?.[1];
}

test.each([
  [1, 100, [10, 20], [20, 20]],
  [1, 50, [10, 100], [100, 10]],
  [1, 100, [10, 30], [30, 10]],
  // in the timed room, players can use all bets without unlocking them
  [TREASURE, 10, [1000], [1000, 1000]],
])(
  'room %i, with bets up to %i unlocked, starts with its lowest bet and only accepts its own bets',
  (room, pay_pao2, first, next) => {
    const player = bench.newPlayer({ gold: 50_000, pay_pao2 }, { 44: 8 });
    expect(bet(player, first[0])).toBeUndefined();
    bench.play(player, room);
    expect(bet(player, 1)).toEqual({ uid: 7, pao: first[0] });
    expect(bet(player, next[0])).toEqual({ uid: 7, pao: next[1] });
  },
);

test('a shot costs the bet, and is refused outside of rooms, with a used id or without enough gold', () => {
  const player = bench.newPlayer({ gold: 45 });
  expect(shoot(player, 1)).toBe(REFUSED);
  bench.play(player, 1);
  const answer = { uid: 7, bullet_type: 0, rotation_angle: 0, draw_info: expect.anything() };
  expect(shoot(player, 1)).toEqual({ ...answer, bullet_id: 1, count: 10, gold: 35 });
  expect(shoot(player, 1)).toBe(REFUSED);
  bet(player, 20);
  expect(shoot(player, 2)).toEqual({ ...answer, bullet_id: 2, count: 20, gold: 15 });
  expect([shoot(player, 3), player.account.user.gold]).toEqual([NO_GOLD, 15]);
});

test('of fifty shots at once, twenty are accepted, even with a new login between them; then five a second', () => {
  let player = bench.newPlayer({ gold: 50_000 });
  let id = 0;
  const passedOf = (shots: number) =>
    [...Array(shots)].filter(() => typeof shoot(player, ++id) === 'object').length;
  bench.play(player, 1);
  expect(passedOf(10)).toBe(10);
  player = new Player(bench.game, player.account, player.connection);
  bench.play(player, 1);
  expect(passedOf(40)).toBe(10);
  vi.advanceTimersByTime(1000);
  expect(passedOf(40)).toBe(5);
  vi.advanceTimersByTime(60_000);
  // no more than twenty bullets can fly at once
  expect([passedOf(40), player.visit?.bullets.size]).toEqual([5, 20]);
});

test('a bullet counts once, for a flying target, with the bet that was paid for it', () => {
  const player = bench.newPlayer({ gold: 5000 });
  bench.play(player, 1);
  bench.luck.sureKills = 1000;
  vi.advanceTimersByTime(100 * STEP);
  bet(player, 20);
  for (let id = 1; id <= 8; id++) shoot(player, id);
  bet(player, 10);
  const miss = { uid: 7, drops: null, gold: 4840, total_fire_gold: 160 };
  // ids of targets that don't exist, or that appear much later
  const wrong = ['', '1_999', '11_1', '1_60', '7_1', '1_1_1', '1_1e999'];
  wrong.forEach((fish_id, place) => {
    expect(hit(player, 2 + place, fish_id)).toEqual({ ...miss, bullet_id: 2 + place, fish_id });
  });
  expect(bench.luck.sureKills).toBe(1000);

  bench.luck.extraDrops = [{ item_id: TICKETS, item_count: 50 }];
  const answer = hit(player, 1, '1_1') as { drops: { items: { item_id: number; count: number }[] } };
  const [{ count }] = answer.drops.items;
  const type = findWaveTarget(wavesOf(1), parseTargetId('1_1'))?.nFishType ?? 0;
  const row = targetRows.get(type);
  expect(count).toBeGreaterThanOrEqual(20 * Number(row?.RealScore_0));
  expect(count).toBeLessThanOrEqual(20 * Number(row?.RealScore_1));
  const items = [
    { item_id: GOLD, count },
    { item_id: TICKETS, count: 50 },
  ];
  const gold = 4840 + count;
  expect(answer).toEqual({ ...miss, bullet_id: 1, fish_id: '1_1', drops: { items }, gold });
  expect(player.account).toMatchObject({ user: { gold, total_hit_liquan: 50 }, items: { [TICKETS]: 50 } });
  expect(hit(player, 1, '1_2')).toBeUndefined();
  // a destroyed target no longer counts as flying, but it can still be hit for half a second
  expect(player.visit?.room.flyingTarget('1_1')).toBeUndefined();
  for (const id of [9, 10, 11]) shoot(player, id);
  vi.advanceTimersByTime(499);
  expect(hit(player, 9, '1_1')).not.toMatchObject({ drops: null });
  vi.advanceTimersByTime(1);
  expect(hit(player, 10, '01_1_0')).toMatchObject({ drops: null });
  // the destroyed target doesn't come back when the player enters again
  expect(bench.play(player, 1).fish_ids?.[0].fish_id).toBe('1_2');
  bench.play(player, 1);
  expect(hit(player, 11, '1_2')).toBeUndefined();
});

test('targets of the previous wave can still be hit, and a repeated wave has all its targets again', () => {
  const player = bench.newPlayer({ gold: 5000 });
  bench.play(player, 1);
  bench.luck.sureKills = 1000;
  let id = 0;
  const kills = (fish_id: string) => {
    shoot(player, ++id);
    return (hit(player, id, fish_id) as { drops: object | null }).drops !== null;
  };
  const next = targetIdOf(flyingTargets(wavesOf(1), 11, 60)[0]);
  vi.advanceTimersByTime(5859 * STEP);
  expect([kills('1_1'), kills(next)]).toEqual([true, false]);
  vi.advanceTimersByTime(100 * STEP);
  expect([kills('1_1'), kills('1_2'), kills(next)]).toEqual([false, true, true]);
  vi.advanceTimersByTime(6000 * STEP);
  expect(kills('1_5')).toBe(false);
  vi.advanceTimersByTime(6 * 6000 * STEP);
  expect([kills('1_1'), kills(next)]).toEqual([true, false]);
});

test('a run adds up the gold of its shots over all visits, and no other gold', () => {
  const player = bench.newPlayer({ gold: 60_000 }, { 44: 16 });
  const { account } = player;
  bench.play(player, TREASURE);
  bench.luck.sureKills = 1;
  for (const id of [1, 2]) shoot(player, id);
  hit(player, 1, String(player.visit?.room.targets()[0].fish_id));
  const won = account.user.gold - 58_000;
  expect(won).toBeGreaterThan(0);
  account.user.gold += 100_000;
  bench.leave(player, TREASURE);
  bench.play(player, TREASURE);
  shoot(player, 1);
  expect(account.run_shots).toEqual({ cost: 3000, won });
  vi.advanceTimersByTime(180_000);
  bench.play(player, TREASURE);
  expect(account.run_shots).toEqual({ cost: 0, won: 0 });
});

test('in a room, players only get relief gold if gold and flying bullets together are less than the lowest bet', () => {
  const player = bench.newPlayer({ gold: 100 });
  bench.play(player, 2);
  expect(bench.ask(player, RELIEF, {})).toBe(130);
  shoot(player, 1);
  expect(bench.ask(player, RELIEF, {})).toBe(130);
  hit(player, 1, '');
  expect(bench.ask(player, RELIEF, {})).toEqual({ item_id: GOLD, item_count: 5000, left_count: 2 });
});
