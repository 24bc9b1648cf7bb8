import { host } from '../../engine/index.ts';

/** Lets an action through at most once in an interval, however the player sets the device's clock. */
export class KyTimeInterval {
  fTempTime = Number.NEGATIVE_INFINITY;

  /** `fSensitive`: the interval in milliseconds. */
  constructor(public fSensitive: number) {}

  TestPassByLocalTime() {
    const now = host.steady();
    if (now - this.fTempTime < this.fSensitive) return false;
    this.fTempTime = now;
    return true;
  }

  /** The last pass still counts. */
  ChangeFensitive(ms: number) {
    this.fSensitive = ms;
  }
}
