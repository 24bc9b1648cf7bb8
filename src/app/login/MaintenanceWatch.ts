import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';

const CHECK_SECONDS = 60;
/** Seconds between two requests if the maintenance takes longer than announced. */
const OVERDUE_CHECK_SECONDS = 2;

/** Requests the announcements regularly during a maintenance, to notice when it ends. */
export class MaintenanceWatch {
  /** Seconds since the last request. */
  #passed = 0;

  /** `end` is the announced end of the maintenance, in seconds since 1970. */
  constructor(readonly end: number) {}

  step(dt: number) {
    this.#passed += dt;
    const isDue = KyTimeUtil.GetServerDateSeconds() > this.end;
    if (this.#passed > (isDue ? OVERDUE_CHECK_SECONDS : CHECK_SECONDS)) this.check();
  }

  check() {
    this.#passed = 0;
    Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().refreshAnnouncements();
  }
}
