import { host } from '../../engine/index.ts';

/** Limits an action to once per interval. Changes of the device's clock have no effect. */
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

  /** Changes the interval. */
  ChangeFensitive(ms: number) {
    this.fSensitive = ms;
  }
}
