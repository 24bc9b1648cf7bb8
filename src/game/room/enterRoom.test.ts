/*
 * Plays a user's way from the hall into rooms and back, in an app whose server is replaced by the
 * tests. Login and the first hall are set up once, and the tests share that running game, so each
 * one must bring the player back to the hall for the next. A test acts as the player through the
 * table logic, reads the resulting requests with asked(), pushes the server's replies with
 * answer(), refuse() or kick(), and moves time forward with game.step(). Nothing progresses
 * between steps by itself, so the number of steps before a check matters.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import reconnect from '../../../resources/prefab/FishingCommon/fishing_commonReconnect_panel.ts';
import roomLoading from '../../../resources/prefab/FishingRoom/fishing_roomLoading_panel.ts';
import rootNode from '../../../resources/prefab/FishingRoom/fishing_roomRootNode_panel.ts';
import hallGround from '../../../resources/prefab/FishingWorld/fishing_worldBg_panel.ts';
import hallLoading from '../../../resources/prefab/FishingWorld/fishing_worldLoading_panel.ts';
import { loader, registerTemplates } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { type Draft, decodeMessage } from '../../network/schema/codec.ts';
import type { PbCsGameEnterRoomResMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine as Step } from '../core/DuDoreingSceneProcedureDefine.ts';
import { tableLogic } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { DuDoreingGameEnterLogic } from '../flow/DuDoreingGameEnterLogic.ts';
import { openApp } from '../flow/testBench.ts';
import type { DuDoreingRoomLoadingLogic } from './DuDoreingRoomLoadingLogic.ts';

registerTemplates({
  'prefab/FishingCommon/fishing_commonReconnect_panel': reconnect,
  'prefab/FishingRoom/fishing_roomLoading_panel': roomLoading,
  'prefab/FishingRoom/fishing_roomRootNode_panel': rootNode,
  'prefab/FishingWorld/fishing_worldBg_panel': hallGround,
  'prefab/FishingWorld/fishing_worldLoading_panel': hallLoading,
});

const SECOND = 64;
/**
 * Bytes in front of the message body in a frame. The first four of them hold the command number,
 * which asked() compares with 110001.
 */
const HEADER = 16;
const { FISHING_UITYPE_ROOM_LOADING: LOADING, FISHING_UITYPE_ROOM_ROOTNODE: ROOM } = KyUIIDDefine;
const { EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM: LEFT } = DuDoreingEvent;

let game: Awaited<ReturnType<typeof openApp>>;
const open = (panel: KyUIIDDefine) => Ky.KyGameWorld.GetUIComponent().mapUILogic.has(panel);
/**
 * Looked up at each call, because reconnecting adds a socket and only the newest one counts.
 */
const socket = () => game.sockets[game.sockets.length - 1];

/** Returns the requests that the player has sent since the last call, for example "enter 1", "ready 1" or "leave 1". */
function asked() {
  // Emptying the list also drops frames with other commands, so a later call never sees them.
  const frames = socket().sent.splice(0);
  const requests = frames.filter(
    (frame) => new DataView(frame.buffer, frame.byteOffset).getUint32(0) === 110001,
  );
  return requests.map((frame) => {
    const request = decodeMessage('PbCsGameEnterRoomReqMsg', frame.subarray(HEADER));
    // Ready is tested first, so a request with both flags counts as "ready". This matches
    // answer(), which sets both flags for that kind.
    const kind = request?.ready ? 'ready' : request?.enter ? 'enter' : 'leave';
    return `${kind} ${request?.room_type}`;
  });
}

/**
 * Pushes the server's reply to a request written as asked() writes it: "ready 1" becomes enter
 * true, ready true and room_type 1, while "leave 1" has both flags false. Fields in more replace
 * the defaults. No request needs to be pending, so tests also use this for replies that the player
 * didn't ask for.
 */
