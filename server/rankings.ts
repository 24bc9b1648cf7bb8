import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { emYundingZhengBaRankType, type PBYundingZhengBaRankItem } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import { type MadeUpPlayer, pictureOf } from './madeUpPlayers.ts';
import { madeUpScores } from './madeUpScores.ts';
import { addMail } from './mails.ts';
import type { Player } from './Player.ts';
import type { ServerClock } from './ServerClock.ts';
import { SortedScores } from './SortedScores.ts';
import { tables } from './tables.ts';

export interface Score {
  rtype: number;
  /** The day, week or month in which the player got the score, as a number from `ServerClock`. */
  period: number;
  score: number;
  /** True if the player's prize for this period was sent. */
  isRewarded?: boolean;
}

/**
 * Prizes of a ranking. After changes, run `tools/month` to check that players don't win more than they pay. The first
 * prize of the daily ranking is also written on the poster in `art/ui/rankings.ts`.
 */
interface Prizes {
  /** Item ids of the phone credit that the places 1 to 3 win. */
  first: readonly [number, number, number];
  /** Number of star maps for each of the places 4 to 10. */
  maps: number;
  /** Gold for each of the places 11 to 20. */
  gold: number;
}

interface Period {
  rtype: number;
  name: string;
  now(clock: ServerClock): number;
  /** Returns the first day of a period, as a day number of `ServerClock`. */
  firstDay(clock: ServerClock, period: number): number;
  prizes: Prizes;
}

const { day, week, month } = emYundingZhengBaRankType;

