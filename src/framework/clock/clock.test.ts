/*
 * Runs the clock helpers on a fake host that supplies `now`, the device's date, and `steady`, a
 * running count of milliseconds. Tests that measure elapsed time move `steady` and give `now`
 * absurd values, so a helper that used the wrong clock would fail. The host and the server offset
 * in `KyTimeUtil` outlive a test, so both are reset after each one. Expected dates are China time,
 * whatever the zone of the machine.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { setHost } from '../../engine/index.ts';
import { KyFrameInterval } from './KyFrameInterval.ts';
import { KyRefTool } from './KyRefTool.ts';
import { KyTimeInterval } from './KyTimeInterval.ts';
import { KyTimeUtil } from './KyTimeUtil.ts';

const error = vi.spyOn(console, 'error').mockImplementation(() => {});

/** Timestamp of a date and time in China. */
const china = (text: string) => Date.parse(`${text}+08:00`);

/**
 * The time is parsed once and then stands still, so several calls in a test see the same instant.
 */
function setClock(text: string) {
  const now = china(text);
  setHost({ now: () => now });
}

// A server offset left behind would make later tests ignore the time given to `setClock`.
afterEach(() => {
  setHost();
  KyTimeUtil.nServerTimeDistance = null;
});

describe('KyTimeUtil', () => {
  it("follows the server's clock even if the device's clock changes, and includes both ends of a period", () => {
    setClock('2024-03-17T23:59:00.700');
    const second = china('2024-03-17T23:59:00') / 1000;
    // No server time is set yet, so the device's clock counts. The 700 ms are cut off, not rounded
    // up.
    expect(KyTimeUtil.GetServerDateSeconds()).toBe(second);
    expect(KyTimeUtil.GetFormatYearMontyDayString()).toBe('20240317');
    setHost({ steady: () => 5000, now: () => 0 });
    KyTimeUtil.SetServerTime(second * 1000);
    // `steady` advances by 95,000 - 5,000 ms, so 90 s have passed since the server's time was set.
    // 23:59:00 becomes 00:00:30 on the next day, and the jump of `now` to 1e15 has no effect.
    setHost({ steady: () => 95_000, now: () => 1e15 });
    expect(KyTimeUtil.GetServerDateMilliSeconds()).toBe((second + 90) * 1000);
    expect(KyTimeUtil.GetFormatYearMontyDayString()).toBe('20240318');
    expect(KyTimeUtil.CheckInServerTimeDuration(second + 90, second + 90)).toBe(true);
    expect(KyTimeUtil.CheckInServerTimeDuration(second + 91, second + 99)).toBe(false);
    expect(KyTimeUtil.CheckInServerTimeDuration(second, second + 89)).toBe(false);
  });

  it('returns a date whose local fields show the time in China', () => {
    setClock('2024-01-01T05:06:07.089');
    const date = KyTimeUtil.GetSeverNowDateWithCorrectZone();
    expect([date.getFullYear(), date.getMonth(), date.getDate(), date.getHours()]).toEqual([2024, 0, 1, 5]);
  });

  // The week runs from Monday 00:00 up to, but not including, the next Monday. Sunday the 17th is
  // therefore outside and Sunday the 24th inside.
  it.each([
    ['2024-03-20T00:00:00', true, true],
    ['2024-03-20T23:59:59.999', true, true],
    ['2024-03-21T00:00:00', false, true],
    ['2024-03-19T23:59:59.999', false, true],
    ['2024-03-18T00:00:00', false, true],
    ['2024-03-17T23:59:00', false, false],
    ['2024-03-13T10:00:00', false, false],
    ['2024-03-24T23:59:00', false, true],
    ['2024-03-25T00:00:00', false, false],
  ])('on a Wednesday, %s is today: %s, and this week: %s', (text, today, week) => {
    setClock('2024-03-20T10:00:00');
    expect([KyTimeUtil.IsToday(china(text)), KyTimeUtil.IsThisWeek(china(text))]).toEqual([today, week]);
  });

  // On Sunday at 23:30:15 no full day follows, 24 - 23 gives 1 hour, and 1815 is the 30 min 15 s
  // since the full hour. The day itself has 29 min 45 s left, which is 1,785,000 ms.
  it.each([
    ['2024-03-18T00:00:00', [6, 24, 0], 86_400_000],
    ['2024-03-24T23:30:15', [0, 1, 1815], 1_785_000],
  ])('returns the time left of the week and the day at %s', (text, week, day) => {
    setClock(text);
    expect(KyTimeUtil.GetWeekLeftDayAndHours()).toEqual(week);
    expect(KyTimeUtil.GetTodayLeftMillionSecond()).toBe(day);
  });

  it('formats dates', () => {
    const time = china('2024-03-07T03:04:05');
    expect(KyTimeUtil.GetFormatYearMontyDayStringByTime(time)).toBe('2024-03-07');
    expect(KyTimeUtil.GetFormatYearMontyDayStringByTime(time, true)).toBe('2024-03-07 03:04:05');
    expect(KyTimeUtil.GetFormatMontyDayStringByTime(time)).toBe('03/07');
    expect(KyTimeUtil.GetFormatMontyDayStringByTime(time, true)).toBe('03/07 03:04');
  });
});

it('KyTimeInterval passes at once, then once per interval, even if the device clock changes', () => {
  const interval = new KyTimeInterval(200);
  const passAt = (steady: number) => {
    setHost({ steady: () => steady, now: () => 1e12 - steady });
    return interval.TestPassByLocalTime();
  };
  // The limit is inclusive and counts from the last pass: 204 is 199 ms after 5 and fails, 205 is
  // 200 ms after it and passes.
  expect([5, 204, 205, 300].map(passAt)).toEqual([true, false, true, false]);
  // The new length applies to the interval in progress, which began at 205, so 305 passes.
  interval.ChangeFensitive(100);
  expect([304, 305].map(passAt)).toEqual([false, true]);
});

it('KyFrameInterval lets every n-th call pass', () => {
  const passes = (interval: KyFrameInterval) => [1, 2, 3, 4].map(() => interval.TestPass());
  expect(passes(new KyFrameInterval(2))).toEqual([false, true, false, true]);
  expect(passes(new KyFrameInterval(0))).toEqual([true, true, true, true]);
});

it('KyRefTool is valid while a reason is left', () => {
  const reasons = new KyRefTool();
  reasons.AddReference('a');
  reasons.AddReference('a');
  reasons.ReduceReference('a');
  expect(reasons.IsValid()).toBe(true);
  reasons.ReduceReference('a');
  // One reduction more than there were additions. It must not make the count negative, and it
  // accounts for the one expected error.
  reasons.ReduceReference('a');
  expect(reasons.IsValid()).toBe(false);
  // The spy isn't cleared in this file, so this also requires that no earlier test logged an
  // error.
  expect(error).toHaveBeenCalledOnce();
});
