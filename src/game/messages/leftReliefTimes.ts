import { Fish } from '../core/Fish.ts';
import { KyNetFishingSender } from './KyNetFishingSender.ts';

/**
 * How often the player can still have gold for nothing today. Null when that isn't known yet: then the server is asked,
 * and the count comes with `EVENT_HANDLE_REFRESH_USER_RELIEF_TIME`.
 */
export function leftReliefTimes() {
  const left = Fish.GetServerData().GetUserLeftReliefTimes();
  if (left === null) KyNetFishingSender.SendQueryUserReliefInfo();
  return left;
}
