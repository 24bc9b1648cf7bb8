import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { PBPlayerItemInfo } from '../../network/schema/World.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Until a mail vanishes. One without an expiry stays, and says nothing. */
export function leftTimeText(expired_time: number) {
  if (!expired_time) return '';
  const left = expired_time * 1000 - KyTimeUtil.GetServerDateMilliSeconds();
  if (left > DAY) return `剩余${Math.ceil(left / DAY)}天`;
  return `剩余${Math.max(Math.ceil(left / HOUR), 0)}小时`;
}

/** Phone-bill credit is cut to a tenth of a yuan: nobody is promised more than there is. */
export const attachmentText = ({ item_id, count }: PBPlayerItemInfo) =>
  String(item_id === ITEM_ID.TELEPHONE_BILL ? Math.floor(count / 1000) / 10 : count);
