import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';

const CHECK_SECONDS = 60;
/** Between two questions once its time is over, in seconds. */
const OVERDUE_CHECK_SECONDS = 2;

/** Looks now and then whether a maintenance goes on: it can end sooner than its notice says, or later. */
export class MaintenanceWatch {
  /** Seconds since the last question. */
  #passed = 0;

  /** `end` is the notice's last second. */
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
