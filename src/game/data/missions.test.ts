/*
 * Checks daily and weekly missions in a game that is opened again for each test. Progress goes in
 * as events, logins, clock changes and server messages, and is read back from one mission manager
 * that the tests share. The login before each test matters for that reason: it hands the shared
 * manager task lists without progress.
 */
import { beforeEach, expect, it } from 'vitest';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { openGame } from '../messages/testBench.ts';
import { MissionClass } from './MissionClass.ts';
import { MissionDayOrWeek } from './MissionDayOrWeek.ts';
import { TAllMissionManager } from './TAllMissionManager.ts';

const { DAY, WEEK } = MissionDayOrWeek;
const missions = TAllMissionManager.getInstance();

let game: ReturnType<typeof openGame>;

/**
 * Ids below 200 are looked up among the daily missions, the others among the weekly ones. An
 * unknown id gives undefined instead of an error.
 */
const progressOf = (...ids: number[]) =>
  ids.map((id) => {
    const mission = missions.GetOneMissionByMissionTypeAndID(id < 200 ? DAY : WEEK, id);
    return mission?.GetMissionProgress();
  });

const report = (kind: MissionClass, target: number | null, amount: number) =>
  game.events.SendEvent(DuDoreingEvent.EVENT_MISSION_PROGRESS_CHANGE, kind, target, amount);

/** Logs in with this progress of the daily and weekly missions. */
const login = (day: object = {}, week: object = {}) =>
  game.login({
    user_info: { task_info: { day_tasks: { dtype: DAY, ...day }, week_tasks: { dtype: WEEK, ...week } } },
  });

beforeEach(() => {
  game = openGame();
  login();
});

it('adds reported progress to all missions that count this kind and target, up to their goal', () => {
  const canGet = game.hear(DuDoreingEvent.EVENT_MISSION_CHANGE_CAN_GET);
  report(MissionClass.KILL_FISH, 101, 1);
  // Target 101 counts for 105 and 203 but not for 104 and 202, which accept fewer targets. Target
  // 520 below counts for all four.
  expect([progressOf(104, 105, 202, 203), canGet]).toEqual([[0, 1, 0, 1], []]);
  report(MissionClass.KILL_FISH, 520, 1);
  expect([progressOf(104, 105, 202, 203), canGet]).toEqual([[1, 2, 1, 2], [[true]]]);
  // The first three amounts change nothing, since NaN > 0 is false too. The first 60,000 is cut to
  // the goal of 50,000 and sends one more event; the second finds the mission full and sends none.
  for (const amount of [0, -5, Number.NaN, 60_000, 60_000]) report(MissionClass.SHOT_COIN, null, amount);
  expect([progressOf(102), canGet.length]).toEqual([[50_000], 2]);
});

it('counts time online without reports', () => {
  expect(progressOf(101, 107)).toEqual([1, 1]);
  expect(missions.CheckHasMissionFinishedNotGet(DAY)).toBe(true);
  game.setClock('2024-03-20T10:10:00');
  expect(progressOf(107, 205)).toEqual([600, 600]);
});

it('starts a new day with the first report after midnight, and keeps the weekly time online', () => {
  game.setClock('2024-03-20T23:50:00');
  login({ task_arr: [{ id: 102, count: 5 }], reward_points: [30] }, { task_arr: [{ id: 205, count: 100 }] });
  expect(missions.GetOneActiveMissionByMissionTypeAndID(DAY, 30)?.isGot).toBe(true);
  game.setClock('2024-03-21T00:05:00');
  report(MissionClass.SHOT_COIN, null, 10);
  // The 5 from yesterday is gone, so 102 holds just the new 10. Mission 205 goes on: 100 from the
  // login plus 900 seconds from 23:50 to 00:05 make 1000.
  expect(progressOf(102, 107, 205)).toEqual([10, 1, 1000]);
  expect(missions.GetOneActiveMissionByMissionTypeAndID(DAY, 30)?.isGot).toBe(false);
  // 25 March 2024 is a Monday, so the week changes as well and 205 starts again at 1.
  game.setClock('2024-03-25T00:00:00');
  report(MissionClass.SHOT_COIN, null, 10);
  expect(progressOf(102, 205)).toEqual([10, 1]);
});

it('starts the new day when the server does, so that missions claimed yesterday can be claimed again', () => {
  const takeOff = missions.GetOneMissionByMissionTypeAndID(DAY, 101);
  takeOff?.SetMissionProgressStatus(1, true);
  game.setClock('2024-03-20T23:59:59');
  // Midnight in China, one second ahead of the local clock. The server's time must decide, or the
  // claim on 101 would survive.
  const update_time = Date.parse('2024-03-21T00:00:00+08:00') / 1000;
  game.receive(110139, 'PBCsGameTaskCompleteMsg', {
    ...{ dtype: DAY, update_time },
    task_arr: [{ id: 105, count: 25 }],
  });
  expect(takeOff?.isGot).toBe(false);
  // This value lives outside the game that each test opens, so it is cleared by hand for the tests
  // that follow.
  KyTimeUtil.nServerTimeDistance = null;
});

it('moves claimed missions to the end, and opens boxes with their points', () => {
  const task_arr = [
    { id: 109, count: 1, reward: true },
    { id: 102, count: 40_000 },
    { id: 105, count: 25 },
    { id: 111, count: 4 },
  ];
  const before = game.hear(DuDoreingEvent.HANDLE_MISSION_GET_POINT_SUCCESS_BEFORE_DATA);
  game.receive(110139, 'PBCsGameTaskCompleteMsg', {
    dtype: DAY,
    update_time: Date.now() / 1000,
    task_arr: [],
  });
  const update_time = Date.parse('2024-03-20T01:00:00Z') / 1000;
  game.receive(110139, 'PBCsGameTaskCompleteMsg', { dtype: DAY, update_time, task_arr });
  const order = missions.dailyMissionArr.map(({ id }) => id);
  // Mission 109 is already claimed and therefore last, although the server sent it first.
  expect([order.slice(0, 4), order.at(-1)]).toEqual([[101, 102, 111, 105], 109]);
  expect(missions.dailyProgressPoint).toBe(30);

  game.receive(110137, 'PBCsGameTaskPointResMsg', { task_id: 101, task_d_type: DAY });
  // Claiming 101 adds its 5 points to the 30 from 109. The event carries the mission's id.
  expect([before, missions.dailyProgressPoint]).toEqual([[[101]], 35]);
  expect(missions.CheckHasMissionFinishedNotGet(DAY)).toBe(true);
  game.receive(110138, 'PBCsGameTaskRewardResMsg', { points: 30, task_d_type: DAY });
  // With the box for 30 points opened, nothing finished is left to claim: 102, for example, stands
  // at 40,000 of 50,000.
  expect(missions.CheckHasMissionFinishedNotGet(DAY)).toBe(false);
  const found = game.hear(DuDoreingEvent.EVENT_MISSION_CHANGE_CAN_GET);
  game.receive(110138, 'PBCsGameTaskRewardResMsg', { points: 31, task_d_type: DAY });
  expect(found).toEqual([[false]]);
});