const periods: readonly Period[] = [
  {
    rtype: day,
    name: '日榜',
    now: (clock) => clock.day(),
    firstDay: (_clock, period) => period,
    prizes: { first: [301, 300, 300], maps: 2, gold: 10_000 },
  },
  {
    rtype: week,
    name: '周榜',
    now: (clock) => clock.week(),
    firstDay: (clock, period) => clock.day(1000 * clock.weekStart(period)),
    prizes: { first: [302, 301, 301], maps: 4, gold: 50_000 },
  },
  {
    rtype: month,
    name: '月榜',
    now: (clock) => clock.month(),
    firstDay: (clock, period) => clock.day(clock.monthStart(period)),
    prizes: { first: [303, 302, 302], maps: 8, gold: 200_000 },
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

/** Returns the item that the winner gets. For the prize "50元话费", this is phone credit of 50 yuan. */
function payableOf({ item_id, item_count }: ItemCount): ItemCount {
  const yuan =
    item_id >= 300 && item_id < 350 ? Number.parseInt(tables.getDicItemById(item_id)?.describe ?? '', 10) : 0;
  return yuan ? { item_id: ITEM_ID.TELEPHONE_BILL, item_count: yuan * 10_000 } : { item_id, item_count };
}

/** True if the period's prizes were sent. They must not be sent again. */
const isClosed = ({ accounts: { notes } }: Game, rtype: number, period: number) =>
  period <= (notes.closedRankings[rtype] ?? 0) &&
  !notes.reopenedRankings.some((other) => other.rtype === rtype && other.period === period);

/**
 * Opens a closed period again. Needed when players score in that period again because the server's clock was set back.
 */
function reopen({ accounts: { ledger, notes } }: Game, rtype: number, period: number) {
  ledger.touch(notes);
  notes.reopenedRankings.push({ rtype, period });
  ledger.changed(notes);
}

// scores and rankings

/**
 * Number of past scores that an account keeps for each type of ranking. Older scores are deleted, but not before
 * the prizes for their period have been sent.
 */
const KEPT = 4;

/** Adds the gold of a destroyed target to the player's scores, with the bonus for the VIP level. */
export function addScore({ account, game }: Player, gold: number) {
  const bonus = tables.getVipDicVoByLevel(account.user.vip_level)?.yundingzhengba_add ?? 0;
  const points = Math.floor((gold * (100 + bonus)) / 100);
  for (const { rtype, now } of periods) {
    const period = now(game.clock);
    const known = account.scores.find((score) => score.rtype === rtype && score.period === period);
    if (known) known.score += points;
    else {
      const last = account.scores.filter((score) => score.rtype === rtype).slice(-KEPT);
      // keeps the latest scores, and all scores that can still win a prize
      account.scores = account.scores.filter(
        (score) => score.rtype !== rtype || last.includes(score) || !isClosed(game, rtype, score.period),
      );
      account.scores.push({ rtype, period, score: points });
    }
    if (isClosed(game, rtype, period)) reopen(game, rtype, period);
  }
  game.directory.enter(account);
}

const profileOf = (
  account: Readonly<Account>,
): Pick<MadeUpPlayer, 'name' | 'vip_level' | 'headurl'> & Pick<Account, 'uid'> => ({
  uid: account.uid,
  name: account.user.nick_name,
  vip_level: account.user.vip_level,
  headurl: pictureOf(account),
});

function entryOf(
  period: Period,
  who: ReturnType<typeof profileOf>,
  score: number,
  ranking: number,
): PBYundingZhengBaRankItem {
  const prize = ranking > 0 ? prizeOf(period, ranking) : undefined;
  return { ...who, score, ranking, reward: prize ? { items: [prize] } : null };
}

/** The ranking of one period, with real and made-up players. With equal scores, real players are ahead. */
function rankingOf({ accounts, clock, directory }: Game, period: Period, number: number) {
  const [start, end] = [number, number + 1].map((of) => period.firstDay(clock, of));
  const others = madeUpScores(start, end, clock.exactDay()).filter(({ score }) => score > 0);
  const board = directory.rankings(period.rtype).get(number) ?? new SortedScores();
  return {
    list(count: number) {
      const players = board.top(count).map(({ uid, score }) => ({ who: uid, score }));
      return [...players, ...others]
        .sort((one, other) => other.score - one.score)
        .slice(0, count)
        .map(({ who, score }, place) => {
          const known = typeof who === 'object' ? who : profileOf(accounts.findReadonly(who) as Account);
          return entryOf(period, known, score, place + 1);
        });
    },
    entryOf(account: Account) {
      const score = board.scoreOf(account.uid);
      const ahead = board.countAbove(account.uid) + others.filter((other) => other.score > score).length;
      return entryOf(period, profileOf(account), score, score > 0 ? ahead + 1 : 0);
    },
  };
}

/** Returns the rankings of the current period and of the one before. */
export function rankingsFor({ account, game }: Player, rtype: number, count: number) {
  const period = periods.find((known) => known.rtype === rtype);
  if (!period) return [];
  const now = period.now(game.clock);
  return [false, true].map((last) => {
    const ranking = rankingOf(game, period, last ? now - 1 : now);
    return {
      rtype,
      last,
      arr: ranking.list(Math.min(Math.max(count, 0), LONGEST_LIST)),
      self_rank_item: ranking.entryOf(account),
    };
  });
}

// prizes at the end of a period

/**
 * Sends the prizes for all periods that are over, and closes these periods. The prizes and the closed periods are saved
 * together, so that no prize is lost or sent twice.
 */
function closeRankings(game: Game) {
  const { accounts, clock, directory } = game;
  const { ledger, notes } = accounts;
  const closing = ledger.commit(() => {
    ledger.touch(notes);
    for (const period of periods) {
      const { rtype } = period;
      const now = period.now(clock);
      for (const number of directory.rankings(rtype).keys()) {
        if (number < now && !isClosed(game, rtype, number)) reward(game, period, number);
      }
      notes.closedRankings[rtype] = Math.max(notes.closedRankings[rtype] ?? 0, now - 1);
      notes.reopenedRankings = notes.reopenedRankings.filter(
        (other) => other.rtype !== rtype || other.period >= now,
      );
    }
  });
  // Called when the prizes are saved. Deletes old rankings from memory.
  const forget = () => {
    for (const { rtype, now } of periods) {
      const rankings = directory.rankings(rtype);
      for (const number of rankings.keys()) if (number < now(clock) - 1) rankings.delete(number);
    }
  };
  closing.then(forget, (error) => game.log(`The rankings stay open until midnight: ${error.stack}`));
}

function reward(game: Game, period: Period, number: number) {
  const ranking = rankingOf(game, period, number);
  for (const { uid, ranking: place, reward } of ranking.list(PRIZE_PLACES)) {
    const account = game.accounts.find(uid);
    const score = account?.scores.find((known) => known.rtype === period.rtype && known.period === number);
    if (!account || !score || !reward || score.isRewarded) continue;
    score.isRewarded = true;
    addMail(game, account, {
      title: `${period.name}排行奖励`,
      content: `恭喜您在${period.name}中位列第${place}！奖励随信附上，祝您再创佳绩。`,
      attachs: reward.items.map(payableOf),
    });
  }
}

/** Now and at each midnight, sends the prizes of all ended rankings. */
export function closeRankingsAtMidnight(game: Game) {
  closeRankings(game);
  game.midnight.add(() => closeRankings(game));
}
