import { beforeAll, expect, it, vi } from 'vitest';
import accounts from '../../../resources/LocalRes/LocalPrefab/local_choose_login_node.ts';
import reconnect from '../../../resources/prefab/FishingCommon/fishing_commonReconnect_panel.ts';
import login from '../../../resources/prefab/FishingLogin/fishing_login_panel.ts';
import hall from '../../../resources/prefab/FishingWorld/fishing_worldBg_panel.ts';
import loading from '../../../resources/prefab/FishingWorld/fishing_worldLoading_panel.ts';
import topBar from '../../../resources/prefab/FishingWorld/THallInfoTopNode.ts';
import { type Component, loader, registerTemplates, setHost } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { wire } from '../../network/wire.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { DuDoreingGameEnterLogic } from '../flow/DuDoreingGameEnterLogic.ts';
import { openApp } from '../flow/testBench.ts';
import { DuDoreingCommonReconnectLogic } from '../widgets/DuDoreingCommonReconnectLogic.ts';
import { DuDoreingWorldLoadingPaneLogic } from './DuDoreingWorldLoadingPaneLogic.ts';
import { KyLoginPanelLogic } from './KyLoginPanelLogic.ts';
import { KyUIChooseLoginLogic } from './KyUIChooseLoginLogic.ts';
import { THallInfoTopNodeLogic } from './THallInfoTopNodeLogic.ts';

registerTemplates({
  'LocalRes/LocalPrefab/local_choose_login_node': accounts,
  'prefab/FishingCommon/fishing_commonReconnect_panel': reconnect,
  'prefab/FishingLogin/fishing_login_panel': login,
  'prefab/FishingWorld/fishing_worldBg_panel': hall,
  'prefab/FishingWorld/fishing_worldLoading_panel': loading,
  'prefab/FishingWorld/THallInfoTopNode': topBar,
});

const SECOND = 64;
let now = 1_700_000_000;
const codes: (string | null)[] = [];
let game: Awaited<ReturnType<typeof openApp>>;

beforeAll(async () => {
  setHost({ now: () => now * 1000, steady: () => now * 1000 });
  const { load } = loader;
  vi.spyOn(loader, 'load').mockImplementation(async (kind, path, progress) =>
    kind === 'atlas' ? ({ frames: new Map() } as never) : load(kind, path, progress),
  );
  TGameData.getInstance().randomCode('guest1|a-b');
  TGameData.getInstance().localStorageHistoryLoginData('A-B|C <b>x</b>');
  game = await openApp();
  const { get } = wire;
  wire.get = (address, ...more) => {
    const { pathname, searchParams } = new URL(address, 'http://server');
    if (pathname.endsWith('login')) codes.push(searchParams.get('random_code'));
    return get(address, ...more);
  };
  game.answers = {
    zadEruve: { switchParameter: { double: {} } },
    appMainVersion: {},
    announcement: { ret: 0, cur_time: now, announcements: [] },
    '/svr/login': { ret: 0, login_info: { uid: 7, nick: '星河', token: 'x', gateAddr: 'ws://gate' } },
  };
  game.tablesArrive();
});

const panels = () => Ky.KyGameWorld.GetUIComponent();

function open<Logic extends Component>(Kind: (new () => Logic) & { readonly className: string }): Logic {
  const { UIID } = new Kind() as unknown as { UIID: KyUIIDDefine };
  const logic = panels().mapUILogic.get(UIID)?.getComponent(Kind);
  if (!logic) throw new Error(`The panel ${KyUIIDDefine[UIID]} is not open.`);
  return logic;
}
const openIds = () => [...panels().mapUILogic.keys()].map((id) => KyUIIDDefine[id]);
const HALL = ['FISHING_UITYPE_WORLD_BG', 'HALL_TOPINFO'];

const { CS_MSG_PLAYER_LOGIN, CS_MSG_GAME_YESTERDAY_KILLED_GOLD: START_UP } = ZbNetCommond;

/** Lets the player log in. The server sends its response and then `others` further messages. */
async function admit(others: number) {
  await game.step(4);
  const socket = game.sockets[game.sockets.length - 1];
  socket.open();
  await game.step(4);
  const user_info = { uid: 7, nick_name: '星<河>', gold: 5000, diamond: 12 };
  socket.push(CS_MSG_PLAYER_LOGIN, 'PbCsPlayerLoginResMsg', { user_info });
  for (let i = 0; i < others; i++) socket.push(START_UP);
  return socket;
}

// The tests follow one player: each starts where the previous one has ended.

it('shows the last account and logs in with it once, even if other buttons are tapped after that', async () => {
  await game.step(10);
  const panel = open(KyLoginPanelLogic);
  expect(panel.nickNameText.text).toBe('A-B|C <b>x</b>');
  expect(panel.labelLoginTips.node.active).toBe(false);
  panel.OnClickLoginBtn();
  panel.OnClickLoginBtn();
  panel.OnClickChooseBtn();
  panel.OnClickOpenAppServer();
  expect(panel.labelLoginTips.text).toBe('登录游戏中...');
  await game.step(10);
  expect(openIds()).toEqual(['FISHING_UITYPE_LOGIN', 'FISHING_UITYPE_WORLDLOADING']);
  expect(codes.splice(0)).toEqual(['guest1|a-b']);
});

