/*
 * Checks how a player's identity is created, stored on the device and turned into the queries for
 * the server, for guests, the phone app and the mini-game. Before each test the browser's storage
 * becomes an empty map, and the clock, the random numbers and the secret digits become
 * predictable, so whole texts can be compared. A second `TGameData` or login manager plays the
 * part of a reload or another tab: it shares only the storage with the first. The tests change
 * `KyAppDefine` and the host freely, because both are put back after each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setHost, storage } from '../engine/index.ts';
import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { Ky } from '../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../framework/KyAppDefine.ts';
import { loginTryTotal, setLoginTryTotal } from '../network/loginTryTotal.ts';
import { type LoginReply, registerPlatform } from '../network/NetworkPlatform.ts';
import { openBench } from '../network/testBench.ts';
import { KyDataUtils } from './KyDataUtils.ts';
import { KyLoginManager } from './KyLoginManager.ts';
import { networkCalls } from './networkCalls.ts';
import { TGameData } from './TGameData.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';

/**
 * Both spies keep the test output quiet and also record the lines, which the login manager's tests
 * search for secrets and errors.
 */
const log = vi.spyOn(console, 'log').mockImplementation(() => {});
const error = vi.spyOn(console, 'error').mockImplementation(() => {});

const untouched = { ...KyAppDefine };
const NOW = 1700000000000;

beforeEach(() => {
  const device = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => device.get(key) ?? null,
    setItem: (key: string, text: string) => device.set(key, text),
    removeItem: (key: string) => device.delete(key),
  });
  let made = 0;
  // Secret codes are numbered in the order they are made: the first ends in 0, the next in 1. An
  // unexpected extra code therefore shows up as a wrong number.
  setHost({ now: () => NOW, random: () => 0, secretDigits: (count) => String(made++).padStart(count, '0') });
});

afterEach(() => {
  vi.unstubAllGlobals();
  setHost();
  Object.assign(KyAppDefine, untouched);
});

/**
 * The id is 2^53 + 1, which a JavaScript number can't hold: it would become 9007199254740992. It
 * has to stay a text all the way.
 */
const answer = (nick: string) =>
  ({ ret: 0, login_info: { nick, uid: '9007199254740993', token: 'secret' } }) as LoginReply;

it.each([
  ['', '0'],
  ['a', '5943631838442897862'],
  ['guest1234', '1080259941460022632'],
  // the same hash as "a", because only the low byte of each character is used
  ['\u4161', '5943631838442897862'],
])('hashes "%s" to %s', (text, hash) => {
  expect(KyDataUtils.fasthash64(text)).toBe(hash);
});

