import { Fish } from '../core/Fish.ts';
import { KyNetFishingSender } from './KyNetFishingSender.ts';

/**
 * Returns how often the player can still get relief gold today. If this isn't known yet, returns null and asks the
 * server.
 */
export function leftReliefTimes() {
  const left = Fish.GetServerData().GetUserLeftReliefTimes();
  if (left === null) KyNetFishingSender.SendQueryUserReliefInfo();
  return left;
}
