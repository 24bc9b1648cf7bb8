import type { MissionClass } from './MissionClass.ts';
import type { MissionRow } from './Tables.ts';

/**
 * Returns a mission's progress after a player's action. Client and server both use it. The progress stays the same if the
 * mission doesn't count the action, or is finished.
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