function answer(request: string, more: Draft<PbCsGameEnterRoomResMsg> = {}) {
  const [kind, room] = request.split(' ');
  const flags = { enter: kind !== 'leave', ready: kind === 'ready', room_type: Number(room) };
  socket().push(110001, 'PbCsGameEnterRoomResMsg', { ...flags, room_players: [{ uid: 7 }], ...more });
}
const refuse = (request: string) => answer(request, { ret: { err_code: 99, err_msg: '满' } });

/**
 * Takes a new connection to the hall. The socket has to exist before it can open, and has to be
 * open before the login reply arrives, hence the steps between them. The player must be uid 7,
 * since answer() puts that uid into the room.
 */
async function enterHall() {
  await game.step(4);
  socket().open();
  await game.step(4);
  socket().push(100002, 'PbCsPlayerLoginResMsg', {
    user_info: { uid: 7, gold: 5000, pay_pao2: 1000 },
    config_info: { room_items: [1, 2].map((room_type) => ({ room_type })) },
  });
  for (let i = 0; i < 4; i++) socket().push(110024);
  await game.step(SECOND);
  expect(game.procedure()).toBe(Step.PROCEDURE_WORLDMAIN);
}

/**
 * Stops halfway on purpose: the room has loaded and the client has reported "ready", but the
 * server hasn't replied. The caller decides whether to send answer('ready …'), refuse, or break
 * off.
 */
async function enterRoom(room: number) {
  tableLogic().CheckAndEnterRoom(room);
  expect(asked()).toEqual([`enter ${room}`]);
  answer(`enter ${room}`);
  await game.step(SECOND);
  expect(asked()).toEqual([`ready ${room}`]);
}

beforeAll(async () => {
  // Taken before the spy replaces it; otherwise the replacement would call itself without end.
  // Only atlases are faked, with no frames, and everything else is really loaded.
  const { load } = loader;
  vi.spyOn(loader, 'load').mockImplementation(async (kind, path, progress) =>
    kind === 'atlas' ? ({ frames: new Map() } as never) : load(kind, path, progress),
  );
  game = await openApp();
  game.tablesArrive();
  game.answers = {
    zadEruve: { switchParameter: { double: {} } },
    appMainVersion: {},
    announcement: { ret: 0, cur_time: 1, announcements: [] },
    '/svr/login': { ret: 0, login_info: { uid: 7, token: 'x', gateAddr: 'ws://gate' } },
  };
  await game.step(10);
  Ky.KyGameWorld.GetGameComponent().GetLoginManager().StartLogin();
  DuDoreingGameEnterLogic.StartWorldLoading();
  await enterHall();
});

beforeEach(() => {
  game.boxes.length = 0;
  socket().sent.length = 0;
  // keeps the connection alive
  socket().push(1);
});

// All tests use the same player. Each test starts and ends in the hall.

const inHall = () => [game.procedure(), tableLogic().GetCurrentRoomType(), open(LOADING), open(ROOM)];
/**
 * Expected result of inHall(): hall procedure, no current room (-1), and neither the loading
 * screen nor the room on display.
 */
const HALL = [Step.PROCEDURE_WORLDMAIN, -1, false, false];

it('waits for the room and the server, and switches rooms without passing through the hall', async () => {
  await enterRoom(1);
  const panel = Ky.KyGameWorld.GetUIComponent().mapUILogic.get(LOADING);
  const loading = panel?.getComponent<DuDoreingRoomLoadingLogic>('DuDoreingRoomLoadingLogic');
  expect(loading?.labelPercent.text).toContain('99.00%');
  expect([open(LOADING), open(ROOM), game.procedure()]).toEqual([true, true, Step.PROCEDURE_ROOMMAIN]);
  answer('ready 1');
  await game.step(2);
  expect([open(LOADING), open(ROOM)]).toEqual([false, true]);

  const roomsLeft: number[] = [];
  // Notes which room is current at the moment of leaving. The expected [2, 2] shows that room 2 is
  // already current when room 1 is left for it, and still current when room 2 is left for the
  // hall.
  const note = () => roomsLeft.push(tableLogic().GetCurrentRoomType());
  Ky.KyGameWorld.GetEventComponent().AddListener(note, LEFT, 'test', roomsLeft);
  tableLogic().EnterNextRoomFromRoom(2);
  answer('leave 1');
  expect(asked()).toEqual(['leave 1', 'enter 2']);
  answer('enter 2');
  await game.step(SECOND);
  // the loading screen stays open until the server responds for room 2; its response for room 1 doesn't count
  expect([asked(), open(LOADING), open(ROOM)]).toEqual([['ready 2'], true, true]);
  answer('ready 2');
  await game.step(2);
  answer('leave 2');
  // the hall is still loading, so no request is sent
  expect([tableLogic().CheckAndEnterRoom(1), asked()]).toEqual([false, []]);
  await game.step(SECOND);
  expect([inHall(), roomsLeft]).toEqual([HALL, [2, 2]]);
});

