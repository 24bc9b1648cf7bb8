import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { drawPrize } from '../draws.ts';
import { Luck } from '../Luck.ts';
import type { Player } from '../Player.ts';
import { tables } from '../tables.ts';
import { openGame } from './testBench.ts';

const [SHOT, HIT, UNLOCK, DRAW] = [120004, 120006, 120025, 120027] as const;
const CREDIT = 3;
const [NO_DRAW, ALL_UNLOCKED, NOT_YET] = [120, 221, 229];

let bench: ReturnType<typeof openGame>;
let shots = 0;
beforeEach(() => {
  bench = openGame();
});
afterEach(() => bench.close());

/** Shoots without hitting anything, and returns the player's progress towards the next draw. */
function shoot(player: Player, count: number) {
  let draw_info: unknown;
  for (let shot = 0; shot < count; shot++) {
    vi.advanceTimersByTime(200);
    const bullet_id = ++shots;
    draw_info = (bench.ask(player, SHOT, { bullet_id }) as { draw_info?: object }).draw_info;
    bench.ask(player, HIT as never, { bullet_id, fish_id: '' } as never);
  }
  return { ...(draw_info as object) };
}
const draw = (player: Player) => bench.ask(player, DRAW, {});

test('gold spent on shots earns one draw after the other, and each draw pays once', () => {
  const player = bench.newPlayer({ gold: 1_000_000 });
  expect(draw(player)).toBe(NO_DRAW);
  const room = bench.play(player, 1);
  expect(room.draw_info).toHaveLength(4);
  expect(room.draw_config_info?.[0].rand_item_arr?.map(({ item_count }) => item_count)).toEqual([
    1000, 2000, 3000, 5000, 10_000, 20_000,
  ]);
  bench.ask(player, 120003, { pao: 100 });
  expect(shoot(player, 19)).toEqual({ room_type: 1, rewarded: true, draw_lv: 1, draw_cost: 1900 });
  expect(draw(player)).toBe(NO_DRAW);
  expect(shoot(player, 1)).toMatchObject({ rewarded: false, draw_lv: 2, draw_cost: 0 });
  // players must use a draw before they can earn the next one, so the progress stops at 5999 of 6000 gold
  expect(shoot(player, 70)).toMatchObject({ rewarded: false, draw_lv: 2, draw_cost: 5999 });

  bench.play(player, 2);
  expect(draw(player)).toBe(NO_DRAW);
  bench.play(player, 1);
  bench.luck.nextDraw = 3;
  const draw_info = { room_type: 1, rewarded: true, draw_lv: 2, draw_cost: 5999 };
  expect(draw(player)).toEqual({ reward_index: 3, draw_info });
  expect([draw(player), player.account.items[CREDIT]]).toEqual([NO_DRAW, 5000]);
  expect(player.account.total_fire_gold).toBe(9000);

  const last = { room_type: 1, rewarded: true, draw_lv: 5, draw_cost: 39_950 };
  player.account.draws[0] = last;
  bench.ask(player, 120003, { pao: 100 });
  expect(shoot(player, 2)).toMatchObject({ rewarded: false, draw_lv: 6, draw_cost: 0 });
  draw(player);
  expect(shoot(player, 1)).toMatchObject({ rewarded: true, draw_lv: 6, draw_cost: 0 });
  expect(draw(player)).toBe(NO_DRAW);
});

test.each([1, 2, 3, 4])('the draws of room %i pay each prize as often as its rate says', (room) => {
  const luck = new Luck(room);
  const draws = 100_000;
  const counts = [0, 0, 0, 0, 0, 0];
  for (let i = 0; i < draws; i++) counts[drawPrize(room, luck).reward_index]++;
  for (const [place, { rate }] of (tables.getTDicRoomVoByRoomType(room)?.draw ?? []).entries()) {
    expect(Math.abs((100 * counts[place]) / draws - rate / 100)).toBeLessThan(0.5);
  }
});

test('players can unlock a bet when they have spent enough gold on shots', () => {
  const player = bench.newPlayer();
  const unlock = () => bench.ask(player, UNLOCK, {});
  player.account.total_fire_gold = 199_999;
  expect(unlock()).toBe(NOT_YET);
  player.account.total_fire_gold++;
  expect([unlock(), unlock(), player.account.user.pay_pao2]).toEqual([{ pay_pao: 200 }, NOT_YET, 200]);
  player.account.user.vip_level = 7;
  expect(unlock()).toBe(ALL_UNLOCKED);
});