it('shows on the login panel why the login was refused, and doesn’t retry', async () => {
  game.sockets[0].open();
  await game.step(4);
  const ret = { err_code: 9, err_msg: '账号已被封停' };
  game.sockets[0].push(CS_MSG_PLAYER_LOGIN, 'PbCsPlayerLoginResMsg', { ret });
  await game.step(20 * SECOND);
  expect(openIds()).toEqual(['FISHING_UITYPE_LOGIN']);
  const { labelLoginTips } = open(KyLoginPanelLogic);
  expect([labelLoginTips.node.active, labelLoginTips.text]).toEqual([true, '账号已被封停']);
  expect([codes, game.sockets.length]).toEqual([[], 1]);

  // the login fails before the loading screen has opened
  open(KyLoginPanelLogic).OnClickLoginBtn();
  game.send(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, '服务器已满');
  await game.step(20 * SECOND);
  expect(openIds()).toEqual(['FISHING_UITYPE_LOGIN']);
  expect(open(KyLoginPanelLogic).labelLoginTips.text).toBe('服务器已满');
  codes.length = 0;
});

it('creates a new guest if the field is empty, and otherwise sends the typed code', async () => {
  const choose = () => {
    open(KyLoginPanelLogic).OnClickChooseBtn();
    return open(KyUIChooseLoginLogic);
  };
  const refuse = async () => {
    game.send(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, 'no');
    await game.step(SECOND);
  };
  let chooser = choose();
  expect(chooser.accountEditbox.text).toBe('guest1|a-b');
  chooser.accountEditbox.text = '';
  chooser.OnClickLogin();
  await game.step(10);
  expect(codes[0]).toMatch(/^guest\d+$/);
  await refuse();

  chooser = choose();
  // a copied code can have spaces around it
  chooser.accountEditbox.text = ' x&login_type=4|a-b ';
  chooser.OnClickLogin();
  // the window has closed, so a second tap hits the login button that was below it: this must not log in again
  open(KyLoginPanelLogic).OnClickLoginBtn();
  expect(codes.splice(0).slice(1)).toEqual(['x&login_type=4|a-b']);
});

it('opens the hall after the fifth message, and never moves the progress bar backwards', async () => {
  await game.step(10);
  const panel = open(DuDoreingWorldLoadingPaneLogic);
  const shown = panel.labelPercent.text;
  panel.HandleLoadCurrentProgress(0, 1000, 1, 'fishing_world_ui_plist');
  panel.HandleLoadCurrentProgress(0, 2, 2, 'room1');
  expect(panel.labelPercent.text).toBe(shown);
  expect(panel.labelTips.text).not.toContain('网络');
  now += 11;
  await game.step(1);
  expect(panel.labelTips.text).toContain('网络');
  const socket = await admit(3);
  await game.step(SECOND);
  expect(openIds()).toEqual(['FISHING_UITYPE_WORLDLOADING']);
  expect(panel.labelPercent.text).toBe('<color=#3E8BFF><b>99.00%</b></c> ');
  socket.push(START_UP);
  await game.step(4);
  DuDoreingGameEnterLogic.StartWorldLoading();
  await game.step(10);
  expect(openIds()).toEqual(HALL);
  const { coinlabel, diamondlabel, ticketlabel } = open(THallInfoTopNodeLogic);
  expect([coinlabel, diamondlabel, ticketlabel].map(({ text }) => text)).toEqual(['5000', '12', '0']);
  expect(Fish.GetLocalData().GetGlobalLocalData('IS_ENTERFISH_FROMLOGIN')).toBe(false);
});

it('delays the welcome windows while a full-screen panel covers the hall, and reports a new day once', async () => {
  const days = vi.fn();
  Ky.KyGameWorld.GetEventComponent().AddListener(days, DuDoreingEvent.EVENT_NEW_DAY, 'test', game);
  TPlayerInfo.getInstance().hasNewAnnounceNeedShowInLobby = true;
  const canShow = vi.spyOn(panels(), 'CanShowUI').mockReturnValue(true);
  const isOpen = vi.spyOn(panels(), 'IsOpen').mockReturnValue(true);
  game.taken(game.shown);
  game.send(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
  await game.step(4);
  expect(game.shown).toEqual([]);
  isOpen.mockRestore();
  await game.step(2);
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_WORLD_NOTICE']);
  canShow.mockRestore();

  expect(days).not.toHaveBeenCalled();
  now += 86_400;
  await game.step(SECOND);
  expect(days).toHaveBeenCalledOnce();
});

const { PROCEDURE_WORLDRECONNECT, PROCEDURE_WORLDMAIN } = DuDoreingSceneProcedureDefine;
const loseLine = () => game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, PROCEDURE_WORLDRECONNECT);

