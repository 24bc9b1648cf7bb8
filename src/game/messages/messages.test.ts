import { beforeEach, describe, expect, it, vi } from 'vitest';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender, roomRequestMask } from './KyNetFishingSender.ts';
import { openGame } from './testBench.ts';

const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

const HALL = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDRECONNECT';
const ROOM = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMRECONNECT';
const HEARTBEAT = ZbNetCommond.CS_MSG_HEART_BEAT;

let game: ReturnType<typeof openGame>;
const countOf = (itemId: number) => TPlayerInfo.getInstance().getCacheItemById(itemId)?.count;

beforeEach(() => {
  game = openGame();
  KyAppDefine.SetGameType(GameType.enumGameTypeFishingOnline);
  errors.mockClear();
});

describe('a login response', () => {
  it('provides the player, the rooms and the invite codes', () => {
    const known = game.hear(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT);
    game.login({
      user_info: { uid: '18446744073709551615', invite_code: 'abc', invite_uid: 3 },
      config_info: {
        room_items: [
          { room_type: 1, min_golds: 300 },
          { room_type: 2 },
          { room_type: 3, open_times: '08:00' },
          { min_golds: 1 },
        ],
      },
    });
    expect(known).toEqual([[12, -1, '18446744073709551615']]);
    expect(game.player.UserID()).toBe('18446744073709551615');
    expect([1, 2, 3, 4].map((room) => game.server.GetRoomCurrentStatus(room))).toEqual([1, 1, 2, 2]);
    expect(
      [1, 2].map((room) => TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(room)?.mingolds),
    ).toEqual([300, 0]);
    expect([game.server.GetMyCode(), game.server.GetFatherCode()]).toEqual(['abc', 3]);
  });

  it('is the first of five messages that open the hall, even if some are repeated', () => {
    game.login();
    for (const command of [110012, 110111, 110024, 110012]) game.receive(command);
    expect(game.server.IsReceiveLobbyData()).toBe(false);
    game.receive(ZbNetCommond.CS_MSG_GAME_SEND_SHARE_INFO, 'PbCsGamePlayerSendShareInfoMsg', {});
    expect(game.server.IsReceiveLobbyData()).toBe(true);
    expect(errors).not.toHaveBeenCalled();
  });
});

describe('the heartbeat', () => {
  const step = (times: number, isCatchUp = false) => {
    for (; times > 0; times--) game.keepAlive.OnUpdate(0.05, 0, isCatchUp);
  };

  it('is sent one step after the login, then every 101 steps as long as responses arrive', () => {
    game.login();
    expect(game.sent).toEqual([]);
    step(1);
    expect(game.sent).toEqual([HEARTBEAT]);
    game.receive(HEARTBEAT);
    step(500, true);
    step(100);
    expect(game.sent).toHaveLength(1);
    step(1);
    expect(game.sent).toHaveLength(2);
  });

  it.each([
    ['hall', -1, true, GameType.enumGameTypeFishingOnline, [[HALL]]],
    ['room', 2, false, GameType.enumGameTypeFishingOnline, [[ROOM]]],
    ['login', -1, true, GameType.enumGameTypeWorld, []],
  ])('reconnects after five seconds without a response: %s', (_where, room, mark, gameType, expected) => {
    const changes = game.hear(KyEventType.EVENT_SCENE_CHANGEPROCEDURE);
    game.login();
    game.room = room;
    Fish.GetLocalData().SetGlobalLocalData('IS_ENTERFISH_FROMLOGIN', mark);
    KyAppDefine.SetGameType(gameType);
    step(101);
    expect(changes).toEqual([]);
    step(1000);
    expect(changes).toEqual(expected);
    expect(game.sent).toHaveLength(1);
  });

  it('is sent when the player returns to the game, and reconnects after two seconds without a response', () => {
    const changes = game.hear(KyEventType.EVENT_SCENE_CHANGEPROCEDURE);
    const answered = game.hear(KyEventType.EVENT_ENTER_FOREGROUND_WITH_NET);
    game.keepAlive.ApplicationWillEnterForeground();
    step(3);
    expect(game.sent).toEqual([]);
    step(39);
    expect(game.sent).toEqual([HEARTBEAT]);
    game.receive(HEARTBEAT);
    expect(answered).toHaveLength(1);

    game.keepAlive.ApplicationWillEnterForeground();
    step(42);
    expect(changes).toEqual([]);
    step(1);
    expect(changes).toEqual([[HALL]]);
  });
});

it('taps stay blocked until the response to leaving a room, even if the one to entering it arrives first', () => {
  KyNetFishingSender.SendEnterGameReq(1);
  KyNetFishingSender.SendLeaveGameReq();
  game.receive(110001, 'PbCsGameEnterRoomResMsg', { enter: true, room_type: 1 });
  expect([...game.masks]).toEqual([roomRequestMask(false)]);
});

