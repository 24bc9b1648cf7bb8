/*
 * Checks the general helpers: logging, JSON, text width, money format, random numbers and sprite
 * pictures. Both console methods are replaced by silent spies, whose calls are forgotten after
 * each test so that every test counts its own. The logging test loads separate copies of the
 * modules, because it changes a global setting.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { setHost } from '../../engine/index.ts';
import { KyAppDefine } from '../KyAppDefine.ts';
import { KyGameUtils } from './KyGameUtils.ts';

const log = vi.spyOn(console, 'log').mockImplementation(() => {});
const error = vi.spyOn(console, 'error').mockImplementation(() => {});

afterEach(() => {
  vi.clearAllMocks();
  setHost();
});

describe('KyGameUtils', () => {
  it("logs to the console, but in a release build only to the log of the mini-game's host", async () => {
    const realtime = { error: vi.fn(), warn: vi.fn() };
    vi.stubGlobal('wx', { getRealtimeLogManager: () => realtime });
    // Makes the imports below load new copies while `wx` exists. They share one new `KyAppDefine`,
    // so switching it to release mode doesn't affect the copies imported at the top.
    vi.resetModules();
    const { KyGameUtils: utils } = await import('./KyGameUtils.ts');
    const { KyAppDefine: settings } = await import('../KyAppDefine.ts');
    utils.FishError('tag', 'text', 1, { a: 2 });
    expect(error.mock.calls).toEqual([['[Fishing] [tag]  text', 1, { a: 2 }]]);
    settings.bGameModelRelease = true;
    utils.FishError('tag', 'again');
    utils.FishLog('tag', 'again');
    expect(error).toHaveBeenCalledOnce();
    expect(log).not.toHaveBeenCalled();
    expect(realtime.error.mock.calls).toEqual([
      ['tag', 'text', 1, { a: 2 }],
      ['tag', 'again'],
    ]);
    vi.unstubAllGlobals();
  });

  it('returns null if reading or writing JSON fails, and keeps secrets out of the log', () => {
    // Here null is the decoded value, not a failure, so no error may be logged.
    expect(KyGameUtils.JsonDecode('null')).toBeNull();
    expect(error).not.toHaveBeenCalled();
    const loop: Record<string, unknown> = {};
    // An object that contains itself can't be written as JSON.
    loop.self = loop;
    expect(KyGameUtils.JsonEncode(loop)).toBeNull();
    expect(KyGameUtils.CloneSimpleObj(loop)).toBeNull();
    expect(KyGameUtils.JsonDecode('')).toBeNull();
    // The text ends inside the token, so parsing fails. The 40 spaces keep the token well away
    // from the start of the text.
    const answer = `{"ret":0,"login_info":{"account":"player",${' '.repeat(40)}"token":"secret`;
    expect(KyGameUtils.JsonDecode(answer)).toBeNull();
    // Four calls failed above, but only two of them may log an error. The second is the one for
    // the cut-off answer.
    expect(error).toHaveBeenCalledTimes(2);
    expect(String(error.mock.calls[1])).not.toContain('secret');
    expect(KyGameUtils.CloneSimpleObj({ a: [1, { b: 2 }], run() {} })).toEqual({ a: [1, { b: 2 }] });
    expect(KyGameUtils.CloneSimpleObj(5)).toBeNull();
  });

  // The result is the full width and the index at which the limit is first exceeded, or -1 if the
  // text fits. "中" counts 2. The emoji is two UTF-16 units of 2 each: after "a" and its first unit
  // the width is 3, still within the limit, and the second unit at index 2 raises it to 5.
  it.each([
    ['', 0, [0, -1]],
    ['abc', 2, [3, 2]],
    ['abc', 3, [3, -1]],
    ['中a', 1, [3, 0]],
    ['a😀', 3, [5, 2]],
  ])('measures the width of "%s" with the limit %i', (text, max, result) => {
    expect(KyGameUtils.strlen(text, max)).toEqual(result);
  });

  // Decimals are cut off, not rounded: 1234.567 gives 1,234.
  it.each([
    ['', ''],
    ['0', '0'],
    ['999', '999'],
    ['1000', '1,000'],
    ['1234567', '1,234,567'],
    ['1234.567', '1,234'],
    ['-5', 'invalid value'],
  ])('formats "%s" as "%s"', (text, result) => {
    expect(KyGameUtils.converMoney(text)).toBe(result);
  });

  it('returns random integers, including both bounds', () => {
    const draw = (random: number) => {
      setHost({ random: () => random });
      return KyGameUtils.GetRandNum(-1, 1);
    };
    // From -1 to 1 there are three results, each with a third of the range: 0.34 * 3 is 1.02, so
    // it gives the second one, 0.
    expect([0, 0.34, 0.999999].map(draw)).toEqual([-1, 0, 1]);
  });

  it('sets a picture only if the sprite exists', () => {
    const sprite = { node: { isValid: true } as never, frame: null as string | null };
    // A missing sprite and a missing picture each log an error instead of throwing.
    KyGameUtils.SetSpriteFrameToNode(null, 'frame');
    KyGameUtils.SetSpriteFrameToNode(sprite, null);
    expect(error).toHaveBeenCalledTimes(2);
    KyGameUtils.SetSpriteFrameToNode(sprite, 'frame');
    expect(sprite.frame).toBe('frame');
    // Confirms that the release mode set in the logging test stayed in its own copy of the
    // settings.
    expect(KyAppDefine.bGameModelRelease).toBe(false);
  });
});
