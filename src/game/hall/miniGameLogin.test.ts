/*
 * Runs the app's login inside a simulated WeChat host, first with a host that refuses and then
 * with one that answers too late. The global wx object is replaced, and the tests watch the scene,
 * the message boxes, the requests and the sockets. The second test goes on with the app that the
 * first has opened, so they must run in this order.
 */
import { expect, it, vi } from 'vitest';
import loading from '../../../resources/prefab/FishingWorld/fishing_worldLoading_panel.ts';
import { loader, registerTemplates, setHost } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { wechat } from '../../framework/wechat.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { openApp } from '../flow/testBench.ts';

// The last check of the first test needs this template, as the loading panel opens after the
// login.
registerTemplates({ 'prefab/FishingWorld/fishing_worldLoading_panel': loading });

/**
 * In seconds, as the announcements' cur_time below; the host's clock gets it in milliseconds.
 */
const now = 1_700_000_000;
let game: Awaited<ReturnType<typeof openApp>>;

it('returns to the login and shows why if the host refuses the login', async () => {
  setHost({ kind: 'wechat', now: () => now * 1000 });
  // The real load is kept before it is replaced, so that everything but atlases still goes through
  // it. Atlases get an empty set of frames at once.
  const { load } = loader;
  vi.spyOn(loader, 'load').mockImplementation(async (kind, path, progress) =>
    kind === 'atlas' ? ({ frames: new Map() } as never) : load(kind, path, progress),
  );
  // Switches the host from refusing to accepting. Each attempt notes its value, so [false, true]
  // means one refused login and one accepted.
  let isKnown = false;
  const logins: boolean[] = [];
  const host: Record<string, (request: Record<string, (answer?: object) => void>) => unknown> = {
    login({ success, fail }) {
      logins.push(isKnown);
      if (isKnown) success({ code: 'code' });
      else fail();
    },
    getUserInfo: ({ fail }) => fail(),
    getLaunchOptionsSync: () => ({}),
    // the player cancels the host's message box, which offers to restart the game
    showModal: ({ complete }) => complete({ confirm: false }),
    getMenuButtonBoundingClientRect: () => ({ top: 0, left: 300 }),
  };
  // Calls that the table above doesn't list do nothing, so the app can use other functions of the
  // host without failing.
  vi.stubGlobal('wx', new Proxy(host, { get: (known, name: string) => known[name] ?? (() => {}) }));

  game = await openApp();
  game.answers = {
    zadEruve: { switchParameter: { double: { serverIndex: 0 } } },
    appMainVersion: {},
    announcement: { ret: 0, cur_time: now, announcements: [] },
    '/svr/login': { ret: 0, login_info: { uid: 7, token: 'x', gateAddr: 'ws://gate' } },
  };
  game.tablesArrive();
  await game.step(10 * 64);
  expect(game.scene()?.Name()).toBe('SCENE_WORLD_LOGIN');
  expect([logins, game.boxes.at(-1)]).toEqual([[false], '登录失败,请检查网络后重新启动游戏']);
  // Without a code from the host there is nothing to log in with, so the game's server must not
  // have been asked.
  expect(game.asked.some((path) => path.endsWith('/svr/login'))).toBe(false);

  isKnown = true;
  // Confirming the box starts the second attempt, which gets a code, asks the server and opens one
  // socket.
  game.confirm();
  await game.step(64);
  expect([logins, game.sockets.length]).toEqual([[false, true], 1]);
  expect(game.scene()?.Name()).toBe('SCENE_FISHING_GAME');
  expect(Ky.KyGameWorld.GetUIComponent().mapUILogic.has(KyUIIDDefine.FISHING_UITYPE_WORLDLOADING)).toBe(true);
});

it('ignores a late response from the host after another login has failed', async () => {
  let answerLate = (_answer: object) => {};
  // This login keeps its callback and doesn't answer, so it is still open when the next one fails.
  wechat().login = ({ success }) => {
    answerLate = success as typeof answerLate;
  };
  KyPlatformUtils.Login();
  wechat().login = ({ fail }) => fail?.();
  KyPlatformUtils.Login();
  await game.step(64);
  expect(game.scene()?.Name()).toBe('SCENE_WORLD_LOGIN');
  // Cleared after the failure, so that a request found at the end can come only from the late
  // answer.
  game.asked.length = 0;
  answerLate({ code: 'late' });
  await game.step(64);
  expect(game.asked).toEqual([]);
});
