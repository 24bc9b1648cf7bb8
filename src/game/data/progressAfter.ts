import type { MissionClass } from './MissionClass.ts';
import type { MissionRow } from './Tables.ts';

/** Returns the progress of a mission after an action of the player. Client and server share this function. */
export function progressAfter(
  mission: Pick<MissionRow, 'tasktype' | 'count'> & { target?: number[] | null },
  progress: number,
  kind: MissionClass,
  target: number | null,
  amount: number,
): number {
  const counts =
    mission.tasktype === kind && amount > 0 && (!mission.target || mission.target.includes(Number(target)));
  return counts ? Math.min(progress + amount, mission.count) : progress;
}
