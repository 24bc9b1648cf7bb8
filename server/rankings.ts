import { seededRandom, times } from '../art/kit/math.ts';
import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { emYundingZhengBaRankType, type PBYundingZhengBaRankItem } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import { addMail } from './mails.ts';
import type { Player } from './Player.ts';
import { pictureOf, type Rival, rivals } from './rivals.ts';
import type { ServerClock } from './ServerClock.ts';
import { tables } from './tables.ts';

/** What an account has won in one period. */
export interface Score {
  rtype: number;
  /** The clock's number of that day, week or month. */
  period: number;
  score: number;
  /** The period is over, and its prize was sent if there was one. */
  isSettled: boolean;
}

interface Prizes {
  /** Phone credit for the first three places. */
  first: readonly [number, number, number];
  /** Star maps up to place 10, and gold up to place 20. */
  maps: number;
  gold: number;
}

interface Period {
  rtype: number;
  name: string;
  now(clock: ServerClock): number;
  /** The first second of a period. */
  start(clock: ServerClock, period: number): number;
  /** What the best of the made-up players wins in a whole period. */
  best: number;
  prizes: Prizes;
}

const { day, week, month } = emYundingZhengBaRankType;
const BEST_OF_DAY = 2_500_000;

const periods: readonly Period[] = [
  {
    rtype: day,
    name: '日榜',
    now: (clock) => clock.day(),
    start: (clock, period) => clock.dayStart(period),
    best: BEST_OF_DAY,
    prizes: { first: [302, 301, 300], maps: 4, gold: 10_000 },
  },
  {
    rtype: week,
    name: '周榜',
    now: (clock) => clock.week(),
    start: (clock, period) => clock.weekStart(period),
    best: 5 * BEST_OF_DAY,
    prizes: { first: [303, 302, 301], maps: 8, gold: 50_000 },
  },
  {
    rtype: month,
    name: '月榜',
    now: (clock) => clock.month(),
    start: (clock, period) => clock.monthStart(period) / 1000,
    best: 18 * BEST_OF_DAY,
    prizes: { first: [305, 303, 302], maps: 16, gold: 200_000 },
  },
];

const LONGEST_LIST = 100;
const MAP_PLACES = 10;
const PRIZE_PLACES = 20;

function prizeOf({ prizes: { first, maps, gold } }: Period, place: number): ItemCount | undefined {
  if (place <= first.length) return { item_id: first[place - 1], item_count: 1 };
  if (place <= MAP_PLACES) return { item_id: ITEM_ID.STAR_MAP, item_count: maps };
  return place <= PRIZE_PLACES ? { item_id: ITEM_ID.GOLD, item_count: gold } : undefined;
}

/** An item of phone credit only names its worth, as in "50元": the credit itself is paid. */
function payableOf({ item_id, item_count }: ItemCount): ItemCount {
  const yuan =
    item_id >= 300 && item_id < 350 ? Number.parseInt(tables.getDicItemById(item_id)?.describe ?? '', 10) : 0;
  return yuan ? { item_id: ITEM_ID.TELEPHONE_BILL, item_count: yuan * 10_000 } : { item_id, item_count };
}

// --- made-up players ----------------------------------------------------------------------------

/** How much less each place wins than the one before: few are far ahead, most can be reached. */
const HEAD = 15;
const STEEPNESS = 3.2;
/** The share that somebody wins steadily; the rest comes in good streaks, each as long as this share of the period. */
const STEADY = 0.2;
const STREAKS = 6;
const STREAK = 0.05;

const smooth = (share: number) => {
  const x = Math.min(Math.max(share, 0), 1);
  return x * x * (3 - 2 * x);
};

/** Follows from period and time alone, so that a restart changes nothing and a period keeps its result. */
function scoresOfRivals({ rtype, best }: Period, period: number, progress: number) {
  const random = seededRandom(period * periods.length + rtype);
  return rivals
    .map((rival) => ({
      rival,
      luck: random.next(),
      streaks: times(STREAKS, (i) => ((i + random.next()) / STREAKS) * (1 - STREAK)),
    }))
    .sort((one, other) => one.luck - other.luck)
    .map(({ rival, streaks }, place) => {
      const goal = best * ((HEAD + 1) / (HEAD + 1 + place)) ** STEEPNESS;
      const won = streaks.reduce((sum, begin) => sum + smooth((progress - begin) / STREAK), 0);
      const reached = STEADY * progress + ((1 - STEADY) * won) / STREAKS;
      return { who: rival, score: Math.floor(goal * reached) };
    });
}

