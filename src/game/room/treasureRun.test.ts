import { beforeEach, expect, it, vi } from 'vitest';
import settlement from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_room_xjdb_settle_panel.ts';
import clock from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_xjdb_time_panel.ts';
import entry from '../../../resources/prefab/FishingWorld/fishing_check_enter_starTreasure_room.ts';
import { setHost, visibility, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsRoomPlayerBulletBroadMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { READING_SECONDS } from '../data/readingSeconds.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { DuDoreingRootLogic } from '../flow/DuDoreingRootLogic.ts';
import { KyUIWorldCheckEnterStarTresureRoom } from '../hall/KyUIWorldCheckEnterStarTresureRoom.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIRoomXJDBTimeLogic } from './KyUIRoomXJDBTimeLogic.ts';
import { KyUIXJDBSettleLogic } from './KyUIXJDBSettleLogic.ts';

const ROOM = 1000;
const MAP = 44;
const enterRoom = vi.fn();

let game: ReturnType<typeof openGame>;
beforeEach(() => {
  KyAppDefine.fixResolutionSize = KyAppDefine.designResolutionSize;
  game = openGame();
  game.login({ user_info: { gold: 50_000 }, player_item_info: { items: [{ item_id: MAP, count: 7 }] } });
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => ({ PlayBtnClickEffect() {} }),
    GetUIComponent: () => ({ mapUILogic: new Map() }),
  });
  Fish.SetCurrentGameRoot({
    GetFishingTableLogicModule: () => ({
      GetCurrentRoomType: () => ROOM,
      GetEnterRoomSelfGoldNum: () => 40_000,
      CheckAndEnterRoom: enterRoom,
    }),
  } as unknown as DuDoreingRootLogic);
});

const setRun = (play_second?: number, total_gold_change = 0) => {
  TPlayerInfo.getInstance().getPlayerVo().xjdb_room_info_arr =
    play_second === undefined ? [] : [{ room_type: ROOM, play_second, total_gold_change }];
};

it.each([
  [undefined, '03:00'],
  [60, '02:00'],
  [180, '03:00'],
])('starts the clock of a run with %s seconds played at %s', (played, text) => {
  setRun(played);
  const panel = world.root
    .addChild(clock.build())
    .getComponent(KyUIRoomXJDBTimeLogic) as KyUIRoomXJDBTimeLogic;
  const shown = [panel.timeLabel.text];
  game.events.SendEvent(DuDoreingEvent.EVENT_REFRESH_XJDB_LEFTTIME, 100);
  panel.KyOnUpdate(0.1);
  shown.push(panel.timeLabel.text);
  setHost({ steady: () => 1_000_000 });
  visibility.emit('hidden');
  setHost({ steady: () => 1_040_000 });
  visibility.emit('seen');
  panel.KyOnUpdate(0.1);
  panel.KyOnUpdate(0.1);
  shown.push(panel.timeLabel.text);
  panel.KyOnUpdate(60);
  expect([...shown, panel.timeLabel.text]).toEqual([text, '01:19', '00:39', '00:00']);
  panel.node.detach();
});

it('stops the clock while the player reads the rules and after the connection is lost', () => {
  setRun(60);
  const panel = world.root
    .addChild(clock.build())
    .getComponent(KyUIRoomXJDBTimeLogic) as KyUIRoomXJDBTimeLogic;
  const after = (seconds: number) => {
    panel.KyOnUpdate(seconds);
    return panel.timeLabel.text;
  };
  expect([after(READING_SECONDS - 1), after(11)]).toEqual(['02:00', '01:50']);
  game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, 0, true);
  expect(after(10)).toBe('02:00');
  game.events.SendEvent(DuDoreingEvent.EVENT_REFRESH_XJDB_LEFTTIME, 60);
  expect(after(10)).toBe('02:00');
  game.events.SendEvent(ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET, {} as PBCsRoomPlayerBulletBroadMsg);
  expect(after(1)).toBe('01:59');
  game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT);
  expect(after(60)).toBe('01:59');
  panel.node.detach();
});

it.each([
  [12_000, 5000, ['获得金币', '17,000', true]],
  [-11_200, 0, ['损失金币', '1,200', false]],
])(
  'shows the result of a run that won %i gold before, with %i gold bought meanwhile',
  (before, bought, shown) => {
    setRun(30, before);
    TPlayerInfo.getInstance().goldNotAddToRoomGet = bought;
    const blocks = game.hear(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT);
    const panel = world.root
      .addChild(settlement.build())
      .getComponent(KyUIXJDBSettleLogic) as KyUIXJDBSettleLogic;
    const { settleCaption, settleAccountlabel, rays } = panel;
    expect([settleCaption.text, settleAccountlabel.text, rays.active]).toEqual(shown);
    expect(TPlayerInfo.getInstance().getPlayerVo().xjdb_room_info_arr[0].play_second).toBe(180);
    panel.OnClickBackLobby();
    expect(blocks).toEqual([
      ['chooseRoom', true],
      ['chooseRoom', false],
    ]);
    panel.node.detach();
  },
);

it('requires star maps only for a new run', () => {
  const panel = world.root
    .addChild(entry.build())
    .getComponent(KyUIWorldCheckEnterStarTresureRoom) as KyUIWorldCheckEnterStarTresureRoom;
  const press = () => {
    enterRoom.mockClear();
    panel.HandleClick(null, 'enter');
    return enterRoom.mock.calls.length;
  };
  setRun();
  panel.InitUIData(ROOM);
  expect([panel.costNode.active, panel.costItemNumLabel.node.color, press()]).toEqual([true, 0xe53232, 0]);
  expect(game.toasts).toEqual(['星图数量不足，无法开启夺宝！']);
  setRun(60);
  panel.InitUIData(ROOM);
  expect([panel.costNode.active, panel.leftTimeLabel.text, press()]).toEqual([false, '剩余时长:120秒', 1]);
  panel.node.detach();
});
