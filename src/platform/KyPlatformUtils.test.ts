import { afterEach, describe, expect, it, vi } from 'vitest';
import { setHost, storage } from '../engine/index.ts';
import { EnumGameSys, KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyPlatformUtils } from './KyPlatformUtils.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';

const untouched = { ...KyAppDefine };

afterEach(() => {
  setHost();
  Object.assign(KyAppDefine, untouched);
});

describe('at start-up', () => {
  it.each([
    ['web', EnumGameSys.H5, false, 'qv-h5-ios'],
    ['wechat', EnumGameSys.H5, true, 'wx-h5'],
    ['app', EnumGameSys.Native, true, ''],
  ] as const)('chooses the adapter for the host "%s"', (kind, mode, isPlatform, name) => {
    // a host that accepts every call and never responds
    vi.stubGlobal('wx', new Proxy({}, { get: () => () => {} }));
    setHost({ kind });
    KyAppDefine.GameSys = mode;
    KyPlatformUtils.InitPlatfrom();
    expect([KyPlatformUtils.IsPlatform, KyPlatformUtils.GetTDString()]).toEqual([isPlatform, name]);
  });

  it.each([
    ['0', false],
    ['1', true],
    ['on', false],
    ['', true],
  ])('turns the effects on or off if "%s" is stored', (text, on) => {
    storage.set('Ky_Global_FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE', text);
    KyPlatformUtils.InitPlatfrom();
    expect(KyAppDefine.bEffectOpen).toBe(on);
  });
});

it("offers no invitation in a phone's browser, and nothing that a portal around the page offers", () => {
  KyPlatformUtils.InitPlatfrom();
  const offers = () => [KyPlatformUtils.IsInvitationShow(), KyPlatformUtils.IsTKPShow()];
  expect(offers()).toEqual([true, true]);
  setHost({ system: 'android' });
  expect(offers()).toEqual([false, true]);
  setHost();
  KyAppDefine.bH5PlatFrom = true;
  expect(offers()).toEqual([false, false]);
});

it("copies with the browser's copy command on a web page, and with the phone's function in the app", () => {
  KyPlatformUtils.InitPlatfrom();
  const page = new EventTarget();
  const copied: string[][] = [];
  const execCommand = () => {
    // before iOS 18.4, iPhones copy only if the page calls `preventDefault` on "beforecopy"
    if (page.dispatchEvent(new Event('beforecopy', { cancelable: true }))) return false;
    const clipboardData = { setData: (...data: string[]) => copied.push(data) };
    const event = Object.assign(new Event('copy', { cancelable: true }), { clipboardData });
    return !page.dispatchEvent(event);
  };
  vi.stubGlobal('document', Object.assign(page, { execCommand }));
  KyPlatformUtils.SetClipboard('10086');
  KyPlatformUtils.SetClipboard('b');
  expect(copied).toEqual([
    ['text/plain', '10086'],
    ['text/plain', 'b'],
  ]);

  const copyData = vi.spyOn(TsBridgeLogic, 'copyData');
  setHost({ kind: 'app' });
  KyPlatformUtils.SetClipboard('c');
  expect([copyData.mock.calls, copied.length]).toEqual([[['c']], 2]);
  vi.unstubAllGlobals();
});

it.each([
  ['6.0.1', '7.0', -1],
  ['7.0', '7', 0],
  ['10', '7.0', 1],
  ['1.10.0', '1.9.9', 1],
])('compares version %s with %s', (first, second, sign) => {
  expect(Math.sign(KyPlatformUtils.CompareVersion(first, second))).toBe(sign);
  expect(Math.sign(KyPlatformUtils.CompareSystemVersion(`Android ${first}`, `Android ${second}`))).toBe(sign);
});
