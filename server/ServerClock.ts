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

  /** The first second of a day. */
  dayStart(day = this.day()): number {
    return (day * DAY_LENGTH - CHINA_AHEAD) / 1000;
  }

  /** As `day`, from Monday to Sunday. */
  week(time = this.now()): number {
    return Math.floor((this.day(time) + DAYS_BEFORE_FIRST_THURSDAY) / 7);
  }

  /** The first second of a week. */
  weekStart(week: number): number {
    return this.dayStart(7 * week - DAYS_BEFORE_FIRST_THURSDAY);
  }

  /** As `day`, for the months of the calendar. */
  month(time = this.now()): number {
    const date = new Date(time + CHINA_AHEAD);
    return 12 * date.getUTCFullYear() + date.getUTCMonth();
  }

  /** The first moment of a month, in milliseconds. */
  monthStart(month: number): number {
    return Date.UTC(Math.floor(month / 12), month % 12) - CHINA_AHEAD;
  }
}
