/** What waits for the player in the hall. Most answers light a red point. */

import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { claimableCoins } from '../community/inviteCoins.ts';
import { Fish } from '../core/Fish.ts';
import { activityData, mailData } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { claimableTiers } from '../trade/rechargeTiers.ts';

/** Who has as much gets no relief. */
export const RELIEF_LIMIT = 1000;
const ACTIVITY_KEY = 'CheckActivityRedPoint';

export function hasMail() {
  const mail = mailData();
  return mail !== null && (mail.HadNoReadMail() || mail.HadNoReadAttack());
}

export const canSignIn = () =>
  !KyTimeUtil.IsToday(TPlayerInfo.getInstance().getPlayerVo().daily_sign_time * 1000);

/** That of the day, the week or the month. */
export const isRankingOpen = () =>
  [0, 1, 2].some((type) => TPlayerInfo.getInstance().isOpenZhengBaRankByType(type));

/** Asks the server when today's count isn't known yet; the answer raises an event. */
export const hasRelief = () =>
  TPlayerInfo.getInstance().getPlayerMoney() < RELIEF_LIMIT && Boolean(leftReliefTimes());

/** Both ends of the recharge activity are included. */
export function isActivityRunning() {
  const activity = activityData()?.getTotalRechargeData()?.config_info;
  const now = KyTimeUtil.GetServerDateSeconds();
  return Boolean(activity && activity.begin_time <= now && now <= activity.end_time);
}

/** A level is reached and not claimed, or the player hasn't looked at the activity today. */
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
