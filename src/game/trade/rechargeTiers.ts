import type { PBActivityTotalRechargeDataItem } from '../../network/schema/World.ts';
import { activityData } from '../core/shortcuts.ts';

export enum RechargeCellStatus {
  emStatusUnFinish,
  emStatusUnGetReward,
  emStatusGotReward,
}

/** Rewards for the payments of a day, in the server's order. */
const tiers = () => activityData()?.getTotalRechargeData()?.config_info?.total_recharge_data?.levels ?? [];

export function statusOf({ money }: PBActivityTotalRechargeDataItem) {
  const module = activityData();
  if (module?.getPlayerTodayReward_states().includes(money)) return RechargeCellStatus.emStatusGotReward;
  const isReached = (module?.getPlayerTodayRechargeNum() ?? 0) >= money;
  return isReached ? RechargeCellStatus.emStatusUnGetReward : RechargeCellStatus.emStatusUnFinish;
}

export const claimableTiers = () =>
  tiers().filter((tier) => statusOf(tier) === RechargeCellStatus.emStatusUnGetReward);

/** Returns the rewards, first those that can be claimed and last those that were claimed. */
export function sortedTiers() {
  const { emStatusUnFinish, emStatusUnGetReward, emStatusGotReward } = RechargeCellStatus;
  const order = [emStatusUnGetReward, emStatusUnFinish, emStatusGotReward];
  return order.flatMap((status) => tiers().filter((tier) => statusOf(tier) === status));
}