describe('refusals', () => {
  const { CS_MSG_GAME_TASK_POINTS, CS_MSG_ROOM_DRAW_REWARD } = ZbNetCommond;
  it.each([
    [
      CS_MSG_GAME_TASK_POINTS,
      'PBCsGameTaskPointResMsg',
      () => KyNetFishingSender.SendGetMissionActivePoint(1, 101),
    ],
    [CS_MSG_ROOM_DRAW_REWARD, 'PBCsRoomDrawRewardResMsg', () => KyNetFishingSender.sendRoomDrawRewardReq()],
  ] as const)(
    'of request %i show the player why, unblock taps, and are not sent as events',
    (id, name, ask) => {
      const heard = game.hear(id);
      ask();
      expect(game.masks.size).toBe(1);
      game.receive(id, name, { ret: { err_code: 102 } });
      expect(game.toasts).toEqual(['金币数量不足']);
      expect([...game.masks, ...heard]).toEqual([]);
    },
  );

  it('add no items', () => {
    game.login();
    const items = [{ item_id: 5, item_count: 1000 }];
    const ret = { err_code: 102, err_msg: '<b>' };
    game.receive(110135, 'PbCsGamePlayerGetShareAwardsResMsg', { ret, items });
    game.receive(110069, 'PbCsGamePlayerGetShareAwardsResMsg', {});
    game.receive(110140, 'PBCsGameMicroWechatAuthResMsg', { ret, items });
    game.receive(130002, 'PBCsWorldActivityTotalRechargeRewardResMsg', {});
    game.receive(110009, 'PbCsGamePlayerAttachMailResMsg', { ret, attachs: { items } });
    expect(game.toasts).toEqual([
      '口令输入有误，请核对后重试',
      '领取龙币失败!',
      '授权失败!',
      '领取累充奖励错误! code=',
      '金币数量不足',
    ]);
    expect(game.boxes).toEqual(['获取附件失败  &lt;b&gt;']);
    expect(countOf(5)).toBe(5000);
  });
});

it('a claimed mail adds its items once and shows them', () => {
  game.login();
  const panels = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  const money = game.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE);
  const attachs = [{ item_id: 5, count: 100 }];
  game.receive(110007, 'PbCsGamePlayerMailMsg', { login: true, mails: [{ id: 4, attachs }] });
  expect(game.mail.HadNoReadAttack()).toBe(true);
  const items = [
    { item_id: 5, item_count: 100 },
    { item_id: 12, item_count: 0 },
  ];
  game.receive(110009, 'PbCsGamePlayerAttachMailResMsg', { mail_id: 0, attachs: { items } });
  expect(game.mail.HadNoReadAttack()).toBe(false);
  expect(countOf(5)).toBe(5100);
  expect(panels).toEqual([[10001, { rewardTypeArr: [5], rewardNumArr: [100] }]]);
  // the counters are only updated when the panel with the rewards closes
  expect(money).toEqual([]);
});

it('relief gold is added at once and flies to its counter', () => {
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
  game.login({ user_info: { gold: 10 } });
  const flights = game.hear(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM);
  const money = game.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE);
  game.receive(110023, 'PbCsGameTakeDoleResMsg', { ret: { err_code: 130 }, item_id: 5, item_count: 9 });
  expect([game.toasts, countOf(5), flights]).toEqual([['已经领取奖励'], 10, []]);
  game.receive(110023, 'PbCsGameTakeDoleResMsg', { item_id: 1, item_count: 5000, left_count: 2 });
  expect([countOf(5), game.server.GetUserLeftReliefTimes(), money]).toEqual([5010, 2, [[5]]]);
  const [[item, start, landed]] = flights as [number, object, () => void][];
  expect([item, start]).toEqual([5, { x: 375, y: 667 }]);
  landed();
  expect(money).toEqual([[5], [5]]);
});

it.each([
  [-1, { close_end_time: 0 }, ['未封号'], HALL],
  [2, { close_end_time: -1, close_reason: '<作弊>' }, ['永久&lt;作弊&gt;'], ROOM],
  [-1, { close_end_time: Date.parse('2024-03-20T16:30:00Z') / 1000 }, ['封号至 2024-03-21'], HALL],
  [-1, null, [], HALL],
])(
  'a kick in room %s stops the heartbeats, and reconnects when the player confirms the message',
  (...row) => {
    const [room, close_info, toasts, procedure] = row;
    const left = game.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
    const changes = game.hear(KyEventType.EVENT_SCENE_CHANGEPROCEDURE);
    game.login();
    game.room = room;
    game.receive(ZbNetCommond.CS_MSG_PLAYER_KICK, 'PBCsPlayerKickMsg', { close_info });
    expect([game.toasts, game.boxes, left.length]).toEqual([
      toasts,
      ['账号重复登录或网络异常！'],
      room === -1 ? 0 : 1,
    ]);
    expect([game.keepAlive.bStartSendKeepHeartbeat, changes]).toEqual([false, []]);
    game.room = -1;
    game.confirm();
    expect(changes).toEqual([[procedure]]);
  },
);

it('each guide is saved once, together with all earlier ones', () => {
  game.login({ user_info: { guide_data: '|1' } });
  KyNetFishingSender.sendGuideReq(1);
  expect(game.sent).toEqual([]);
  KyNetFishingSender.sendGuideReq(3);
  expect(game.lastSent('PBCsGameUploadGuideDataReqMsg')).toEqual({ guide_data: '|1|3' });
});
