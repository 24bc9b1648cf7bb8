import type { PBActivityTotalRechargeDataItem } from '../../network/schema/World.ts';
import { activityData } from '../core/shortcuts.ts';

export enum RechargeCellStatus {
  emStatusUnFinish,
  emStatusUnGetReward,
  emStatusGotReward,
}

/** Returns the rewards for the payments of one day, in the server's order. */
const tiers = () => activityData()?.getTotalRechargeData()?.config_info?.total_recharge_data?.levels ?? [];

export function statusOf({ money }: PBActivityTotalRechargeDataItem) {
  const module = activityData();
  if (module?.getPlayerTodayReward_states().includes(money)) return RechargeCellStatus.emStatusGotReward;
  const isReached = (module?.getPlayerTodayRechargeNum() ?? 0) >= money;
  return isReached ? RechargeCellStatus.emStatusUnGetReward : RechargeCellStatus.emStatusUnFinish;
}

export const claimableTiers = () =>
  tiers().filter((tier) => statusOf(tier) === RechargeCellStatus.emStatusUnGetReward);

/** Returns the rewards in this order: those that can be claimed, those that need more payments, the claimed ones. */
export function sortedTiers() {
  const { emStatusUnFinish, emStatusUnGetReward, emStatusGotReward } = RechargeCellStatus;
  const order = [emStatusUnGetReward, emStatusUnFinish, emStatusGotReward];
  return order.flatMap((status) => tiers().filter((tier) => statusOf(tier) === status));
}
