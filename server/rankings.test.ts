import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PBYundingZhengBaRankInfo } from '../src/network/schema/World.ts';
import { openGame } from './handlers/testBench.ts';
import type { Player } from './Player.ts';
import { addScore } from './rankings.ts';
import { switches } from './switches.ts';
import { tables } from './tables.ts';

const RANK = 110103;
const DAY = 24 * 60 * 60;
const NOON = Date.parse('2027-01-05T12:00:00+08:00');

let bench: ReturnType<typeof openGame>;
beforeEach(() => {
  bench = openGame();
  vi.setSystemTime(NOON);
});
afterEach(() => bench.close());

const ask = (player: Player, rtype: number, count = 20) =>
  (bench.ask(player, RANK, { rtype, count }) as { rank_arr: PBYundingZhengBaRankInfo[] }).rank_arr;
const moveTo = async (text: string) => {
  vi.setSystemTime(Date.parse(`${text}+08:00`));
  bench.game.midnight.check();
  await closed();
};
/** Resolves when the server has saved all earlier changes, such as the end of a ranking. */
const closed = () => bench.game.accounts.ledger.commit(() => {});
const newPlayer = (code = 'guest') => {
  const account = bench.game.accounts.openedBy(code, 1);
  return Object.assign(bench.newPlayer(), { account });
};

test('made-up players begin each day with no points, never lose any, and overtake each other', async () => {
  const player = newPlayer();
  for (const date of ['2027-01-05', '2027-01-06', '2027-01-07']) {
    await moveTo(`${date}T00:00:00`);
    expect(ask(player, 0)[0].arr).toEqual([]);
    const leaders: unknown[] = [];
    let before = new Map<unknown, number>();
    for (let minute = 1; minute < 24 * 60; minute += 20) {
      vi.setSystemTime(Date.parse(`${date}T00:00:00+08:00`) + minute * 60_000);
      const [{ arr }] = ask(player, 0, 100);
      if (arr[0].uid !== leaders.at(-1)) leaders.push(arr[0].uid);
      for (const { uid, score } of arr) expect(score).toBeGreaterThanOrEqual(before.get(uid) ?? 0);
      before = new Map(arr.map(({ uid, score }) => [uid, score]));
    }
    expect(leaders.length).toBeGreaterThan(2);
    await moveTo(`${date}T23:59:59`);
    const result = ask(player, 0)[0].arr.map(({ uid }) => uid);
    vi.setSystemTime(Date.now() + 3_600_000);
    expect(ask(player, 0)[1].arr.map(({ uid }) => uid)).toEqual(result);
  }
});

test('scores of weeks and months are the sums of their days, and every day is different', () => {
  const player = newPlayer();
  // a Monday
  const march = Date.parse('2027-03-01T00:00:00+08:00');
  const averages = Object.entries({ 1: 20_000_000, 4: 8_000_000, 10: 1_050_000, 20: 200_000 });
  const days: number[][] = [];
  const sums = new Map<unknown, number>();
  const expectSums = (rtype: number) => {
    const { arr } = ask(player, rtype)[1];
    expect(arr.map(({ score }) => score)).toEqual(arr.map(({ uid }) => sums.get(uid)));
    expect(arr).toHaveLength(20);
  };
  for (let day = 1; day <= 31; day++) {
    vi.setSystemTime(march + day * DAY * 1000);
    const { arr } = ask(player, 0, 100)[1];
    for (const { uid, score } of arr) sums.set(uid, (sums.get(uid) ?? 0) + score);
    days.push(averages.map(([place]) => arr[Number(place) - 1].score));
    if (day === 7) expectSums(1);
  }
  expectSums(2);
  expect(new Set(days.map(String)).size).toBe(31);
  for (const [index, [, average]] of averages.entries()) {
    const sum = days.reduce((total, scores) => total + scores[index], 0);
    expect(Math.abs(sum / days.length / average - 1)).toBeLessThan(0.1);
  }
});

test('scores stay the same after a restart, whichever rankings were read before', async () => {
  const player = newPlayer();
  const lists = () => [0, 1, 2].map((rtype) => ask(player, rtype, 100));
  const before = lists();
  for (let day = 0; day < 60; day++) {
    vi.setSystemTime(NOON + day * DAY * 1000);
    lists();
  }
  vi.setSystemTime(NOON);
  expect(lists()).toEqual(before);
  vi.resetModules();
  const { rankingsFor } = await import('./rankings.ts');
  expect([0, 1, 2].map((rtype) => rankingsFor(player, rtype, 100))).toEqual(before);
});

test('the banner in rooms shows the first prize of the day', () => {
  const [prize] = ask(newPlayer(), 0)[0].arr[0].reward?.items ?? [];
  expect(tables.getDicItemById(prize.item_id)?.name).toBe(switches.rank_reward_string);
});

