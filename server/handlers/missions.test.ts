import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MissionClass } from '../../src/game/data/MissionClass.ts';
import { beginOnlineTime, countForMissions, endOnlineTime } from '../missions.ts';
import type { Player } from '../Player.ts';
import { creditPurchase, products } from '../purchases.ts';
import { missionTable } from '../tables.ts';
import { openGame } from './testBench.ts';

const [CLAIM, BOX, STATE] = [110137, 110138, 110139] as const;
const [DAY, WEEK] = [1, 2];
const TAKEN = 130;
const NOT_REACHED = 229;

let bench: ReturnType<typeof openGame>;
let player: Player;
beforeEach(() => {
  bench = openGame();
  // a Wednesday
  vi.setSystemTime(new Date('2024-03-20T12:00:00+08:00'));
  player = bench.newPlayer({ gold: 0 });
  bench.game.players.add(player);
  beginOnlineTime(player.account, bench.game.clock);
});
afterEach(() => bench.close());

const claim = (task_id: number, task_d_type = DAY) => bench.ask(player, CLAIM, { task_id, task_d_type });
const open = (points: number, task_d_type = DAY) => bench.ask(player, BOX, { points, task_d_type });
const state = () => player.account.missions;
/** Returns the mission updates sent since the last request, each as `[period, [mission, count], ...]`. */
async function pushes() {
  await Promise.resolve();
  const messages = bench.sent.filter(([id]) => id === STATE).map(([, message]) => message) as {
    dtype: number;
    task_arr: { id: number; count: number }[];
  }[];
  return messages.map(({ dtype, task_arr }) => [dtype, ...task_arr.map(({ id, count }) => [id, count])]);
}

test('actions count up to the goal, and only reached goals and payments are pushed', async () => {
  countForMissions(player, MissionClass.KILL_FISH, 101, 1);
  expect([state().day.counts[105], state().day.counts[104], await pushes()]).toEqual([1, undefined, []]);
  countForMissions(player, MissionClass.SHOT_COIN, null, 60_000);
  countForMissions(player, MissionClass.SHOT_COIN, null, 10);
  expect(await pushes()).toEqual([[DAY, [102, 50_000]]]);
  bench.sent.length = 0;
  const product = products.find(({ needItems: [price] }) => price.item_id === 99);
  if (!product) throw new Error('nothing is sold for money');
  creditPurchase(bench.game, player.account, product);
  const yuan = product.needItems[0].item_count / 100;
  expect(bench.sent.every(([id]) => id !== STATE)).toBe(true);
  expect(await pushes()).toEqual([
    [DAY, [109, 1]],
    [WEEK, [210, Math.min(yuan, 100)]],
  ]);
});

test('a mission or box pays once, and only if its goal was reached', async () => {
  expect([claim(101), claim(101), claim(205, DAY), claim(1, 7)]).toEqual([
    { task_id: 101, task_d_type: DAY },
    TAKEN,
    NOT_REACHED,
    NOT_REACHED,
  ]);
  expect(claim(102)).toBe(NOT_REACHED);
  const [[dtype, ...entries]] = await pushes();
  expect([dtype, entries.length]).toEqual([DAY, 11]);

  expect(open(30)).toBe(NOT_REACHED);
  countForMissions(player, MissionClass.CHAGE_MONEY, null, 1);
  claim(109);
  const items = missionTable.day_task.reward[0].rewards;
  expect([open(30), open(30), open(30, WEEK), open(31)]).toEqual([
    { points: 30, task_d_type: DAY, items },
    TAKEN,
    NOT_REACHED,
    NOT_REACHED,
  ]);
  expect(player.account.user.gold).toBe(items[0].item_count);
});

test('time online counts from the login until the player leaves, also after a reconnect and over midnight', () => {
  const { clock } = bench.game;
  vi.setSystemTime(new Date('2024-03-20T23:50:00+08:00'));
  endOnlineTime(player.account, clock);
  expect([state().day.counts[107], state().week.counts[205]]).toEqual([600, 6000]);
  state().week.counts[205] = 0;
  vi.setSystemTime(new Date('2024-03-20T23:55:00+08:00'));
  beginOnlineTime(player.account, clock);
  vi.setSystemTime(new Date('2024-03-21T00:09:55+08:00'));
  expect(claim(107)).toEqual({ task_id: 107, task_d_type: DAY });
  expect(state().week.counts[205]).toBe(895);
});

test('all players get the new missions five seconds after midnight, and on Mondays those of the week too', async () => {
  countForMissions(player, MissionClass.SHOT_COIN, null, 60_000);
  vi.setSystemTime(new Date('2024-03-24T23:59:40+08:00'));
  await vi.advanceTimersByTimeAsync(10_000);
  bench.sent.length = 0;
  await vi.advanceTimersByTimeAsync(14_000);
  expect(await pushes()).toEqual([]);
  await vi.advanceTimersByTimeAsync(3000);
  const news = await pushes();
  expect(news.map(([dtype]) => dtype)).toEqual([DAY, WEEK]);
  expect(news.flat().filter((entry) => Array.isArray(entry) && entry[1] !== 0)).toEqual([]);
});
