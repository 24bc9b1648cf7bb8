import { Fish } from '../core/Fish.ts';
import { KyNetFishingSender } from './KyNetFishingSender.ts';

/**
 * Returns how often the player can still get relief gold today. If this isn't known yet, it returns null and asks the
 * server. The response is sent as `EVENT_HANDLE_REFRESH_USER_RELIEF_TIME`.
 */
export function leftReliefTimes() {
  const left = Fish.GetServerData().GetUserLeftReliefTimes();
  if (left === null) KyNetFishingSender.SendQueryUserReliefInfo();
  return left;
}