// --- the lists ----------------------------------------------------------------------------------

const scoreIn = ({ scores }: Account, { rtype }: Period, period: number) =>
  scores.find((score) => score.rtype === rtype && score.period === period);

/** A kill counts with the bonus of the player's VIP level. */
export function addScore({ account, game }: Player, gold: number) {
  const bonus = tables.getVipDicVoByLevel(account.user.vip_level)?.yundingzhengba_add ?? 0;
  const points = Math.floor((gold * (100 + bonus)) / 100);
  for (const period of periods) {
    const now = period.now(game.clock);
    const known = scoreIn(account, period, now);
    if (known) known.score += points;
    else {
      const isNeeded = (score: Score) => score.rtype !== period.rtype || score.period >= now - 1;
      account.scores = account.scores.filter(isNeeded);
      account.scores.push({ rtype: period.rtype, period: now, score: points, isSettled: false });
    }
  }
}

const asRival = (account: Account): Pick<Rival, 'name' | 'vip_level' | 'headurl'> & Pick<Account, 'uid'> => ({
  uid: account.uid,
  name: account.user.nick_name,
  vip_level: account.user.vip_level,
  headurl: pictureOf(account),
});

function entryOf(
  period: Period,
  who: ReturnType<typeof asRival>,
  score: number,
  ranking: number,
): PBYundingZhengBaRankItem {
  const prize = ranking > 0 ? prizeOf(period, ranking) : undefined;
  return { ...who, score, ranking, reward: prize ? { items: [prize] } : null };
}

/** All who have won something in a period, best first. */
function listOf({ clock, accounts }: Game, period: Period, number: number): PBYundingZhengBaRankItem[] {
  const [start, end] = [number, number + 1].map((of) => period.start(clock, of));
  const progress = Math.min((clock.now() / 1000 - start) / (end - start), 1);
  const players = accounts.all.map((account) => ({
    who: asRival(account),
    score: scoreIn(account, period, number)?.score ?? 0,
  }));
  return [...players, ...scoresOfRivals(period, number, progress)]
    .filter(({ score }) => score > 0)
    .sort((one, other) => other.score - one.score)
    .map(({ who, score }, place) => entryOf(period, who, score, place + 1));
}

/** The lists of the present period and of the one before it. */
export function rankingsFor({ account, game }: Player, rtype: number, count: number) {
  const period = periods.find((known) => known.rtype === rtype);
  if (!period) return [];
  const now = period.now(game.clock);
  return [false, true].map((last) => {
    const list = listOf(game, period, last ? now - 1 : now);
    return {
      rtype,
      last,
      arr: list.slice(0, Math.min(Math.max(count, 0), LONGEST_LIST)),
      self_rank_item: list.find(({ uid }) => uid === account.uid) ?? entryOf(period, asRival(account), 0, 0),
    };
  });
}

// --- the end of a period ------------------------------------------------------------------------

function closeRankings(game: Game) {
  const lists = new Map<string, PBYundingZhengBaRankItem[]>();
  for (const account of game.accounts.all) {
    for (const score of account.scores.filter(({ isSettled }) => !isSettled)) {
      const period = periods.find(({ rtype }) => rtype === score.rtype);
      if (!period || score.period >= period.now(game.clock)) continue;
      const key = `${score.rtype} ${score.period}`;
      const list = lists.get(key) ?? listOf(game, period, score.period);
      lists.set(key, list);
      reward(game, account, period, list);
      // in the same record as the mail: both are saved, or neither
      score.isSettled = true;
      game.accounts.changed();
    }
  }
}

function reward(game: Game, account: Account, period: Period, list: PBYundingZhengBaRankItem[]) {
  const place = list.findIndex(({ uid }) => uid === account.uid) + 1;
  const prize = place > 0 ? prizeOf(period, place) : undefined;
  if (!prize) return;
  addMail(game, account, {
    title: `${period.name}排行奖励`,
    content: `恭喜您在${period.name}中名列第${place}名！奖励随信附上，祝您再创佳绩。`,
    attachs: [payableOf(prize)],
  });
}

/** Periods end at midnight, also while the server is off. */
export function closeRankingsAtMidnight(game: Game) {
  closeRankings(game);
  game.midnight.add(() => closeRankings(game));
}
