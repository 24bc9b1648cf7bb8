import type { MissionPeriod } from './Tables.ts';

/** A reward box, identified by the points that open it. */
export class TOneActiveMissionVo {
  readonly points: number;
  readonly rewards: MissionPeriod['reward'][number]['rewards'];
  /** True if the player has claimed the rewards. */
  isGot = false;

  constructor({ points, rewards }: MissionPeriod['reward'][number]) {
    this.points = points;
    this.rewards = rewards;
  }
}
