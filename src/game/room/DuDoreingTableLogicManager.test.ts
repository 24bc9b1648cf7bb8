import { expect, it } from 'vitest';
import { setHost } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { openGame } from '../messages/testBench.ts';
import { DuDoreingTableLogicManager } from './DuDoreingTableLogicManager.ts';

const tableLogic = new DuDoreingTableLogicManager();
const FULL = 2;

it.each([
  ['open', 1, { pay_pao2: 10, gold: 0 }, true, []],
  ['just enough', 3, { pay_pao2: 1000, gold: 150_000 }, true, []],
  ['bet too low', 3, { pay_pao2: 900, gold: 0 }, false, ['未解锁1000（最小值）炮倍，无法进入房间']],
  ['too little gold', 3, { pay_pao2: 1000, gold: 149_999 }, false, ['您的金币不足150000\n无法进入该房间']],
  ['treasure', 1000, { pay_pao2: 10, gold: 50_000 }, true, []],
  ['full', 2, { pay_pao2: 1000, gold: 5000 }, false, []],
  ['closed', 4, { pay_pao2: 10, gold: 0 }, false, ['服务器正在维护中\n请稍作休息']],
])('decides whether the player may enter a room: %s', (_case, room, user_info, mayEnter, boxes) => {
  const game = openGame();
  const room_items = [
    { room_type: 1 },
    { room_type: 3, min_golds: 150_000 },
    { room_type: 4, open_times: '08:00' },
    { room_type: 1000, min_golds: 50_000 },
  ];
  game.login({ user_info, config_info: { room_items } });
  game.server.SetFishingServerRoomStatusData([{ roomID: 2, status: FULL }]);
  expect([tableLogic.CheckCanEnterRoom(room), game.boxes]).toEqual([mayEnter, boxes]);
});

it.each(['other', 'ios'] as const)(
  'offers the shop to players with too little gold, but not on iOS: %s',
  (system) => {
    const game = openGame();
    setHost({ system });
    game.login({ config_info: { room_items: [{ room_type: 1000, min_golds: 50_000 }] } });
    const opened = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    const removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
    const { FISHING_UITYPE_COMMON_SHOP, FISHING_UITYPE_WORLD_CHOOSE_ROOM: ROOMS } = KyUIIDDefine;
    expect(tableLogic.CheckCanEnterRoom(1000, ROOMS)).toBe(false);
    expect(game.boxes).toEqual(['为保障您的收益\n建议携带50000以上金币入场']);
    opened.length = 0;
    game.confirm();
    const [shop, rooms] = system === 'ios' ? [[], []] : [[[FISHING_UITYPE_COMMON_SHOP]], [[ROOMS]]];
    expect([opened, removed.slice(0, -1)]).toEqual([shop, rooms]);
  },
);
