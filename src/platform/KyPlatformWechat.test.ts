import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setHost, storage } from '../engine/index.ts';
import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { registerPlatform } from '../network/NetworkPlatform.ts';
import { openBench } from '../network/testBench.ts';
import { KyPlatformWechat } from './KyPlatformWechat.ts';
import { networkCalls } from './networkCalls.ts';
import { noteLaunch } from './noteLaunch.ts';
import { resourcePack } from './resourcePack.ts';
import { TGameData } from './TGameData.ts';

const untouched = { ...KyAppDefine };
type Heard = (...values: unknown[]) => void;
type Request = Record<string, unknown> & { success?: Heard; fail?: Heard; complete?: Heard };

/** Requests to the host, in their order. The test responds to them. */
let asked: [name: string, request: Request][];
let ears: Record<string, Heard>;
let answers: Record<string, (request: Request) => unknown>;
let bench: ReturnType<typeof openBench>;
let starts: number;
let platform: KyPlatformWechat;

const names = () => asked.splice(0).map(([name]) => name);
const last = (name: string) => asked.findLast(([known]) => known === name)?.[1] as Request;

beforeEach(() => {
  vi.useFakeTimers();
  [asked, ears, starts] = [[], {}, 0];
  answers = { getLaunchOptionsSync: () => ({}) };
  const host = new Proxy(
    { env: { USER_DATA_PATH: 'user' } },
    {
      get: (known, name: string) => {
        if (name in known) return known[name as 'env'];
        if (name === 'getRealtimeLogManager') return undefined;
        return (request: Request | Heard) => {
          if (typeof request === 'function') ears[name] = request;
          else asked.push([name, request]);
          return answers[name]?.(request as Request);
        };
      },
    },
  );
  vi.stubGlobal('wx', host);
  vi.stubGlobal('document', { hidden: true });
  setHost({ kind: 'wechat', random: () => 0.5 });
  bench = openBench();
  registerPlatform(networkCalls);
  const manager = { LoginGameWithWechat: () => starts++ };
  Object.assign(Ky.KyGameWorld, { GetGameComponent: () => ({ GetLoginManager: () => manager }) });
  platform = new KyPlatformWechat();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  setHost();
  Object.assign(KyAppDefine, untouched);
});

describe('the login', () => {
  const look = (networkType: string) => {
    vi.advanceTimersByTime(5000);
    last('getNetworkType').success?.({ networkType });
  };
  const failures = () => bench.heard.filter((event) => event.startsWith('EVENT_UI_DATA_LOGIN_FAIL')).length;

  it("continues without the player's data, and checks the network only if the host is slow", () => {
    platform.Login();
    last('login').success?.({ code: 'c' });
    last('getUserInfo').fail?.();
    vi.advanceTimersByTime(20_000);
    expect(names()).not.toContain('getNetworkType');
    expect([starts, TGameData.getInstance().wxCode]).toEqual([1, 'c']);
  });

  it('fails at the third check without a network, accepts a late response, and then retries without an error', () => {
    platform.Login();
    for (const type of ['none', 'none', 'wifi', 'none', 'none']) look(type);
    expect(failures()).toBe(0);
    const first = last('login');
    look('none');
    expect(failures()).toBe(1);
    first.success?.({ code: 'late' });
    last('getUserInfo').fail?.();
    expect(starts).toBe(1);

    platform.Login();
    last('login').fail?.();
    names();
    vi.advanceTimersByTime(5000);
    expect([names(), failures()]).toEqual([['login'], 1]);
  });

  it("fails if the host does not respond, and does not wait for the player's data", () => {
    platform.Login();
    for (let i = 0; i < 6; i++) look('wifi');
    expect(failures()).toBe(0);
    vi.advanceTimersByTime(5000);
    expect(failures()).toBe(1);

    platform.Login();
    last('login').success?.({ code: 'c' });
    vi.advanceTimersByTime(5000);
    last('getUserInfo').success?.({});
    expect(starts).toBe(1);
  });

  it('ignores responses to earlier logins once one has succeeded', () => {
    const open = () => {
      platform.Login();
      return last('login');
    };
    const [first, second, third] = [open(), open(), open()];
    second.success?.({ code: 'second' });
    last('getUserInfo').fail?.();
    first.success?.({ code: 'first' });
    third.fail?.();
    const repeat = open();
    // the server has accepted the login with the code "second", so the game ends all others, including `repeat`
    platform.EndLogins();
    repeat.success?.({ code: 'repeat' });
    vi.advanceTimersByTime(60_000);
    expect([starts, failures(), TGameData.getInstance().wxCode]).toEqual([1, 0, 'second']);
    expect(names()).not.toContain('getNetworkType');
    open().success?.({ code: 'after the connection was lost' });
    last('getUserInfo').fail?.();
    expect(starts).toBe(2);
  });

  it('offers a restart only if the host has refused the login', () => {
    const logIn = vi.fn();
    platform.ShowLoginFailure('<b>', logIn);
    bench.confirm();
    expect([bench.boxes, logIn.mock.calls.length]).toEqual([['&lt;b&gt;'], 1]);
    platform.Login();
    last('login').success?.({});
    platform.Login();
    last('login').fail?.();
    expect(failures()).toBe(2);
    platform.ShowLoginFailure('<b>', logIn);
    expect(bench.boxes[1]).toBe('登录失败,请检查网络后重新启动游戏');
    bench.confirm();
    const repair = last('showModal');
    names();
    repair.complete?.({ confirm: false });
    expect([names(), logIn.mock.calls.length]).toEqual([[], 2]);
    repair.complete?.({ confirm: true });
    expect([names(), logIn.mock.calls.length]).toEqual([['exitMiniProgram'], 2]);
  });
});

