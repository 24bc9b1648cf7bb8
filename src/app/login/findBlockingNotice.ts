import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';

/** Returns the announcement of the maintenance that is in progress now, if there is one. */
export const findBlockingNotice = <Notice extends Partial<PBSysAnnouncementItem>>(
  announcements: readonly Notice[] | null | undefined,
) =>
  announcements?.find(
    // in announcements of maintenance, `atype` is missing or 0
    ({ atype, write_time = 0, end_time = 0 }) =>
      !atype && KyTimeUtil.CheckInServerTimeDuration(write_time, end_time),
  );
