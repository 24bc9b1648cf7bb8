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

/** Players get new missions this many milliseconds after midnight. */
const AFTER_MIDNIGHT = 5000;

export interface MissionProgress {
  /** Number of the day or week, as in `ServerClock`. */
  period: number;
  /** Progress of each mission, by mission id. */
  counts: Record<number, number>;
  claimed: number[];
  /** The reward boxes that the player has opened. Each is identified by the points that it requires. */
  boxes: number[];
}

export interface Missions {
  day: MissionProgress;
  week: MissionProgress;
  /** Start of the online time that has not been counted yet, in seconds since 1970. 0 while the player is offline. */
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

/** Updates the missions to the current time: begins a new day or week, and counts time online. */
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

/** Starts to count the player's time online. Returns the missions for the login response. */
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

/** An account and the game that it belongs to. The player can be offline. */
interface AccountInGame {
  game: Game;
  account: Account;
}

/**
 * Counts a player's action for all missions of a kind. Depending on the kind, `target` is an item id, a type of target,
 * a price in fen, or null. For `CHARGE_RATION_MONEY`, `amount` is in yuan.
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

/** Sends the progress of the missions in `rows` after the current response. The client then corrects its own count. */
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
 * Corrects the client's clock, which can be a second behind. Otherwise, the client could save the wrong date for a
 * reward that the player gets just after midnight.
 */
export function tellTime(player: Player) {
  const update_time = player.game.clock.seconds();
  player.send(ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE, { dtype: DAY, update_time, task_arr: [] });
}

/** At midnight, sends the new missions to all players who are online. */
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
