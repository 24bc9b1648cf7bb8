import type { MissionPeriod } from './Tables.ts';
import { TOneActiveMissionVo } from './TOneActiveMissionVo.ts';
import { TOneMissionVo } from './TOneMissionVo.ts';

/** The daily or the weekly missions. Players get points for them, and open reward boxes with these points. */
export class PeriodMissions {
  missions: TOneMissionVo[] = [];
  boxes: TOneActiveMissionVo[] = [];
  /** Points of all claimed missions. */
  points = 0;
  /** Server time of the last update, in seconds. */
  updateTime = 0;
  /** True if progress has changed since the missions were sorted. */
  isChanged = false;

  build(table: MissionPeriod, online: { onLineStartTime: number }) {
    this.missions = table.task.map((row) => new TOneMissionVo(row, online));
    this.boxes = table.reward.map((row) => new TOneActiveMissionVo(row));
  }

  reset() {
    for (const mission of this.missions) mission.SetMissionProgressStatus(0, false);
    for (const box of this.boxes) box.isGot = false;
    this.points = 0;
  }

  /** Sorts the missions by progress, highest first. Claimed missions come last. */
  sort() {
    const share = (mission: TOneMissionVo) =>
      mission.isGot ? -1 : mission.GetMissionProgress() / mission.count;
    this.missions.sort((one, other) => share(other) - share(one) || one.order - other.order);
    this.isChanged = false;
  }

  countPoints() {
    this.points = this.missions.reduce((sum, { isGot, points }) => sum + (isGot ? points : 0), 0);
  }

  hasClaimable() {
    return (
      this.missions.some((mission) => !mission.isGot && mission.IsFinished()) ||
      this.boxes.some(({ isGot, points }) => !isGot && points <= this.points)
    );
  }
}
