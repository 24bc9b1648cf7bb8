const DAY_LENGTH = 24 * 60 * 60 * 1000;
const CHINA_AHEAD = 8 * 60 * 60 * 1000;
/** 1 January 1970 was a Thursday, and weeks begin on Monday. */
const DAYS_BEFORE_FIRST_THURSDAY = 3;

/** The one clock of the server. Its days and weeks are those of UTC+8, wherever it runs. */
export class ServerClock {
  /** Milliseconds ahead of the device's clock; tests move it. */
  offset = 0;

  now(): number {
    return Date.now() + this.offset;
  }

  /** Whole seconds since 1970, as messages carry them. */
  seconds(): number {
    return Math.floor(this.now() / 1000);
  }

  /** Two times in milliseconds lie in the same day when this number is the same. */
  day(time = this.now()): number {
    return Math.floor((time + CHINA_AHEAD) / DAY_LENGTH);
  }

  /** As `day`, from Monday to Sunday. */
  week(time = this.now()): number {
    return Math.floor((this.day(time) + DAYS_BEFORE_FIRST_THURSDAY) / 7);
  }
}
