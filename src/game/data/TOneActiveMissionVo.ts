import type { MissionPeriod } from './Tables.ts';

/** A box that opens at so many active points, by which it is also known. */
export class TOneActiveMissionVo {
  readonly points: number;
  readonly rewards: MissionPeriod['reward'][number]['rewards'];
  /** Claimed. */
  isGot = false;

  constructor({ points, rewards }: MissionPeriod['reward'][number]) {
    this.points = points;
    this.rewards = rewards;
  }
}
