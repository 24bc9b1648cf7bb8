import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';

/** The first announcement of a maintenance that is going on. Such a one has no `atype`, or 0. */
export const findBlockingNotice = <Notice extends Partial<PBSysAnnouncementItem>>(
  announcements: readonly Notice[] | null | undefined,
) =>
  announcements?.find(
    ({ atype, write_time = 0, end_time = 0 }) =>
      !atype && KyTimeUtil.CheckInServerTimeDuration(write_time, end_time),
  );
