import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PBCsRoomPlayerUseItemBroadMsg } from '../../src/network/schema/World.ts';
import { Luck } from '../Luck.ts';
import type { Player } from '../Player.ts';
import { missilePrizeOf } from '../prizes.ts';
import { missilePrice } from '../tables.ts';
import { openGame } from './testBench.ts';

const [USE, SHOT] = [120009, 120004] as const;
const [DIAMOND, MISSILE, NEW_RAGE, RAGE, STORM, CALL] = [2, 12, 900, 901, 902, 903];
const STEP = 50;
const TREASURE = 1000;

let bench: ReturnType<typeof openGame>;
beforeEach(() => {
  bench = openGame();
  bench.luck.seed(1);
});
afterEach(() => bench.close());

/** Uses an item. Returns the server's broadcast about its use, or null if the server refused the request. */
function use(player: Player, item_id: number, item_count = 1, scene_fish_ids: string[] = []) {
  const answer = bench.ask(player, USE, { item_id, item_count, scene_fish_ids }) as unknown;
  return typeof answer === 'number' ? null : (answer as PBCsRoomPlayerUseItemBroadMsg).item_info;
}

/** Returns the player's gold, diamonds and items. */
const belongings = ({ account }: Player) => ({
  gold: account.user.gold,
  diamond: account.user.diamond,
  ...account.items,
});

test.each([
  ['an item', 0, { [RAGE]: 2 }, RAGE, 1, { diamond: 9, [RAGE]: 1 }],
  ['diamonds if the player has no item', 0, {}, RAGE, 0, { diamond: 4 }],
  ['nothing if the VIP level makes it free', 6, { [RAGE]: 2 }, RAGE, 0, { diamond: 9, [RAGE]: 2 }],
])('a rage costs %s', (_what, vip_level, items, item, taken, left) => {
  const player = bench.newPlayer({ gold: 100, diamond: 9, vip_level }, { ...items });
  bench.play(player, 1);
  expect(use(player, item)).toMatchObject({ uid: 7, item_id: item, item_count: taken });
  expect(belongings(player)).toEqual({ gold: 100, ...left });
});

test('refuses items that are missing, unsuitable or still cooling down, and takes nothing for them', () => {
  const items = { [MISSILE]: 3, [NEW_RAGE]: 5, [RAGE]: 5, [STORM]: 5, [CALL]: 5, 44: 5 };
  const player = bench.newPlayer({ gold: 100, diamond: 1 }, { ...items });
  expect(use(player, RAGE)).toBeNull();
  bench.enter(player, 1);
  expect(use(player, RAGE)).toBeNull();
  bench.play(player, 1);
  for (const item of [MISSILE, RAGE]) {
    for (const count of [0, -1, 1e9, 2 ** 60]) expect(use(player, item, count)).toBeNull();
  }
  for (const item of [CALL, 44, 5, DIAMOND, 0, -1]) expect(use(player, item)).toBeNull();
  for (const ids of [[], ['', '1_999', '9_1', '1_60', '1_1e999']]) {
    expect(use(player, STORM, 1, ids)).toBeNull();
  }
  expect(belongings(player)).toEqual({ gold: 100, diamond: 1, ...items });

  // only one of 100 simultaneous requests starts a rage, even if they use different items
  const uses = Array.from({ length: 100 }, (_, i) => use(player, i % 2 ? RAGE : NEW_RAGE));
  expect(uses.filter((answer) => answer !== null)).toHaveLength(1);
  vi.advanceTimersByTime(10_000);
  expect(use(player, RAGE)).not.toBeNull();
  bench.leave(player, 1);
  expect(use(player, MISSILE)).toBeNull();

  const poor = bench.newPlayer({ diamond: 4 });
  bench.play(poor, 1);
  expect(use(poor, RAGE)).toBeNull();
  expect(poor.account.user.diamond).toBe(4);
});

test('a rage allows more shots, until it has ended in every client', () => {
  const player = bench.newPlayer({ gold: 500_000 }, { [RAGE]: 1 });
  bench.play(player, 1);
  let id = 0;
  const passedIn = (seconds: number) => {
    let passed = 0;
    for (let i = 0; i < 20 * seconds; i++) {
      vi.advanceTimersByTime(STEP);
      player.visit?.bullets.clear();
      if (typeof (bench.ask(player, SHOT, { bullet_id: ++id, bullet_type: 5 }) as unknown) === 'object') {
        passed++;
      }
    }
    return passed;
  };
  passedIn(5);
  expect(passedIn(4)).toBe(20);
  use(player, RAGE);
  expect(Math.abs(passedIn(13) - 91)).toBeLessThan(2);
  expect(Math.abs(passedIn(4) - 20)).toBeLessThan(2);
});

test('a storm stops three to six flying targets, which then fly on from the same place', () => {
  const player = bench.newPlayer({ gold: 100 }, { [STORM]: 1000 });
  bench.play(player, 1);
  const { room } = player.visit as NonNullable<typeof player.visit>;
  vi.advanceTimersByTime(1500 * STEP);
  const flying = () => new Map(room.targets().map((target) => [target.fish_id, target.left_offset]));
  const ids = [...flying().keys()];
  expect(ids.length).toBeGreaterThan(6);

  const before = flying();
  const held = use(player, STORM, 1, [...ids, ...ids, 'x'])?.fixed_fishs.map(({ fish_id }) => fish_id) ?? [];
  expect(new Set(held).size).toBe(held.length);
  expect(held.length).toBeGreaterThanOrEqual(3);
  expect(held.length).toBeLessThanOrEqual(6);
  for (const id of held) expect(ids).toContain(id);
  expect(use(player, STORM, 1, ids)).toBeNull();
  const lag = (id: string) => 160 - ((before.get(id) ?? 0) - (flying().get(id) ?? 0));
  const long = held.find((id) => (before.get(id) ?? 0) > 160) as string;
  vi.advanceTimersByTime(160 * STEP);
  expect(lag(long)).toBe(140);

  expect(use(player, STORM, 1, held.slice(0, 1))?.fixed_fishs).toHaveLength(1);
});

test('a very long list of targets does not block the server', () => {
  const player = bench.newPlayer({}, { [STORM]: 1 });
  bench.play(player, 1);
  const look = vi.spyOn(player.visit?.room as object as { flyingTarget(): void }, 'flyingTarget');
  expect(use(player, STORM, 1, Array(8000).fill(''))).toBeNull();
  expect(look.mock.calls.length).toBeLessThan(500);
});

test('missiles win their price on average, and do not count for a treasure run', () => {
  const average = missilePrizeOf(10_000, new Luck(1)) / 10_000;
  expect(Math.abs(average / missilePrice - 1)).toBeLessThan(0.01);

  const player = bench.newPlayer({ gold: 50_000 }, { [MISSILE]: 7, 44: 8 });
  bench.play(player, TREASURE);
  const answer = use(player, MISSILE, 7);
  const won = player.account.user.gold - 50_000;
  expect(answer).toMatchObject({ item_count: 7, drops: { items: [{ item_id: 5, count: won }] } });
  expect(won).toBeGreaterThan(7 * 80_000);
  expect(player.account.items[MISSILE]).toBeUndefined();
  bench.leave(player, TREASURE);
  expect(player.account.xjdb_rooms[0].total_gold_change).toBe(0);
});