test('players see their own place with the bonus of their VIP level, and at most 100 rows', () => {
  const player = newPlayer();
  expect(ask(player, 0)[0].self_rank_item).toMatchObject({ ranking: 0, score: 0, reward: null });
  player.account.user.vip_level = 1;
  addScore(player, 100_000_000);
  const lists = [0, 1, 2].flatMap((rtype) => ask(player, rtype, 1e9));
  expect(lists.map(({ last }) => last)).toEqual([false, true, false, true, false, true]);
  expect(lists.map(({ arr }) => arr.length)).toEqual(Array(6).fill(100));
  const mine = lists.map(({ self_rank_item }) => self_rank_item);
  const first = { uid: player.account.uid, ranking: 1, score: 105_000_000 };
  expect(mine.map((item) => item?.ranking)).toEqual([1, 0, 1, 0, 1, 0]);
  expect(mine[0]).toMatchObject({ ...first, reward: { items: [{ item_id: 301, item_count: 1 }] } });
  expect(ask(player, 0, -5)[0].arr).toEqual([]);
  expect(bench.ask(player, RANK, { rtype: 3, count: 20 })).toBe(180);
});

test('each period pays its prizes once when it is over, also if the server was off then', async () => {
  const player = newPlayer();
  const { account, game } = player;
  const mails = () => account.mails.map(({ attachs: [{ item_id, count }] }) => [item_id, count]);
  addScore(player, 1_000_000_000);
  // 6 January is a Wednesday, so only a daily ranking has ended
  await moveTo('2027-01-06T00:00:01');
  expect(mails()).toEqual([[3, 300_000]]);
  expect(ask(player, 0)[1].self_rank_item).toMatchObject({ ranking: 1, score: 1_000_000_000 });
  expect(ask(player, 0)[0].self_rank_item).toMatchObject({ ranking: 0 });
  await moveTo('2027-01-07T00:00:01');
  expect(mails()).toHaveLength(1);

  vi.setSystemTime(Date.parse('2027-02-03T12:00:00+08:00'));
  const { closeRankingsAtMidnight } = await import('./rankings.ts');
  for (let start = 0; start < 2; start++) closeRankingsAtMidnight(game);
  await closed();
  expect(mails()).toEqual([
    [3, 300_000],
    [3, 500_000],
    [3, 1_000_000],
  ]);
  vi.advanceTimersByTime(DAY * 1000);
  await closed();
  expect(mails()).toHaveLength(3);
});

test('each prize is paid once, even if the clock was wrong', async () => {
  const [player, late] = [newPlayer(), newPlayer('late')];
  const mails = () =>
    [player, late].map(({ account }) => account.mails.map(({ title }) => title.slice(0, 2)));
  addScore(player, 100_000_000);
  for (let night = 0; night < 2; night++) {
    await moveTo('2027-01-06T00:00:01');
    await moveTo('2027-01-05T23:59:00');
    addScore(player, 1000);
  }
  await moveTo('2027-01-06T00:00:01');
  expect(mails()).toEqual([['日榜'], []]);

  // the server's clock wrongly shows 2035 for two days, and the player scores on both
  for (const day of ['12', '13']) {
    await moveTo(`2035-06-${day}T00:00:01`);
    addScore(player, 100_000_000);
  }
  await moveTo('2027-01-06T12:00:00');
  const before = mails()[0];
  expect(before.toSorted()).toEqual(['周榜', '日榜', '日榜', '月榜']);
  expect(ask(player, 2)[0].self_rank_item).toMatchObject({ score: 100_002_000 });
  addScore(late, 200_000_000);
  await moveTo('2027-01-07T00:00:01');
  await moveTo('2027-02-01T00:00:01');
  expect(mails()).toEqual([before, ['日榜', '周榜', '月榜']]);
});

test.each([
  ['ahead', ['10', '12', '13', '11', '12', '13']],
  ['behind', ['10', '08', '09', '12']],
])(
  'each day and week is paid once if the clock is two days %s at the end of a week',
  async (_where, days) => {
    const player = newPlayer();
    for (const day of days) {
      await moveTo(`2027-01-${day}T00:00:01`);
      addScore(player, 100_000_000);
    }
    await moveTo('2027-01-18T00:00:01');
    const titles = player.account.mails.map(({ title }) => title.slice(0, 2));
    expect(titles.toSorted()).toEqual([...Array(2).fill('周榜'), ...Array(new Set(days).size).fill('日榜')]);
  },
);

test('accounts only keep their last scores', async () => {
  const player = newPlayer();
  for (let day = 0; day < 365; day++) {
    vi.setSystemTime(NOON + day * DAY * 1000);
    bench.game.midnight.check();
    await closed();
    addScore(player, 1000);
  }
  expect(player.account.scores.length).toBeLessThan(16);
});

test('players who won no prize do not get one later, when other accounts no longer have their old scores', async () => {
  const players = Array.from({ length: 21 }, (_, place) => newPlayer(`${place}`));
  for (const [place, player] of players.entries()) addScore(player, 1e10 - place);
  const last = players[20];
  await moveTo('2027-01-06T00:00:01');
  for (const day of ['07', '08', '09']) {
    await moveTo(`2027-01-${day}T00:00:01`);
    addScore(last, 1);
  }
  await moveTo('2027-01-10T00:00:01');
  expect([players[19], last].map(({ account }) => account.mails.length)).toEqual([1, 0]);
});
