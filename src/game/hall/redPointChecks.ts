/** Functions that check whether the hall has something new for the player. Most of them control a red dot. */

import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { claimableCoins } from '../community/inviteCoins.ts';
import { Fish } from '../core/Fish.ts';
import { activityData, mailData } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { claimableTiers } from '../trade/rechargeTiers.ts';

/** In the hall, only players with less gold than this can get relief gold. */
export const RELIEF_LIMIT = 1000;
const ACTIVITY_KEY = 'CheckActivityRedPoint';

export function hasMail() {
  const mail = mailData();
  return mail !== null && (mail.HadNoReadMail() || mail.HadNoReadAttack());
}

export const canSignIn = () =>
  !KyTimeUtil.IsToday(TPlayerInfo.getInstance().getPlayerVo().daily_sign_time * 1000);

/** True if the daily, weekly or monthly ranking is open. */
export const isRankingOpen = () =>
  [0, 1, 2].some((type) => TPlayerInfo.getInstance().isOpenZhengBaRankByType(type));

/** True if the player can get relief gold. If this isn't known yet, returns false and asks the server. */
export const hasRelief = () =>
  TPlayerInfo.getInstance().getPlayerMoney() < RELIEF_LIMIT && Boolean(leftReliefTimes());

export function isActivityRunning() {
  const activity = activityData()?.getTotalRechargeData()?.config_info;
  const now = KyTimeUtil.GetServerDateSeconds();
  return Boolean(activity && activity.begin_time <= now && now <= activity.end_time);
}

/** True if a reward of the activity can be claimed, or if the player hasn't opened the activity today. */
export function hasActivity() {
  if (!isActivityRunning()) return false;
  const seen = Fish.GetLocalData().GetGlobalLocalData(ACTIVITY_KEY, true, true);
  return claimableTiers().length > 0 || seen !== KyTimeUtil.GetFormatYearMontyDayString();
}

export function markActivitySeen() {
  const today = KyTimeUtil.GetFormatYearMontyDayString();
  Fish.GetLocalData().SetGlobalLocalData(ACTIVITY_KEY, today, true, true);
}

export const hasInviteReward = () => claimableCoins() > 0;
