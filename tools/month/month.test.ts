import { expect, it, vi } from 'vitest';
import { openGame } from '../../server/handlers/testBench.ts';
import { type Habits, SimulatedPlayer, sleep } from './SimulatedPlayer.ts';

/** After changing a price or a prize, simulate more players: `PLAYERS=20 npx vitest run tools/month --silent=false`. */
const { SEED = 1, PLAYERS = 1 } = process.env;
/** February 1, 2027, a Monday. The month has exactly four weeks, so all rankings end on its last day. */
const START = '2027-02-01T12:00:00+08:00';
const DAYS = 28;

const usual: Habits = {
  minutesPerDay: 30,
  payments: 0,
  shotsInReserve: 100,
  rankingMinutes: 0,
  savings: 0,
  isCareful: false,
};
const careful = { ...usual, minutesPerDay: 60, shotsInReserve: 300, savings: 100_000, isCareful: true };
const paying = { ...careful, payments: DAYS, shotsInReserve: 2000, rankingMinutes: 15, savings: 0 };
const onlyRanking = { ...careful, payments: 1, shotsInReserve: 1500, rankingMinutes: 60 };

/**
 * Simulates a month of a player with two accounts. Returns the player's payments and the winnings of both accounts, in
 * yuan. `tenAfter` is the day on which the winnings of the first account reached 10 yuan.
 */
async function playMonth(habits: Habits, seed: number) {
  const bench = openGame();
  vi.setSystemTime(START);
  bench.luck.seed(seed);
  const player = new SimulatedPlayer(bench, habits, seed, 'player');
  // The player's second account. It invites the first one, but only in simulations with payments.
  const inviter = new SimulatedPlayer(bench, usual, seed, 'inviter');
  let tenAfter = Number.POSITIVE_INFINITY;
  for (let day = 1; day <= DAYS; day++) {
    player.playDay(habits.payments ? inviter : undefined);
    if (player.earned >= 10) tenAfter = Math.min(tenAfter, day);
    await sleep(bench);
  }
  for (const account of [player, inviter]) {
    account.arrive();
    account.exchange();
  }
  await bench.close();
  return { seed, paid: player.paid, earned: player.earned + inviter.earned, tenAfter };
}

async function playMonths(habits: Habits) {
  const months = [];
  for (let place = 0; place < Number(PLAYERS); place++) {
    months.push(await playMonth(habits, Number(SEED) + place));
    console.log(months[place]);
  }
  return months;
}

it.each([
  ['usual', usual],
  ['careful', careful],
])(
  'a %s player who never pays gets the first 10元 within three weeks',
  async (_kind, habits) => {
    for (const { tenAfter } of await playMonths(habits)) expect(tenAfter).toBeLessThanOrEqual(21);
  },
  600_000,
);

it.each([
  ['every day', paying],
  ['once, to win the rankings', onlyRanking],
])(
  'players who pay %s win back less than they paid, even with a second account',
  async (_when, habits) => {
    const months = await playMonths(habits);
    const sumOf = (what: 'paid' | 'earned') => months.reduce((sum, month) => sum + month[what], 0);
    expect(sumOf('paid')).toBe(648 * habits.payments * months.length);
    // compares the sums, because single players can be lucky
    expect(sumOf('earned')).toBeLessThan(sumOf('paid'));
  },
  600_000,
);
