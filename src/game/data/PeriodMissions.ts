import type { MissionPeriod } from './Tables.ts';
import { TOneActiveMissionVo } from './TOneActiveMissionVo.ts';
import { TOneMissionVo } from './TOneMissionVo.ts';

/** The missions of a day or a week, and the boxes that their points open. */
export class PeriodMissions {
  missions: TOneMissionVo[] = [];
  boxes: TOneActiveMissionVo[] = [];
  /** Points of the claimed missions. */
  points = 0;
  /** The server's second of which this is the state. */
  updateTime = 0;
  /** Since the missions were last sorted. */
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

  /** What can be claimed soonest comes first, what is claimed last. */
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
