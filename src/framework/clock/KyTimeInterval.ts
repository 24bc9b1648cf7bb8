import { host } from '../../engine/index.ts';

/** Lets an action pass at most once per interval. Changing the device's clock has no effect on it. */
export class KyTimeInterval {
  fTempTime = Number.NEGATIVE_INFINITY;

  /** `fSensitive` is the interval in milliseconds. */
  constructor(public fSensitive: number) {}

  TestPassByLocalTime() {
    const now = host.steady();
    if (now - this.fTempTime < this.fSensitive) return false;
    this.fTempTime = now;
    return true;
  }

  /** Changes the interval, which is still measured from the last pass. */
  ChangeFensitive(ms: number) {
    this.fSensitive = ms;
  }
}
