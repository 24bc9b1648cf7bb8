import type { MissionClass } from './MissionClass.ts';
import type { MissionRow } from './Tables.ts';

/**
 * How far a mission stands after something was done: the server's counts and the client's follow this one rule. The
 * number stays the same when the mission does not count it, or has reached its goal.
 */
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