it('returns to the hall after a reconnect, even if the new connection is lost as well', async () => {
  const restored = vi.fn();
  const { EVENT_WORLD_LOGIC_RECONNECTSUCCESS } = KyEventType;
  Ky.KyGameWorld.GetEventComponent().AddListener(restored, EVENT_WORLD_LOGIC_RECONNECTSUCCESS, 'test', game);
  codes.length = 0;
  TGameData.getInstance().setWXPayLocal('paid');
  loseLine();
  loseLine();
  expect(codes).toHaveLength(1);
  await admit(3);
  await game.step(SECOND);
  expect(restored).not.toHaveBeenCalled();
  loseLine();
  expect(codes).toHaveLength(2);
  game.asked.length = 0;
  await admit(4);
  await game.step(2);
  // after the reconnect, the game reports the payment that the server hasn't confirmed
  expect(game.asked.filter((path) => path.includes('/pay/'))).toHaveLength(1);
  TGameData.getInstance().setWXPayLocal(null);
  expect([restored.mock.calls.length, game.procedure()]).toEqual([1, PROCEDURE_WORLDMAIN]);
  expect(openIds()).toEqual(HALL);
  expect(Fish.GetCurrentGameRoot().GetFishingTableLogicModule().GetIsShowReconnect()).toBe(false);
});

it('waits for the end of maintenance, then logs in automatically; players on the white list log in at once', async () => {
  const time = { write_time: now - 5, end_time: now + 600 };
  const maintenance = { id: 1, level: 1, status: 0, atype: null, title: '', text: '', ...time };
  const announce = (white_user: boolean, ...announcements: object[]) => {
    game.answers.announcement = { ret: 0, cur_time: now, announcements, white_user };
  };
  announce(true, maintenance);
  game.send(KyEventType.EVENT_WEB_NOTICE, [maintenance], true);
  codes.length = 0;
  loseLine();
  expect(codes).toHaveLength(1);
  await admit(4);
  await game.step(2);
  expect(openIds()).toEqual(HALL);

  announce(false, maintenance);
  game.send(KyEventType.EVENT_WEB_NOTICE, [maintenance], false);
  codes.length = 0;
  loseLine();
  expect(game.shown).toContain('FISHING_UITYPE_COMMON_NOTICE');
  await game.step(5);
  // maintenance ends earlier than announced
  announce(false);
  await game.step(50 * SECOND);
  expect([codes, open(DuDoreingCommonReconnectLogic).sprReconnectBg.active]).toEqual([[], false]);
  await game.step(11 * SECOND);
  expect([codes.length, open(DuDoreingCommonReconnectLogic).sprReconnectBg.active]).toEqual([1, true]);
  await admit(4);
  await game.step(2);
  expect(openIds()).toEqual(HALL);
});

it('returns to the login if the server can’t be reached', async () => {
  loseLine();
  await game.step(4);
  for (let attempt = 0; attempt < 2; attempt++) {
    game.sockets[game.sockets.length - 1].fail();
    await game.step(4);
  }
  expect([game.boxes.at(-1), openIds()]).toEqual(['网络连接失败', HALL]);
  game.confirm();
  await game.step(20);
  expect(openIds()).toEqual(['FISHING_UITYPE_LOGIN']);
  expect(open(KyLoginPanelLogic).labelLoginTips.text).toBe('网络连接失败');
});

it('returns to the login and shows why if the reconnect is refused, and doesn’t retry', async () => {
  open(KyLoginPanelLogic).OnClickLoginBtn();
  await admit(4);
  await game.step(SECOND);
  expect(openIds()).toEqual(HALL);
  loseLine();
  await game.step(4);
  const sockets = game.sockets.length;
  const socket = game.sockets[sockets - 1];
  socket.open();
  await game.step(4);
  codes.length = 0;
  const ret = { err_code: 9, err_msg: '账号已被封停' };
  socket.push(CS_MSG_PLAYER_LOGIN, 'PbCsPlayerLoginResMsg', { ret });
  await game.step(20 * SECOND);
  expect(openIds()).toEqual(['FISHING_UITYPE_LOGIN']);
  expect(open(KyLoginPanelLogic).labelLoginTips.text).toBe('账号已被封停');
  expect([codes, game.sockets.length]).toEqual([[], sockets]);
});

it('returns to the login if the login fails before the reconnect window has opened', async () => {
  open(KyLoginPanelLogic).OnClickLoginBtn();
  await admit(4);
  await game.step(SECOND);
  expect(openIds()).toEqual(HALL);
  loseLine();
  game.send(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, '网络不给力');
  await game.step(SECOND);
  expect(open(KyLoginPanelLogic).labelLoginTips.text).toBe('网络不给力');
});