// Each case gives a way to break off and the number of message boxes it brings up. The function
// kick is declared further down, which works because the arrow functions run only after the whole
// module has been evaluated.
it.each([
  ['is sent back', () => kick(0), 0],
  ['is refused', () => refuse('ready 1'), 1],
  [
    'loses the connection',
    () => game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, Step.PROCEDURE_ROOMRECONNECT),
    1,
  ],
])('returns to the hall if the player %s while the room loads', async (_case, stop, boxes) => {
  await enterRoom(1);
  stop();
  await game.step(2);
  expect(game.boxes).toHaveLength(boxes);
  // Counted before the box is confirmed, so that a higher count afterwards reveals a new
  // connection. In that case the player has to log in again through enterHall().
  const sockets = game.sockets.length;
  if (boxes) game.confirm();
  // the player has left the room, but the server may still answer the request to enter
  if (sockets === game.sockets.length) answer('ready 1');
  await game.step(4);
  if (sockets < game.sockets.length) await enterHall();
  await game.step(SECOND);
  expect(inHall()).toEqual(HALL);
});

it('keeps the music until the hall or the next room has its own, and plays loading music only after a while', async () => {
  const audio = Ky.KyGameWorld.GetAudioComponent();
  // cancels earlier requests for music
  audio.StopMusic();
  const tunes: string[] = [];
  const play = vi.spyOn(audio, 'PlayMusic').mockImplementation(async (name) => void tunes.push(name));
  const stop = vi.spyOn(audio, 'StopMusic').mockImplementation(() => void tunes.push('silence'));
  // The first round gets its reply right after enterRoom(), the second one a second later. Only
  // the longer wait brings loading music, so the rounds give [room] and [loading, room]. The
  // absence of "silence" shows that the music wasn't stopped in between.
  for (const seconds of [0, 1]) {
    await enterRoom(1);
    await game.step(seconds * SECOND);
    answer('ready 1');
    await game.step(2);
    answer('leave 1');
    await game.step(SECOND);
    expect(inHall()).toEqual(HALL);
  }
  const { Music_GameBg_1: room, Music_Loading: loading } = DuDoreingResPath;
  expect(tunes).toEqual([room, loading, room]);
  play.mockRestore();
  stop.mockRestore();
});

it('stays in the room if the server refuses to let the player leave, then leaves for the hall', async () => {
  await enterRoom(1);
  answer('ready 1');
  // The refusal also cancels the plan to go on to room 2: when the server later lets the player
  // leave, the way leads to the hall.
  tableLogic().EnterNextRoomFromRoom(2);
  refuse('leave 1');
  expect([game.boxes, game.procedure()]).toEqual([['退出房间失败  满'], Step.PROCEDURE_ROOMMAIN]);
  answer('leave 1');
  await game.step(SECOND);
  expect(inHall()).toEqual(HALL);
});

const STAR_MAP = 44;
const kick = (kick_code: number) => socket().push(120011, 'PBCsRoomOverTimePlayerKickMsg', { kick_code });