it('shares an open card, and names the inviter in an invitation', () => {
  bench.network.GetNetSender();
  const player = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData);
  player?.SetUserID(123);
  platform.Share('invite');
  KyAppDefine.shareCardsArr = [{ isOpen: true, shareId: 'id', URL: 'picture' }];
  KyAppDefine.shareCardTitlesArr = ['title'];
  platform.Share();
  expect(asked.map(([, message]) => message)).toEqual([
    { title: '云霄猎影', query: 'shareFish=0&sharetype=invite&inviteUID=123' },
    { title: 'title', imageUrl: 'picture', imageUrlId: 'id', query: 'shareFish=0' },
  ]);
});

it('stores how the player came at each show, and keeps the share picture and the inviter', () => {
  const note = (launch: Parameters<typeof noteLaunch>[0]) => {
    noteLaunch(launch);
    const { nWechatSourceType, strWechatSourceID, strClickSharePic, nReceiveInviteIDInfo } = Ky;
    return [nWechatSourceType, strWechatSourceID, strClickSharePic, nReceiveInviteIDInfo];
  };
  const query = { weixinadinfo: '47.x', filename: 'a.png', sharetype: 'invite', inviteUID: '77' };
  expect(note({ query, scene: 1089 })).toEqual([1, '47', 'a.png', '77']);
  expect(Ky.bReceiveEnterGameFromTop).toBe(true);
  expect(note({ query: { weixinInvite: 5, sharetype: 'friend' } })).toEqual([3, '5', 'a.png', '77']);
  expect(note({ referrerInfo: { appId: 'x' }, scene: 1001 })).toEqual([2, 'x', 'a.png', '77']);
  expect(note({})).toEqual([null, null, 'a.png', '77']);
  expect(Ky.bReceiveEnterGameFromTop).toBe(false);
});

describe('at the start', () => {
  const phone = { platform: 'android', system: 'Android 10', windowWidth: 400, windowHeight: 800 };
  it.each([
    [{ platform: 'ios', model: 'iPhone 7<iPhone9,1>' }, false],
    [{ platform: 'ios', model: 'iPhone 8<iPhone10,1>' }, true],
    [{ platform: 'ios', model: 'iPhone' }, false],
    [{}, true],
    [{ system: 'Android 6.0.1' }, false],
    [{ windowHeight: 799 }, false],
  ])('%j has effects: %s', (device, hasEffects) => {
    platform.InitOnePlatform();
    last('getSystemInfo').success?.({ model: '', ...phone, ...device });
    expect(KyAppDefine.bEffectOpen).toBe(hasEffects);
  });

  it('keeps the stored choice of effects, and sets the values for the mini-game', () => {
    storage.set('Ky_Global_FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE', '0');
    platform.InitOnePlatform();
    storage.remove('Ky_Global_FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE');
    expect(names()).not.toContain('getSystemInfo');
    const { nPacketClientType, deviceType, nADWallVersionCode, strLobbyTag } = KyAppDefine;
    expect([nPacketClientType, deviceType, nADWallVersionCode, strLobbyTag]).toEqual([
      2,
      6,
      1954,
      'duviradiva0001',
    ]);
  });

  it('rewards a video that was watched to its end', () => {
    const heard: Record<string, Heard> = {};
    const load = vi.fn(async () => {});
    const video = Object.fromEntries(
      ['onLoad', 'onError', 'onClose'].map((name) => [
        name,
        (ear: Heard) => Object.assign(heard, { [name]: ear }),
      ]),
    );
    answers.createRewardedVideoAd = () => ({ ...video, load });
    platform.InitOnePlatform();
    const rewarded = vi.fn();
    Ky.notification.on('ADPLAY_COMPLATE', rewarded);
    heard.onLoad();
    expect(platform.CheckADCanPlay()).toBe(true);
    heard.onClose({ isEnded: false });
    expect([platform.CheckADCanPlay(), rewarded.mock.calls.length]).toEqual([false, 0]);
    heard.onClose({ isEnded: true });
    heard.onClose();
    expect([rewarded.mock.calls.length, load.mock.calls.length]).toEqual([2, 4]);
  });
});