describe('a guest', () => {
  it('gets a code at the first login and keeps it', () => {
    const query = 'login_type=1&device_info=xxxBB&pkg_platform=60001&pkg_version=1.8.0&random_code=';
    expect(new TGameData().getGuestRequestData()).toBe(`${query}guest0000000000000000`);
    const data = new TGameData();
    // The second instance finds the first one's code in the storage. If it made its own, the code
    // would end in 1.
    expect(data.getGuestRequestData()).toBe(`${query}guest0000000000000000`);
    data.randomCode();
    expect(data.getGuestRequestData()).toBe(`${query}guest0000000000000001`);
  });

  // In the stored text, `-` separates name and code and `|` separates guests, so both are escaped
  // inside a name or code. `%` is escaped too: a name that really contains `%2D` is stored as
  // `%252D` and doesn't come back as `-`.
  it.each([
    ['游客10001', 'guest1700000000000123', '游客10001-guest1700000000000123'],
    ['A-B|C <b>x</b>', 'x&login_type=4|a-b', 'A%2DB%7CC <b>x</b>-x&login_type=4%7Ca%2Db'],
    ['100%2D', '%7c é=+ #', '100%252D-%257c é=+ #'],
    ['', 'a', '-a'],
  ])('is known after a reload if the name is "%s" and the code "%s"', (nickName, randomCode, stored) => {
    const data = new TGameData();
    data.randomCode(randomCode);
    // Without encoding, the code `x&login_type=4|a-b` would end at the `&`, and its `login_type=4`
    // would replace the real 1 in this object.
    expect(Object.fromEntries(new URLSearchParams(data.getGuestRequestData()))).toEqual({
      login_type: '1',
      device_info: 'xxxBB',
      pkg_platform: '60001',
      pkg_version: '1.8.0',
      random_code: randomCode,
    });
    data.analyticLoginData(answer(nickName));
    expect(storage.get('loginHistory')).toBe(stored);
    expect(new TGameData().GetLoginDataHistory()).toEqual([{ nickName, randomCode }]);
  });

  it('moves to the end of the history after another login', () => {
    const logIn = (code: string, nick: string) => {
      const data = new TGameData();
      data.randomCode(code);
      data.analyticLoginData(answer(nick));
      return storage.get('loginHistory');
    };
    // `Bo` has no code, so it isn't read as a guest. It survives the login of `guest5`, which only
    // appends to the stored text, but not that of `guest1`: a known guest has to move, so the text
    // is written anew from the guests that could be read.
    storage.set('loginHistory', 'Ann-guest1|Bo|Cy-guest3');
    expect(new TGameData().GetLoginDataHistory().map(({ nickName }) => nickName)).toEqual(['Ann', 'Cy']);
    expect(logIn('guest5', 'Di')).toBe('Ann-guest1|Bo|Cy-guest3|Di-guest5');
    expect(logIn('guest1', 'Eve')).toBe('Cy-guest3|Di-guest5|Eve-guest1');
  });

  const codes = () =>
    new TGameData()
      .GetLoginDataHistory()
      .map(({ randomCode }) => randomCode)
      .join();

  it("is read from the cookie only if the browser's storage is empty", () => {
    vi.stubGlobal('document', { cookie: 'a=b; loginHistory=Ann-guest1%7CBo-guest2' });
    expect(codes()).toBe('guest1,guest2');
    storage.set('loginHistory', 'Cy-guest3');
    expect(codes()).toBe('guest3');
  });

  it('is read from the old cookie over HTTPS, but never from a cookie of another subdomain', () => {
    // The first name equals the old cookie's, the second equals the new one's only after decoding,
    // and the third hides the new name in the value of a cookie called `a`.
    const names = ['loginHistory', '%5F%5FHost-loginHistory', 'a=&__Host-loginHistory'];
    const neighbours = names.map((name) => `${name}=Eve-guest6`);
    const own = new Map([['loginHistory', 'Ann-guest1%7CBo-guest2']]);
    vi.stubGlobal('location', { protocol: 'https:' });
    vi.stubGlobal('document', {
      // The neighbours are listed first and can't be changed through the setter, so code that
      // takes the first match gets `guest6`.
      get cookie() {
        return [...neighbours, ...Array.from(own, (cookie) => cookie.join('='))].join('; ');
      },
      set cookie(text: string) {
        // Only the name and the value are kept, without the attributes. An empty value deletes the
        // cookie.
        const [name, value] = text.split(/[=;]/);
        if (value) own.set(name, value);
        else own.delete(name);
      },
    });
    // The first start moves the old cookie to the `__Host-` name, and the second has to find it
    // there. Browsers accept that prefix only for cookies without a `Domain` attribute, so another
    // subdomain can't set one.
    for (const _start of [1, 2]) expect(codes()).toBe('guest1,guest2');
    expect([...own.keys()]).toEqual(['__Host-loginHistory']);
    own.clear();
    expect(codes()).toBe('');
  });

  it('keeps its code while another guest logs in in another tab, and both are stored', () => {
    const tabs = [new TGameData(), new TGameData()];
    const queries = tabs.map((tab) => {
      tab.randomCode();
      return tab.getGuestRequestData();
    });
    tabs.forEach((tab, i) => {
      tab.analyticLoginData(answer(`guest ${i}`));
    });
    // The second tab has overwritten the stored `randomCode`, yet the first still sends its own.
    expect(tabs.map((tab) => tab.getGuestRequestData())).toEqual(queries);
    // Both guests are there because each login reads the stored history again before adding to it.
    // The second tab was opened when the history was still empty.
    expect(storage.get('loginHistory')).toBe('guest 0-guest0000000000000000|guest 1-guest0000000000000001');
  });
});

