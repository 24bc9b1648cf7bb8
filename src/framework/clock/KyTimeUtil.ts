import { host } from '../../engine/index.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Returns a date whose UTC fields show the time in China. The game uses China's calendar in every time zone. */
const inChina = (ms: number) => new Date(ms + 8 * HOUR);

/** Number of days since January 1, 1970, in China's time zone. */
const dayOf = (ms: number) => Math.floor((ms + 8 * HOUR) / DAY);

/** Number of weeks since 1970. Adds 3 days because weeks begin on Monday, and January 1, 1970 was a Thursday. */
const weekOf = (ms: number) => Math.floor((dayOf(ms) + 3) / 7);

function serverNow() {
  const { nServerTimeDistance } = KyTimeUtil;
  return nServerTimeDistance === null ? host.now() : host.steady() + nServerTimeDistance;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

function partsOf(ms: number) {
  const date = inChina(ms);
  return {
    year: date.getUTCFullYear(),
    month: twoDigits(date.getUTCMonth() + 1),
    day: twoDigits(date.getUTCDate()),
    hour: twoDigits(date.getUTCHours()),
    minute: twoDigits(date.getUTCMinutes()),
    second: twoDigits(date.getUTCSeconds()),
  };
}

/** The game's clocks and dates. Timestamps are Unix times. Days, weeks and date texts use China's time zone. */
export const KyTimeUtil = {
  /** Server time minus `host.steady()`, in milliseconds. Null until the server has sent its time. */
  nServerTimeDistance: null as number | null,

  SetServerTime(ms: number) {
    KyTimeUtil.nServerTimeDistance = ms - host.steady();
  },

  /** Seconds on a clock that players can't change. Use it to measure durations. */
  GetSteadySeconds: () => host.steady() / 1000,

  // the device's clock

  GetLocalMilliseconds: () => host.now(),

  GetLocalSeconds: () => host.now() / 1000,

  // the server's clock

  /**
   * Returns a date for display: its `getHours` and similar methods give the time in China, by the server's clock. No
   * code calls this yet.
   */
  GetSeverNowDateWithCorrectZone() {
    const date = inChina(serverNow());
    return new Date(
      date.getUTCFullYear(),
      date.getUTCMonth(),
      date.getUTCDate(),
      date.getUTCHours(),
      date.getUTCMinutes(),
      date.getUTCSeconds(),
      date.getUTCMilliseconds(),
    );
  },

  /** The server's time in milliseconds, rounded down to a whole second. */
  GetServerDateMilliSeconds: () => KyTimeUtil.GetServerDateSeconds() * 1000,

  GetServerDateSeconds: () => Math.floor(serverNow() / 1000),

  /** True if the server's time is between `begin` and `end`, inclusive. Both are Unix times in seconds. */
  CheckInServerTimeDuration(begin: number, end: number) {
    const now = serverNow() / 1000;
    return begin <= now && now <= end;
  },

  IsToday: (ms: number) => dayOf(ms) === dayOf(serverNow()),

  IsThisWeek: (ms: number) => weekOf(ms) === weekOf(serverNow()),

  GetTodayLeftMillionSecond() {
    const now = serverNow();
    const date = inChina(now);
    console.log(`GetTodayLeftMillionSecond year: ${date.getUTCFullYear()}`);
    console.log(`GetTodayLeftMillionSecond month: ${date.getUTCMonth()}`);
    console.log(`GetTodayLeftMillionSecond day: ${date.getUTCDate()}`);
    console.log(`GetTodayLeftMillionSecond time: ${now}`);
    return DAY - (date.getTime() % DAY);
  },

  /**
   * Returns the full days left this week, the hours left today (rounded up), and the seconds since the last full hour.
   */
  GetWeekLeftDayAndHours(): [days: number, hours: number, seconds: number] {
    const date = inChina(serverNow());
    const days = 7 - (date.getUTCDay() || 7);
    const hours = 24 - date.getUTCHours();
    const seconds = date.getUTCMinutes() * 60 + date.getUTCSeconds();
    console.log(`GetWeekLeftDayAndHours : day :${days}hours:${hours}second:${seconds}`);
    return [days, hours, seconds];
  },

  // texts

  /** Today's date, for example "20240317". */
  GetFormatYearMontyDayString() {
    const { year, month, day } = partsOf(serverNow());
    return `${year}${month}${day}`;
  },

  /** Returns a date like "2024-03-17", or "2024-03-17 13:20:05" if `showTimeFlag` is true. */
  GetFormatYearMontyDayStringByTime(ms: number, showTimeFlag = false) {
    const { year, month, day, hour, minute, second } = partsOf(ms);
    return `${year}-${month}-${day}${showTimeFlag ? ` ${hour}:${minute}:${second}` : ''}`;
  },

  /** Returns a date like "03/17", or "03/17 13:20" if `showTimeFlag` is true. */
  GetFormatMontyDayStringByTime(ms: number, showTimeFlag = false) {
    const { month, day, hour, minute } = partsOf(ms);
    return `${month}/${day}${showTimeFlag ? ` ${hour}:${minute}` : ''}`;
  },
};

Object.assign(globalThis, { KyTimeUtil });
