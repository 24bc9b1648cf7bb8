import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';

const MINUTE = 60;
/** Between two questions once its time is over, in seconds. */
const PAUSE = 2;

/** Looks now and then whether a maintenance goes on: it can end sooner than its notice says, or later. */
export class MaintenanceWatch {
  /** Seconds since the last question. */
  #passed = 0;

  /** `end` is the notice's last second. */
  constructor(readonly end: number) {}

  step(dt: number) {
    this.#passed += dt;
    const isDue = KyTimeUtil.GetServerDateSeconds() > this.end;
    if (this.#passed > (isDue ? PAUSE : MINUTE)) this.look();
  }

  look() {
    this.#passed = 0;
    Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().lookForAnnouncements();
  }
}