describe('the login manager', () => {
  let bench: ReturnType<typeof openBench>;

  /** Creates a login manager, as after a reload. */
  function openManager() {
    const manager = new KyLoginManager();
    const component = { GetLoginManager: () => manager };
    Object.assign(Ky.KyGameWorld, { GetGameComponent: () => component });
    return manager;
  }

  beforeEach(() => {
    // The spies last for the whole file, so lines of earlier tests must go before the log is
    // searched.
    log.mockClear();
    error.mockClear();
    bench = openBench();
    registerPlatform(networkCalls);
  });

  it('logs a guest in with the same account at each visit, and writes no secrets to the log', () => {
    // Any number but 0 would do: it shows that a guest's login resets the count.
    setLoginTryTotal(7);
    const manager = openManager();
    manager.GuestAccountLogin();
    expect(loginTryTotal()).toBe(0);
    const name = `guest${NOW}100`;
    expect(storage.get('KEY_ACCOUNT_GUEST')).toBe(`{"PASSWORD":null,"USERNAME":"${name}"}`);
    expect(storage.get('KEY_LOGIN_TYPE')).toBe('1');
    const selected = manager.GetLoginLocalData().GetSelectLoginlet();
    expect(selected).toMatchObject({ account: name, password: KyDataUtils.fasthash64(name) });

    // The HTTP login is answered before the socket opens, and the player's login response follows
    // over the socket.
    bench.answerLogin('9007199254740993');
    bench.step(1 / 16);
    bench.socket.open();
    bench.step(1);
    bench.socket.push(100002, 'PbCsPlayerLoginResMsg', {});
    expect(TGameData.getInstance()).toMatchObject({ uid: '9007199254740993', token: 'secret' });
    expect(manager.GetLoginResponded()).toBe(true);

    // With another time on the clock, a newly made guest would get another name, so equal accounts
    // prove that the stored one was used.
    setHost({ now: () => 5 });
    const later = openManager();
    later.GuestAccountLogin();
    expect(later.GetLoginLocalData().GetSelectLoginlet()).toEqual(selected);
    const lines = [...log.mock.calls, ...error.mock.calls].join('\n');
    // Makes sure that something was logged at all, as the next check would also pass for an empty
    // log. `guest17` is how the account's name begins.
    expect(lines).toContain('KEY_ACCOUNT_GUEST');
    expect(lines).not.toMatch(/secret|guest17/);
  });

  // One text isn't JSON, two are valid JSON but no object, and one is empty. Each leads to a new
  // guest without an error in the log.
  it.each(['<html>', 'null', '5', ''])('creates a new guest if the stored one is "%s"', (text) => {
    storage.set('KEY_ACCOUNT_GUEST', text);
    const manager = openManager();
    manager.GuestAccountLogin();
    expect(manager.GetGuestAccount()).toBe(`guest${NOW}100`);
    expect(error).not.toHaveBeenCalled();
  });

  it.each([
    ['HW', 1, 0],
    ['GuanWang', 0, 1],
    ['other', 0, 0],
  ])('starts the sign-in that belongs to the shop "%s"', (shop, huawei, weixin) => {
    // These spies still call the real functions, which do nothing here because the host isn't the
    // phone app.
    const signIns = [vi.spyOn(TsBridgeLogic, 'huaweiLogin'), vi.spyOn(TsBridgeLogic, 'wxLogin')];
    KyAppDefine.GameChannel = shop;
    openManager().NativeLogin();
    expect(signIns.map((signIn) => signIn.mock.calls.length)).toEqual([huawei, weixin]);
    for (const signIn of signIns) signIn.mockRestore();
  });
});

