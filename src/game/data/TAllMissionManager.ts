import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type {
  PBCsGameTaskCompleteMsg,
  PBCsGameTaskPointResMsg,
  PBCsGameTaskRewardResMsg,
  PBPlayerTypeTask,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { MissionClass } from './MissionClass.ts';
import { MissionDayOrWeek } from './MissionDayOrWeek.ts';
import { PeriodMissions } from './PeriodMissions.ts';
import type { Tables } from './Tables.ts';

/** The player's daily and weekly missions. */
export class TAllMissionManager {
  static #instance: TAllMissionManager | null = null;

  static getInstance() {
    TAllMissionManager.#instance ??= new TAllMissionManager();
    return TAllMissionManager.#instance;
  }

  /** Value of `GetSteadySeconds` when the player came online, or when a new day began. */
  onLineStartTime = 99_999_999_999;
  readonly #day = new PeriodMissions();
  readonly #week = new PeriodMissions();

  get dailyMissionArr() {
    return this.#day.missions;
  }
  get dailyActivityMissionArr() {
    return this.#day.boxes;
  }
  get dailyProgressPoint() {
    return this.#day.points;
  }
  get weekMissionArr() {
    return this.#week.missions;
  }
  get weekActivityMissionArr() {
    return this.#week.boxes;
  }
  get weekProgressPoint() {
    return this.#week.points;
  }

  /** Creates all missions. The next login sets their progress. */
  initConfigData(table: Tables['task']) {
    this.#day.build(table.day_task, this);
    this.#week.build(table.week_task, this);
    this.RegisterListener();
  }

  /**
   * Must be called before panels add their listeners. Events reach the oldest listeners first, so the missions are up
   * to date when the panels show them.
   */
  RegisterListener() {
    const events = Ky.KyGameWorld.GetEventComponent();
    const { CS_MSG_GAME_TASK_POINTS, CS_MSG_GAME_TASK_REWARD, CS_MSG_GAME_TASK_COMPLETE } = ZbNetCommond;
    const { EVENT_MISSION_PROGRESS_CHANGE } = DuDoreingEvent;
    const key = 'TAllMissionManager';
    events.AddListener(this.HandleMissionProgressChange, EVENT_MISSION_PROGRESS_CHANGE, key, this);
    events.AddListener(this.HandleGetActivePointResponse, CS_MSG_GAME_TASK_POINTS, key, this);
    events.AddListener(this.HandleGetActiveRewardResponse, CS_MSG_GAME_TASK_REWARD, key, this);
    events.AddListener(this.HandleMissionCompleteServerNotice, CS_MSG_GAME_TASK_COMPLETE, key, this);
  }

  #periodOf(type: number) {
    if (type === MissionDayOrWeek.DAY) return this.#day;
    if (type === MissionDayOrWeek.WEEK) return this.#week;
    KyGameUtils.FishError('Ky', `there are no missions of the kind ${type}`);
    return null;
  }

  GetMissionArrByType(type: number) {
    return this.#periodOf(type)?.missions ?? [];
  }

  GetActiveMissionArrByType(type: number) {
    return this.#periodOf(type)?.boxes ?? [];
  }

  GetOneMissionByMissionTypeAndID(type: number, id: number) {
    const mission = this.GetMissionArrByType(type).find((known) => known.id === id);
    if (!mission) KyGameUtils.FishError('Ky', `there is no mission ${id} of the kind ${type}`);
    return mission;
  }

  GetOneActiveMissionByMissionTypeAndID(type: number, points: number) {
    const box = this.GetActiveMissionArrByType(type).find((known) => known.points === points);
    if (!box) KyGameUtils.FishError('Ky', `there is no box for ${points} points of the kind ${type}`);
    return box;
  }

  SortMissionArr(type: number) {
    this.#periodOf(type)?.sort();
  }

  CheckNeedSortMissionArr(type: number) {
    const period = this.#periodOf(type);
    if (period?.isChanged) period.sort();
  }

  /** Takes over the missions' progress from the server. Called at each login. */
  SetMissionServerInfo(state: PBPlayerTypeTask) {
    const period = this.#periodOf(state.dtype);
    if (!period) return;
    this.onLineStartTime = KyTimeUtil.GetSteadySeconds();
    period.reset();
    period.updateTime = state.update_time || KyTimeUtil.GetServerDateSeconds();
    for (const { id, count, reward } of state.task_arr) {
      period.missions.find((mission) => mission.id === id)?.SetMissionProgressStatus(count, reward);
    }
    for (const box of period.boxes) box.isGot = state.reward_points.includes(box.points);
    period.countPoints();
    period.sort();
  }

  /** Resets the missions if their day or week is over. With `refresh`, resets them in any case. */
  CheckMissionInfoIsOutTime(refresh = false) {
    const now = KyTimeUtil.GetServerDateSeconds();
    if (refresh || !KyTimeUtil.IsToday(this.#day.updateTime * 1000)) {
      this.#keepOnlineTime();
      this.onLineStartTime = KyTimeUtil.GetSteadySeconds();
      this.#restart(this.#day, now);
    }
    if (refresh || !KyTimeUtil.IsThisWeek(this.#week.updateTime * 1000)) this.#restart(this.#week, now);
  }

  #restart(period: PeriodMissions, now: number) {
    period.reset();
    period.updateTime = now;
    period.sort();
  }

  /** Adds the time since `onLineStartTime` to the weekly missions. Must be called before that time is reset. */
  #keepOnlineTime() {
    const seconds = Math.floor(KyTimeUtil.GetSteadySeconds() - this.onLineStartTime);
    if (seconds <= 0) return;
    for (const mission of this.#week.missions) {
      if (mission.tasktype === MissionClass.ONLINE_TIME) mission.AddProgress(null, seconds);
    }
  }

  /** Returns true if a mission or box can be claimed. Without `type`, checks daily and weekly missions. */
  CheckHasMissionFinishedNotGet(type?: number) {
    const periods = type ? [this.#periodOf(type)] : [this.#day, this.#week];
    const canGet = periods.some((period) => period?.hasClaimable());
    sendEvent(DuDoreingEvent.EVENT_MISSION_CHANGE_CAN_GET, canGet);
    return canGet;
  }

  HandleMissionProgressChange(_event: number, kind: MissionClass, target: number | null, amount: number) {
    if (!(amount > 0)) return;
    this.CheckMissionInfoIsOutTime();
    for (const period of [this.#day, this.#week]) {
      for (const mission of period.missions) {
        if (!mission.AddProgress(target, amount, kind)) continue;
        period.isChanged = true;
        if (!mission.IsFinished()) continue;
        sendEvent(DuDoreingEvent.EVENT_MISSION_CHANGE_CAN_GET, true);
      }
    }
  }

  HandleMissionCompleteServerNotice(_event: number, message: PBCsGameTaskCompleteMsg) {
    // corrects the game's clock if it is slow
    if (message.update_time > KyTimeUtil.GetServerDateSeconds()) {
      KyTimeUtil.SetServerTime(message.update_time * 1000);
    }
    this.CheckMissionInfoIsOutTime();
    const period = this.#periodOf(message.dtype);
    if (!period) return;
    for (const { id, count, reward } of message.task_arr) {
      this.GetOneMissionByMissionTypeAndID(message.dtype, id)?.SetMissionProgressStatus(count, reward);
    }
    period.countPoints();
    period.sort();
    period.updateTime = message.update_time;
    this.CheckHasMissionFinishedNotGet();
  }

  HandleGetActivePointResponse(_event: number, { task_id, task_d_type }: PBCsGameTaskPointResMsg) {
    // must be sent before the rows are sorted, because the points fly from the tapped row
    const { HANDLE_MISSION_GET_POINT_SUCCESS_BEFORE_DATA } = DuDoreingEvent;
    sendEvent(HANDLE_MISSION_GET_POINT_SUCCESS_BEFORE_DATA, task_id);
    const mission = this.GetOneMissionByMissionTypeAndID(task_d_type, task_id);
    if (mission) mission.isGot = true;
    const period = this.#periodOf(task_d_type);
    period?.sort();
    period?.countPoints();
    this.CheckHasMissionFinishedNotGet();
  }

  HandleGetActiveRewardResponse(_event: number, { points, task_d_type }: PBCsGameTaskRewardResMsg) {
    const box = this.GetOneActiveMissionByMissionTypeAndID(task_d_type, points);
    if (box) box.isGot = true;
    this.SortMissionArr(task_d_type);
    this.CheckHasMissionFinishedNotGet();
  }
}