// Columns: runs recorded for the player, seconds played according to the server, and maps left out
// of 20. A new run costs 8 maps, leaving 12. A record of 0 seconds already counts as a run, so the
// last case costs nothing, unlike the first one without a record.
it.each([
  ['the first run', [], 0, 12],
  ['a new run', [180], 0, 12],
  ['the rest of a run', [60], 60, 20],
  ['a run that has hardly begun', [0], 0, 20],
])('takes star maps only for a new run in the timed room: %s', async (_case, played, play_second, left) => {
  const player = TPlayerInfo.getInstance();
  const run = (seconds: number) => ({ room_type: 1000, play_second: seconds, total_gold_change: 0 });
  player.addItemToCache({ item_id: STAR_MAP, count: 20 });
  player.getPlayerVo().xjdb_room_info_arr = played.map(run);
  answer('enter 1000', { xjdb_room: run(play_second) });
  expect(player.getCacheItemById(STAR_MAP)?.count).toBe(left);
  // when the time is up, a window shows the result and leads back to the hall
  game.taken(game.shown);
  kick(3);
  expect(game.taken(game.shown)).toEqual(['FISHING_UITYPE_ROOM_XJDB_SETTLE']);
  // Stands in for the player's way out of the result window.
  game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, Step.PROCEDURE_ROOMREADYENTERWORLD);
  await game.step(SECOND);
  expect(inHall()).toEqual(HALL);
});

it('lets the plane fire again after each refused bet, and shows a toast only for two refusals in a row', async () => {
  await enterRoom(1);
  answer('ready 1');
  const heard: unknown[] = [];
  const { EVENT_DATA_FSIHING_GUNINDEX_CHANGE: CHANGED, EVENT_DATA_FSIHING_GUNINDEX_CHANGE_ERROR: REFUSED } =
    DuDoreingEvent;
  for (const event of [CHANGED, REFUSED] as const) {
    const note = (...told: unknown[]) => heard.push(told);
    Ky.KyGameWorld.GetEventComponent().AddListener(note, event, 'test', heard);
  }
  const toasts = vi.spyOn(Ky, 'KyUIWorldShowCommonTips').mockImplementation(() => {});
  // 21 and 22 are refused in a row, which gives the one toast. The accepted 20 ends that series,
  // so the refusal of 23 stands alone and stays silent.
  for (const pao of [21, 22, 20, 23])
    socket().push(120003, 'PBCsRoomPlayerChangePaoBroadMsg', { uid: 7, pao });
  expect(heard).toEqual([
    [REFUSED, 0, -1, null, 21],
    [REFUSED, 0, -1, null, 22],
    [CHANGED, 0, 1, null, 20],
    [REFUSED, 0, -1, null, 23],
  ]);
  expect(toasts).toHaveBeenCalledOnce();
  kick(0);
  await game.step(SECOND);
  expect([inHall(), tableLogic().IsKickOutToLobby()]).toEqual([HALL, true]);
});

it('offers to return to the hall after the connection is lost in a room, until the player accepts', async () => {
  await enterRoom(1);
  answer('ready 1');
  await game.step(2);
  game.send(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, Step.PROCEDURE_ROOMRECONNECT);
  await game.step(2);
  game.send(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX);
  await game.step(2);
  Ky.KyUIWorldShowCommonPopBox('another');
  await game.step(2);
  const offer = '网络开小差啦！\n返回大厅继续游戏';
  // The offer appears at once, again after its box is removed, and again after another box has
  // taken its place.
  expect(game.boxes.splice(0)).toEqual([offer, offer, 'another', offer]);
  for (let attempt = 0; attempt < 2; attempt++) {
    game.confirm();
    await game.step(4);
    // One accepted offer covers two failed connections before the offer returns, and it returns
    // once, not once per failure. The socket is looked up in each pass, so the newest one fails.
    for (let i = 0; i < 2; i++) {
      socket().fail();
      await game.step(4);
    }
    expect(game.boxes.splice(0)).toEqual([offer]);
  }
  game.confirm();
  await enterHall();
  expect([inHall(), game.boxes]).toEqual([HALL, []]);
});
