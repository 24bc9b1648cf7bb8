import { MissionClass } from '../src/game/data/MissionClass.ts';
import { MissionDayOrWeek } from '../src/game/data/MissionDayOrWeek.ts';
import { progressAfter } from '../src/game/data/progressAfter.ts';
import type { MissionRow } from '../src/game/data/Tables.ts';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import type { Player } from './Player.ts';
import type { ServerClock } from './ServerClock.ts';
import { missionTable } from './tables.ts';

const { DAY, WEEK } = MissionDayOrWeek;
const { ONLINE_TIME, CHARGE_RATION_MONEY, EXCHANGE_ITEM } = MissionClass;

/** By then the clocks of all clients have passed midnight too, and take the new day's state for what it is. */
const AFTER_MIDNIGHT = 5000;

/** What a player has done in a day or a week. */
export interface MissionProgress {
  /** The clock's number of that day or week. */
  period: number;
  /** By mission. */
  counts: Record<number, number>;
  claimed: number[];
  /** The points of the boxes that were opened. */
  boxes: number[];
}

export interface Missions {
  day: MissionProgress;
  week: MissionProgress;
  /** The second up to which the time online has been counted; 0 while the player is away. */
  online_since: number;
}

export const noProgress = (period: number): MissionProgress => ({
  period,
  counts: {},
  claimed: [],
  boxes: [],
});

const periods = [
  { dtype: DAY, name: 'day', table: missionTable.day_task },
  { dtype: WEEK, name: 'week', table: missionTable.week_task },
] as const;

export const periodOf = (dtype: number) => periods.find((period) => period.dtype === dtype);
export type Period = (typeof periods)[number];

function addOnlineTime(state: MissionProgress, { task }: Period['table'], seconds: number) {
  for (const row of task) {
    const count = state.counts[row.id] ?? 0;
    const after = progressAfter(row, count, ONLINE_TIME, null, seconds);
    if (after !== count) state.counts[row.id] = after;
  }
}

/** Brings the state to this very second: ends what is over, and counts the time online. */
export function settleMissions({ missions }: Account, clock: ServerClock) {
  const countUntil = (second: number) => {
    if (missions.online_since === 0) return;
    for (const { name, table } of periods) {
      addOnlineTime(missions[name], table, second - missions.online_since);
    }
    missions.online_since = second;
  };
  if (missions.day.period !== clock.day()) {
    countUntil(clock.dayStart());
    missions.day = noProgress(clock.day());
  }
  if (missions.week.period !== clock.week()) missions.week = noProgress(clock.week());
  countUntil(clock.seconds());
}

const entryOf = ({ counts, claimed }: MissionProgress, { id }: MissionRow) => ({
  id,
  count: counts[id] ?? 0,
  reward: claimed.includes(id),
});

/** Gives the state for the login answer. From here on the client counts the time too. */
export function beginOnlineTime(account: Account, clock: ServerClock) {
  settleMissions(account, clock);
  account.missions.online_since = clock.seconds();
  const [day_tasks, week_tasks] = periods.map(({ dtype, name, table }) => {
    const state = account.missions[name];
    return {
      dtype,
      update_time: clock.seconds(),
      task_arr: table.task.map((row) => entryOf(state, row)),
      reward_points: state.boxes,
    };
  });
  return { day_tasks, week_tasks };
}

export function endOnlineTime(account: Account, clock: ServerClock) {
  settleMissions(account, clock);
  account.missions.online_since = 0;
}

/** Whoever is meant: a player, or an account whose owner may be away. */
interface AccountInGame {
  game: Game;
  account: Account;
}

/**
 * To be told of everything that missions may count, with the numbers that the client reports for the same: a free rage
 * is one item used, what a missile wins is no gold won. Only `CHARGE_RATION_MONEY` differs: its amount is in yuan. The
 * client counts along, and hears only of what it can't know.
 */
export function countForMissions(
  who: AccountInGame,
  kind: MissionClass,
  target: number | null,
  amount: number,
) {
  const { account, game } = who;
  settleMissions(account, game.clock);
  for (const period of periods) {
    const { counts, claimed } = account.missions[period.name];
    const news = period.table.task.filter((row) => {
      const count = counts[row.id] ?? 0;
      const after = claimed.includes(row.id) ? count : progressAfter(row, count, kind, target, amount);
      if (after === count) return false;
      counts[row.id] = after;
      return after === row.count || kind === CHARGE_RATION_MONEY || kind === EXCHANGE_ITEM;
    });
    if (news.length > 0) tellMissions(who, period, news);
  }
}

/**
 * Sends the state of these missions, after the message that is being answered: from that the client counts the same.
 * The time online is left out, since the client adds it to what it heard at the login.
 */
export function tellMissions(
  { game, account }: AccountInGame,
  { dtype, name, table }: Period,
  rows = table.task,
) {
  queueMicrotask(() => {
    game.player(account.uid)?.send(ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE, {
      dtype,
      update_time: game.clock.seconds(),
      task_arr: rows
        .filter(({ tasktype }) => tasktype !== ONLINE_TIME)
        .map((row) => entryOf(account.missions[name], row)),
    });
  });
}

/**
 * To be sent before an answer that counts for a day and doesn't name it: clients know the time in whole seconds, and
 * would still take it for yesterday's in the first one.
 */
export function tellTime(player: Player) {
  const update_time = player.game.clock.seconds();
  player.send(ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE, { dtype: DAY, update_time, task_arr: [] });
}

/** Also an idle player's lists begin anew. */
export function renewMissionsAtMidnight({ clock, midnight, players }: Game) {
  let week = clock.week();
  midnight.add(() => {
    const isNewWeek = clock.week() !== week;
    week = clock.week();
    setTimeout(() => {
      for (const player of players) {
        settleMissions(player.account, clock);
        for (const period of periods) {
          if (period.dtype === DAY || isNewWeek) tellMissions(player, period);
        }
      }
    }, AFTER_MIDNIGHT).unref();
  });
}
