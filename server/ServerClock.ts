const DAY_LENGTH = 24 * 60 * 60 * 1000;
const CHINA_AHEAD = 8 * 60 * 60 * 1000;
/** Number of days from Monday to Thursday. Day 0 (1 January 1970) was a Thursday. */
const DAYS_BEFORE_FIRST_THURSDAY = 3;

/** The server's clock. Days, weeks and months begin at midnight in China (UTC+8), wherever the server runs. */
export class ServerClock {
  /** Milliseconds by which tests have moved this clock ahead of the computer's. */
  offset = 0;

  now(): number {
    return Date.now() + this.offset;
  }

  /** Returns the time in whole seconds since 1970, the unit of all times in messages. */
  seconds(): number {
    return Math.floor(this.now() / 1000);
  }

  /** Returns the number of days from 1 January 1970 to `time`, which is in milliseconds. */
  day(time = this.now()): number {
    return Math.floor(this.exactDay(time));
  }

  /** Like `day`, but with a fraction for the time of day. */
  exactDay(time = this.now()): number {
    return (time + CHINA_AHEAD) / DAY_LENGTH;
  }

  /** Returns the time at which a day begins, in seconds since 1970. */
  dayStart(day = this.day()): number {
    return (day * DAY_LENGTH - CHINA_AHEAD) / 1000;
  }

  week(time = this.now()): number {
    return Math.floor((this.day(time) + DAYS_BEFORE_FIRST_THURSDAY) / 7);
  }

  /** Returns the time at which a week begins, in seconds since 1970. */
  weekStart(week: number): number {
    return this.dayStart(7 * week - DAYS_BEFORE_FIRST_THURSDAY);
  }

  month(time = this.now()): number {
    const date = new Date(time + CHINA_AHEAD);
    return 12 * date.getUTCFullYear() + date.getUTCMonth();
  }

  /** Returns the time at which a month begins, in milliseconds since 1970. */
  monthStart(month: number): number {
    return Date.UTC(Math.floor(month / 12), month % 12) - CHINA_AHEAD;
  }
}
