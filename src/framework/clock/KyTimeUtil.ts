import { host } from '../../engine/index.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** The game's calendar is that of China wherever the device is: read this date with its UTC fields. */
const inChina = (ms: number) => new Date(ms + 8 * HOUR);

/** Days since 1970 in China. */
const dayOf = (ms: number) => Math.floor((ms + 8 * HOUR) / DAY);

/** The first of January 1970 was a Thursday; weeks begin on Monday. */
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

/**
 * The server's clock: what it last said, and the time since then by a clock that nobody can set. Times are those of the
 * epoch; days, weeks and date texts are those of China.
 */
export const KyTimeUtil = {
  /** Milliseconds by which the server's clock is ahead of the steady one. Until it is known, the device's clock counts. */
  nServerTimeDistance: null as number | null,

  SetServerTime(ms: number) {
    KyTimeUtil.nServerTimeDistance = ms - host.steady();
  },

  /** For the time between two moments, with the fraction: nobody can set this clock. */
  GetSteadySeconds: () => host.steady() / 1000,

  // the device's clock

  GetLocalMilliseconds: () => host.now(),

  /** With the fraction. */
  GetLocalSeconds: () => host.now() / 1000,

  // the server's clock

  /** A date that shows the clock in China when its local fields are read. */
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

  /** Cut to the whole second. */
  GetServerDateMilliSeconds: () => KyTimeUtil.GetServerDateSeconds() * 1000,

  GetServerDateSeconds: () => Math.floor(serverNow() / 1000),

  /** Both ends, in seconds, are included. */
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

  /** Days left after today, hours left with the present one, and seconds gone of this hour. */
  GetWeekLeftDayAndHours(): [days: number, hours: number, seconds: number] {
    const date = inChina(serverNow());
    const days = 7 - (date.getUTCDay() || 7);
    const hours = 24 - date.getUTCHours();
    const seconds = date.getUTCMinutes() * 60 + date.getUTCSeconds();
    console.log(`GetWeekLeftDayAndHours : day :${days}hours:${hours}second:${seconds}`);
    return [days, hours, seconds];
  },

  // texts

  /** Today, as in "20240317". */
  GetFormatYearMontyDayString() {
    const { year, month, day } = partsOf(serverNow());
    return `${year}${month}${day}`;
  },

  /** As in "2024-03-17" or "2024-03-17 13:20:05". */
  GetFormatYearMontyDayStringByTime(ms: number, showTimeFlag = false) {
    const { year, month, day, hour, minute, second } = partsOf(ms);
    return `${year}-${month}-${day}${showTimeFlag ? ` ${hour}:${minute}:${second}` : ''}`;
  },

  /** As in "03/17" or "03/17 13:20". */
  GetFormatMontyDayStringByTime(ms: number, showTimeFlag = false) {
    const { month, day, hour, minute } = partsOf(ms);
    return `${month}/${day}${showTimeFlag ? ` ${hour}:${minute}` : ''}`;
  },
};

Object.assign(globalThis, { KyTimeUtil });
