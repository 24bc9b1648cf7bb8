import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { PBPlayerItemInfo } from '../../network/schema/World.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Returns the time until a mail expires, as a text. The text is empty if the mail never expires. */
export function leftTimeText(expired_time: number) {
  if (!expired_time) return '';
  const left = expired_time * 1000 - KyTimeUtil.GetServerDateMilliSeconds();
  if (left > DAY) return `剩余${Math.ceil(left / DAY)}天`;
  return `剩余${Math.max(Math.ceil(left / HOUR), 0)}小时`;
}

/** Returns the count of an attachment. Phone credit is in yuan, rounded down to a tenth. */
export const attachmentText = ({ item_id, count }: PBPlayerItemInfo) =>
  String(item_id === ITEM_ID.TELEPHONE_BILL ? Math.floor(count / 1000) / 10 : count);