describe('the resource pack', () => {
  let disk: Map<string, string>;
  let archive: Record<string, string> | null;
  let locked: string;
  let course: string[] = [];
  Ky.notification.on('GLOBAL_RES_DOWN_FAIL', () => course.push('fail'));

  beforeEach(() => {
    [disk, archive, locked, course] = [new Map(), { 'res/version.txt': '10013', 'res/a/b': 'new' }, '', []];
    resourcePack.nDownResTimes = 0;
    const reply = (request: Request, answer: unknown) =>
      setTimeout(() => (answer === undefined ? request.fail?.('no') : request.success?.(answer)));
    const below = (path: string) => [...disk.keys()].filter((file) => file.startsWith(`${path}/`));
    const files = {
      readFile: (request: Request) => {
        const data = disk.get(request.filePath as string);
        reply(request, data === undefined ? undefined : { data });
      },
      writeFileSync: (path: string, text: string) => disk.set(path, text),
      readdir: (request: Request) => {
        const path = request.dirPath as string;
        const inside = below(path).map((file) => file.slice(path.length + 1).split('/')[0]);
        reply(request, inside.length > 0 ? { files: [...new Set(inside)] } : undefined);
      },
      stat: (request: Request) =>
        reply(request, { stats: { isDirectory: () => !disk.has(request.path as string) } }),
      unlink: (request: Request) => {
        const path = request.filePath as string;
        reply(request, path !== locked && disk.delete(path) ? {} : undefined);
      },
      unzip: (request: Request) => {
        if (archive) for (const [path, text] of Object.entries(archive)) disk.set(`user/${path}`, text);
        reply(request, archive ? {} : undefined);
      },
    };
    answers.getFileSystemManager = () => files;
    answers.downloadFile = (request) => {
      course.push('download');
      reply(request, { tempFilePath: 'temporary' });
    };
    Object.assign(Ky.KyGameWorld, {
      StartLoadGameScene: () => course.push('game'),
      ShowDownLoadLoading() {},
      HideWhiteLayer() {},
    });
  });

  const run = async () => {
    resourcePack.PrepareWXRes();
    await vi.advanceTimersByTimeAsync(60_000);
    return course.splice(0).join(' ');
  };

  it('is downloaded once, and replaces an older one', async () => {
    disk.set('user/res/version.txt', '10012 ok').set('user/res/old/deep/file', 'x').set('user/other', 'x');
    expect(await run()).toBe('download game');
    expect(Object.fromEntries(disk)).toEqual({
      'user/other': 'x',
      'user/res/version.txt': '10013 ok',
      'user/res/a/b': 'new',
    });
    expect(await run()).toBe('game');
    disk.set('user/res/version.txt', '10013 ok\n');
    expect(await run()).toBe('download game');
  });

  it.each(['an error page', 'another version', 'a file that stays'])(
    'is given up after four downloads with %s',
    async (fault) => {
      if (fault === 'an error page') archive = null;
      if (fault === 'another version') archive = { 'res/version.txt': '10012' };
      if (fault === 'a file that stays') {
        locked = 'user/res/old';
        disk.set(locked, 'x');
      }
      expect(await run()).toBe('download download download download fail');
    },
  );
});

it('reports the start to the server once the host has described the device', () => {
  KyAppDefine.nPacketClientType = 2;
  return import('../framework/data/KyWorldConfDataModule.ts').then(({ KyWorldConfDataModule }) => {
    const module = new KyWorldConfDataModule();
    module.onLoad();
    last('getSystemInfo').success?.({ platform: 'ios', model: 'iPhone 7 <x>', brand: 'b', system: 'iOS 16' });
    expect([module.GetWechatPlatForm(), module.strDeviceModel]).toEqual(['ios', 'IPHONE7<X>']);
    expect(bench.requests.at(-1)?.address).toContain('event_type=user_download_start');
    expect(bench.heard).not.toContain(KyEventType.EVENT_UI_DATA_LOGIN_FAIL);
  });
});
