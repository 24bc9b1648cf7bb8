import { beforeAll, expect, it, vi } from 'vitest';
import { findBlockingNotice } from '../../app/login/findBlockingNotice.ts';
import { KySceneWorldProcedureDefine as Login } from '../../app/login/KySceneWorldProcedureDefine.ts';
import { KySceneWorldProcedureLogin } from '../../app/login/KySceneWorldProcedureLogin.ts';
import { setHost } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { TNetWorkWaitLogic } from '../../network/TNetWorkWaitLogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine as Game } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { KyNetFishingReceiver } from '../messages/KyNetFishingReceiver.ts';
import { DuDoreingGameEnterLogic } from './DuDoreingGameEnterLogic.ts';
import { openApp } from './testBench.ts';

const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
const SECOND = 64;
const NOW = 1_700_000_000;

let game: Awaited<ReturnType<typeof openApp>>;
beforeAll(async () => {
  setHost({ now: () => NOW * 1000 });
  game = await openApp();
});

const announcement = (...announcements: object[]) => ({ ret: 0, cur_time: NOW, announcements });
const running = {
  ...{ id: 1, status: 0, level: 0, atype: null, write_time: NOW - 9, end_time: NOW, title: '', text: '' },
};

// One player's session. Each test continues where the previous one has ended.

it('waits for the tables before the login', async () => {
  await game.step(SECOND);
  expect(game.procedure()).toBe(String(Login.PROCEDURE_INIT));
  game.tablesArrive();
  await game.step(4);
  expect(game.procedure()).toBe(String(Login.PROCEDURE_NOTICE));
});

it('requests announcements until they arrive, and shows a message box after several failures', async () => {
  const { FISHING_UITYPE_COMMON_COMMONBOX } = KyUIIDDefine;
  const asked = () => game.taken(game.asked).length;
  await game.step(5.5 * SECOND);
  expect([asked(), game.boxes.length]).toEqual([3, 0]);
  await game.step(10 * SECOND);
  expect([asked(), game.boxes.length]).toEqual([0, 1]);
  game.confirm();
  expect(asked()).toBe(1);
  await game.step(7 * SECOND);
  expect([asked(), game.boxes.length]).toEqual([2, 2]);
  // the game requests the announcements again when another message box replaces the error message
  game.send(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_COMMON_COMMONBOX, '');
  await game.step(1);
  expect(asked()).toBe(1);
});

it.each([
  ['without a kind', {}, true],
  ['of kind 0', { atype: 0 }, true],
  ['of another kind', { atype: 1 }, false],
  ['that ended a second ago', { end_time: NOW - 1 }, false],
  ['that begins in a second', { write_time: NOW + 1, end_time: NOW + 9 }, false],
])('an announcement %s (%j) blocks the login: %s', (_name, changes, blocks) => {
  expect(findBlockingNotice([{ atype: 2 }, { ...running, ...changes }]) !== undefined).toBe(blocks);
});

it('keeps players out during maintenance, checks every minute, and shows the login when it is over', async () => {
  const tell = (white: boolean, ...list: PBSysAnnouncementItem[]) =>
    game.send(KyEventType.EVENT_WEB_NOTICE, list, white);
  tell(false, running);
  game.taken(game.asked);
  game.taken(game.shown);
  await game.step(59 * SECOND);
  expect([game.procedure(), game.asked, game.shown]).toEqual([String(Login.PROCEDURE_NOTICE), [], []]);
  await game.step(2 * SECOND);
  expect(game.taken(game.asked)).toEqual(['/qa/api/announcement']);
  tell(true, running);
  tell(false);
  expect(game.procedure()).toBe(String(Login.PROCEDURE_LOGIN));
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_LOGIN']);
  game.send(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, 5);
  expect(KySceneWorldProcedureLogin.strLoginFailure).toBe('5');
  expect(KyAppDefine.GetGameType()).toBe(GameType.enumGameTypeWorld);
});

