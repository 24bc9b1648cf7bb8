import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { MissionClass } from './MissionClass.ts';
import type { MissionSkipType } from './MissionSkipType.ts';
import { progressAfter } from './progressAfter.ts';
import type { MissionRow } from './Tables.ts';

export class TOneMissionVo {
  readonly id: number;
  readonly tasktype: MissionClass;
  /** Screen that the mission's button opens. */
  readonly clientTasktype: MissionSkipType;
  /** Progress needed to finish the mission. */
  readonly count: number;
  /** Target types or item ids that count for this mission. Null if all of them count. */
  readonly target: number[] | null;
  /** Points that the player gets for claiming the mission. */
  readonly points: number;
  readonly name: string;
  readonly desc: string;
  readonly order: number;
  progress = 0;
  /** True if the player has claimed the mission's reward. */
  isGot = false;

  readonly #online: { onLineStartTime: number };

  constructor(row: MissionRow, online: { onLineStartTime: number }) {
    this.#online = online;
    this.id = row.id;
    this.tasktype = row.tasktype;
    this.clientTasktype = row.skiptype;
    this.count = row.count;
    this.target = row.target ?? null;
    this.points = row.points;
    this.name = row.name;
    this.desc = row.desc;
    this.order = row.order;
  }

  SetMissionProgressStatus(progress: number, isGot: boolean) {
    this.progress = Math.min(progress, this.count);
    this.isGot = isGot;
  }

  GetMissionProgress() {
    if (this.tasktype !== MissionClass.ONLINE_TIME) return this.progress;
    const seconds = this.progress + KyTimeUtil.GetSteadySeconds() - this.#online.onLineStartTime;
    return Math.min(Math.max(Math.floor(seconds), 1), this.count);
  }

  IsFinished() {
    return this.GetMissionProgress() === this.count;
  }

  /** Returns true if the mission has progressed. */
  AddProgress(target: number | null, amount: number, kind = this.tasktype) {
    if (this.isGot) return false;
    const before = this.progress;
    this.progress = progressAfter(this, before, kind, target, amount);
    return this.progress !== before;
  }
}