it('stores the accounts of internal builds under their own keys', () => {
  KyAppDefine.bInnerNet = true;
  new TGameData().randomCode('a');
  expect([storage.get('randomCode'), storage.get('LOCAL_randomCode')]).toEqual([null, 'a']);
});

describe('the phone app', () => {
  const from = 'platform_uid=no&channel=1&pkg_version=1.8.0';
  // The same `wxCode` is sent in two ways. For `HW` it is already a query and goes in unchanged;
  // otherwise it becomes the value of `code` and is encoded once more, so `%2B` turns into
  // `%252B`.
  it.each([
    ['HW', `player={"a":1}&sign=x%2By&pkg_platform=60001&${from}&login_type=16`],
    ['GuanWang', `code=player%3D%7B%22a%22%3A1%7D%26sign%3Dx%252By&pkg_platform=2&${from}&login_type=11`],
  ])("sends the phone's login code in the version for the shop %s", (shop, query) => {
    setHost({ kind: 'app' });
    KyAppDefine.GameSys = EnumGameSys.Native;
    KyAppDefine.GameChannel = shop;
    const data = new TGameData();
    data.wxCode = 'player={"a":1}&sign=x%2By';
    expect(data.getWxRequestData()).toBe(query);
  });
});

describe('the mini-game', () => {
  function launch(information: object) {
    setHost({ kind: 'wechat' });
    vi.stubGlobal('wx', { getLaunchOptionsSync: () => information });
    // Each launch needs a new instance, because the link is read only once per instance.
    const data = new TGameData();
    data.syncOptionReferrerInfo();
    return [data.pkg_platform, data.platform_uid, storage.get('pkg_platform'), storage.get('platform_uid')];
  }

  // Each result lists the package and user id in use, then the stored ones. An empty
  // `pkg_platform` in the link leads to `1`, not to the stored `old`, and neither `1` nor `no` is
  // ever stored. A referrer's `uid` counts only together with its `pkg_platform`.
  it.each([
    [{}, ['old', 'no', 'old', null]],
    [{ query: { weixinadinfo: '4711.x.y', uid: '8' } }, ['4711', '8', '4711', '8']],
    [{ query: { pkg_platform: '9', weixinadinfo: '4711' } }, ['9', 'no', '9', null]],
    [{ query: { pkg_platform: '' } }, ['1', 'no', 'old', null]],
    [{ referrerInfo: { extraData: { uid: '8' } } }, ['1', 'no', 'old', null]],
    [{ referrerInfo: { extraData: { pkg_platform: '6', uid: '8' } } }, ['6', '8', '6', '8']],
  ])('reads its package from the link %j', (information, found) => {
    storage.set('pkg_platform', 'old');
    expect(launch(information)).toEqual(found);
  });

  it('describes the device to the server once the host has provided the data', () => {
    openBench();
    setHost({ kind: 'wechat' });
    vi.stubGlobal('wx', { getLaunchOptionsSync: () => ({}) });
    const data = new TGameData();
    // Without the system data `login_head` stays null, so a later call tries again.
    expect(data.getReportRequestData()).toBe('login_type=4&pkg_platform=1&platform_uid=no&head_info=null');
    const wxSysInfo = { platform: 'ios', brand: 'b', model: 'iPhone 12<iPhone13,2>', system: 'iOS 16' };
    Ky.KyGameWorld.GetDataComponent().RegisterDataModule(KyModNamS.WorldConfData, { wxSysInfo });
    data.analyticWxData({ code: 'a&b' });
    // The model decides: it contains `iPhone`, hence device 2 and `ios`. The carrier is the
    // network type, still at its initial `wifi`.
    expect(data).toMatchObject({ device: 2, login_head: { os_type: 'ios', carrier: 'wifi' } });
    expect(data.getWxRequestData()).toBe(
      'code=a%26b&pkg_platform=1&platform_uid=no&channel=1&pkg_version=1.8.0&login_type=4&rawData=&signature=',
    );
    const head = new URLSearchParams(data.getReportRequestData()).get('head_info') ?? '';
    expect(JSON.parse(head)).toEqual(data.login_head);
  });
});