it('enters the game after the login, and delivers earlier messages in order', async () => {
  const received: number[] = [];
  const { OnNetMessage } = KyNetFishingReceiver.prototype;
  vi.spyOn(KyNetFishingReceiver.prototype, 'OnNetMessage').mockImplementation(function (
    this: KyNetFishingReceiver,
    command,
    body,
  ) {
    received.push(command);
    OnNetMessage.call(this, command, body);
  });
  game.answers['/svr/login'] = { ret: 0, login_info: { uid: 7, token: 'x', gateAddr: 'ws://gate' } };
  Ky.KyGameWorld.GetGameComponent().GetLoginManager().StartLogin();
  DuDoreingGameEnterLogic.StartWorldLoading();
  expect([game.procedure(), KySceneWorldProcedureLogin.strLoginFailure]).toEqual([
    Game.PROCEDURE_WORLDINIT,
    null,
  ]);
  await game.step(2);
  expect([game.procedure(), game.taken(game.shown)]).toEqual([Game.PROCEDURE_WORLDLOADING, []]);
  await game.step(8);
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_WORLDLOADING']);

  const socket = game.sockets[0];
  socket.open();
  await game.step(3);
  const { CS_MSG_GAME_YESTERDAY_KILLED_GOLD, CS_MSG_PLAYER_LOGIN } = ZbNetCommond;
  socket.push(CS_MSG_GAME_YESTERDAY_KILLED_GOLD);
  expect(received).toEqual([]);
  socket.push(CS_MSG_PLAYER_LOGIN, 'PbCsPlayerLoginResMsg', { user_info: { uid: 7 } });
  socket.push(CS_MSG_GAME_YESTERDAY_KILLED_GOLD);
  expect(received).toEqual([
    CS_MSG_GAME_YESTERDAY_KILLED_GOLD,
    CS_MSG_PLAYER_LOGIN,
    CS_MSG_GAME_YESTERDAY_KILLED_GOLD,
  ]);
  expect(KyAppDefine.GetGameType()).toBe(GameType.enumGameTypeFishingOnline);
});

it('changes from the hall to a room only if the server lets the player in', () => {
  game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, Game.PROCEDURE_WORLDMAIN);
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_WORLD_BG']);
  game.send(DuDoreingEvent.EVENT_WORLD_LOGIC_ENTERROOMRESULT, 2, 1);
  expect([game.procedure(), Fish.IsInFishingLobby()]).toEqual([Game.PROCEDURE_WORLDMAIN, true]);
  const hallLeft = vi.fn();
  Ky.KyGameWorld.GetEventComponent().AddListener(
    hallLeft,
    DuDoreingEvent.EVENT_SCENE_EXITWORLD,
    'test',
    game,
  );
  game.send(DuDoreingEvent.EVENT_WORLD_LOGIC_ENTERROOMRESULT, 2, 0);
  expect([game.procedure(), hallLeft.mock.calls.length]).toEqual([Game.PROCEDURE_ROOMINIT, 1]);
  expect(Fish.GetCurrentGameRoot().GetFishingTableLogicModule().GetCurrentRoomType()).toBe(2);
});

it('sends no heartbeat while it reconnects in the hall', () => {
  const heartbeats = Fish.GetCurrentGameRoot().GetFishingNetManager();
  expect(heartbeats.bStartSendKeepHeartbeat).toBe(true);
  game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, Game.PROCEDURE_WORLDRECONNECT);
  expect(heartbeats.bStartSendKeepHeartbeat).toBe(false);
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_COMMON_RECONNECT']);
});

it('leaves the game in four frames, and stays logged out until the player logs in again', async () => {
  const modules = () => [...Fish.GetCurrentGameRoot().mapModule.keys()];
  const [tableLogic, effects, ...others] = modules();
  const oldServerData = Fish.GetServerData();
  const awaited = TNetWorkWaitLogic.instance?.currentSendMsgIdMap;
  awaited?.set(ZbNetCommond.CS_MSG_GAME_PLAYER_ATTACH_MAIL, new Uint8Array(16));
  Ky.KyGameWorld.GetNetWorkComponent().GetChannel().Run();
  game.taken(game.asked);
  errors.mockClear();
  // the player has just left a room
  Fish.GetCurrentGameRoot().GetFishingTableLogicModule().SetLastRoomType(2);
  Fish.GetCurrentGameRoot().GetFishingTableLogicModule().SetCurrentRoomType(-1);
  const givenBack = vi.spyOn(Ky.KyGameWorld.GetResourceComponent(), 'ReleasePlistModuleByModuleName');
  const leave = () => game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, Game.PROCEDURE_READYLEAVEFISHING);
  leave();
  await game.step(2);
  expect(modules()).toEqual(others);
  expect(givenBack.mock.calls).toEqual([['room2']]);
  leave();
  await game.step(1);
  expect(game.scene()?.Name()).toBe('SCENE_FISHING_GAME');
  await game.step(1);
  expect(game.scene()?.Name()).toBe('SCENE_WORLD_LOGIN');
  expect(modules()).toEqual([...others, tableLogic, effects]);
  expect(Fish.GetServerData()).not.toBe(oldServerData);
  expect(awaited?.size).toBe(0);
  expect(errors.mock.calls).toEqual([]);

  game.answers = { zadEruve: { switchParameter: { double: {} } }, appMainVersion: {} };
  game.answers.announcement = announcement();
  await game.step(60 * 8, 1 / 8);
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_LOGIN']);
  expect(game.asked.filter((path) => path.endsWith('login'))).toEqual([]);
  expect(game.sockets.map(({ readyState }) => readyState)).toEqual([3, 3]);
});
