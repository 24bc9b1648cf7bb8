import { beforeAll, expect, it, vi } from 'vitest';
import wheelPanel from '../../../resources/prefab/FishingRoom/KyRoomStageView/TCallFeeLotteryNode.ts';
import strip from '../../../resources/prefab/FishingRoom/KyRoomSubPanel/phoneBillNode.ts';
import cannonPart from '../../../resources/prefab/FishingRoom/KyRoomSubPanel/TCannonUnLockInfoNode.ts';
import { touches, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { DRWA_INFO_STAGE, TDrawInfoCacheData } from '../data/TDrawInfoCacheData.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { DuDoreingRootLogic } from '../flow/DuDoreingRootLogic.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIRoomUnLockInfoLogic } from './KyUIRoomUnLockInfoLogic.ts';
import { TCallFeeLotteryLogic } from './TCallFeeLotteryLogic.ts';
import { TelephoneBillNodeLogic } from './TelephoneBillNodeLogic.ts';

const {
  CS_MSG_GAME_ENTER_ROOM: ENTER,
  CS_MSG_ROOM_BROAD_BULLET: SHOT,
  CS_MSG_ROOM_BROAD_HIT: HIT,
  CS_MSG_ROOM_PAY_PAO_LEVEL_UP: UNLOCK,
  CS_MSG_ROOM_DRAW_REWARD: DRAW,
} = ZbNetCommond;
const { ON_GOING, ON_REWARD, ON_NOW_END, ON_ALL_END } = DRWA_INFO_STAGE;

let game: ReturnType<typeof openGame>;
let cache: TDrawInfoCacheData;
const toHighestBet = vi.fn();
const toRoom = vi.fn();

beforeAll(() => {
  KyAppDefine.fixResolutionSize = KyAppDefine.designResolutionSize;
  game = openGame();
  game.login();
  game.room = 1;
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => ({ PlayBtnClickEffect() {}, PlayEffect() {} }),
    GetUIComponent: () => ({ CanShowUI: () => true }),
    GetResourceComponent: () => ({ ReleasePrefabModuleByUIID() {} }),
  });
  Fish.SetCurrentGameRoot({
    GetFishingTableLogicModule: () => ({
      GetCurrentRoomType: () => game.room,
      ChangeMainPlayerGunCanUseMax: toHighestBet,
      EnterNextRoomFromRoom: toRoom,
    }),
  } as unknown as DuDoreingRootLogic);
  cache = TDrawInfoCacheData.getInstance();
});

const step = (seconds: number, rate = 64) => {
  for (let frame = 0; frame < seconds * rate; frame++) world.step(1 / rate);
};
const setBet = (bet: number) => {
  game.player.playerGunInfo.nCurrentGunBetValue = bet;
  game.events.SendEvent(DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE, 0, bet, 1);
};
const configs = [1, 2, 3, 4].map((room_type) => ({
  room_type,
  draw_cost_arr: [1000, 3000, 6000],
  rand_item_arr: [1000, 2000, 3000, 5000, 10_000, 25_000].map((item_count) => ({ item_count })),
}));
/** Lets the player enter a room. */
function enter(item: object, others = {}, draw_config_info = configs, room = 1) {
  cache.resetData();
  const draw_info = [1, 2, 3, 4].map((room_type) => ({
    room_type,
    draw_cost: 0,
    rewarded: true,
    draw_lv: 1,
    ...(room_type === room ? item : others),
  }));
  game.tell(ENTER, { enter: true, ready: true, room_type: room, draw_info, draw_config_info });
  game.events.SendEvent(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN);
}

it.each([
  [{ draw_lv: 2, draw_cost: 500 }, {}, 100, [ON_GOING, 2000, 2, 15]],
  [{ draw_lv: 2, draw_cost: 500 }, {}, 300, [ON_GOING, 2000, 2, 5]],
  [{ draw_lv: 2, draw_cost: 1950 }, {}, 100, [ON_GOING, 2000, 2, 1]],
  [{ draw_lv: 2, draw_cost: 1450 }, {}, 100, [ON_GOING, 2000, 2, 6]],
  [{ draw_lv: 2, rewarded: false }, {}, 100, [ON_REWARD, 2000, 3, 20]],
  [{ draw_lv: 4, rewarded: false }, {}, 100, [ON_REWARD, 0, 1, 0]],
  [{ draw_lv: 4 }, {}, 100, [ON_NOW_END, 0, 0, -1]],
  [{ draw_lv: 4 }, { draw_lv: 4 }, 100, [ON_ALL_END, 0, 0, -1]],
  // the bet is 0 until the server has confirmed it
  [{ draw_lv: 2 }, {}, 0, [ON_GOING, 2000, 2, -1]],
])(
  'calculates the next draw from %o, with %o in the other rooms, at bet %i',
  (item, others, bet, figures) => {
    setBet(bet);
    enter(item, others);
    expect([cache.state, cache.totalCount, cache.shengyuCount, cache.shengyuGunCount]).toEqual(figures);
  },
);

it('has no draws if the server left out a room, and ignores messages about other rooms', () => {
  enter({}, {}, configs.slice(1));
  game.tell(SHOT, { draw_info: { room_type: 1, draw_lv: 2, draw_cost: 0, rewarded: false } });
  expect(cache.state).toBe(-1);
  setBet(100);
  enter({});
  // the response to a draw in the room that the player has just left
  game.tell(DRAW, { draw_info: { room_type: 2, draw_lv: 4, draw_cost: 0, rewarded: true } });
  expect([cache.state, cache.shengyuCount, cache.currentRoomDrawInfo?.room_type]).toEqual([ON_GOING, 3, 1]);
});

it('slides in when a draw is ready, opens the wheel, and slides out after the draw', () => {
  setBet(10);
  const node = world.root.addChild(strip.build());
  const bill = node.getComponent(TelephoneBillNodeLogic) as TelephoneBillNodeLogic;
  node.x = 540;
  // the server takes five seconds to let the player in
  step(5);
  enter({});
  step(3.4);
  expect(node.active).toBe(false);
  step(0.6);
  expect([node.active, node.x, bill.tcountRichText.text]).toEqual([true, 0, '100']);
  step(5);
  expect(node.x).toBe(540);
  const shot = (draw_info: object) => game.tell(SHOT, { draw_info: { room_type: 1, ...draw_info } });
  shot({ draw_cost: 500, rewarded: true, draw_lv: 1 });
  expect([node.x, bill.tcountRichText.text]).toEqual([540, '50']);
  shot({ draw_cost: 0, rewarded: false, draw_lv: 2 });
  step(9);
  expect([node.x, bill.tRoomRichText.text]).toEqual([0, '立即进行抽奖']);
  const opened = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  const openedAt = (x: number) => {
    touches.down(1, x, 0);
    touches.up(1, x, 0);
    return opened.splice(0);
  };
  // a tap on the strip opens the prize wheel, but a tap beside the strip does not
  expect([-400, -300].map(openedAt)).toEqual([[], [[KyUIIDDefine.FISHING_UITYPE_ROOM_CALLFELL_LOTTERY]]]);
  game.tell(DRAW, { draw_info: { room_type: 1, draw_cost: 0, rewarded: true, draw_lv: 2 } });
  step(1);
  expect([node.x, bill.tcountRichText.text]).toEqual([540, '200']);
  node.destroy();
  step(0.1);
});

it('is hidden while the player flies in, even if a draw is ready', () => {
  const node = world.root.addChild(strip.build());
  enter({ draw_lv: 2, rewarded: false });
  setBet(10);
  step(3.4);
  expect(node.active).toBe(false);
  step(0.6);
  expect(node.active).toBe(true);
  node.destroy();
  step(0.1);
});

it('tells the player if the room has no more draws', () => {
  setBet(10);
  const node = world.root.addChild(strip.build());
  const bill = node.getComponent(TelephoneBillNodeLogic) as TelephoneBillNodeLogic;
  node.x = 540;
  enter({ draw_lv: 4 });
  step(4);
  const { tRoomRichText: line } = bill;
  expect([node.x, line.node.active, line.text, bill.progressLine.active, bill.sprTipsBg.active]).toEqual([
    0,
    true,
    '本房间话费已领完',
    false,
    false,
  ]);
  node.destroy();
  step(0.1);
});

it('stops the light on the amount that was won, after the same time on every device, and ignores taps before', () => {
  setBet(100);
  enter({ draw_lv: 2, rewarded: false });
  const node = world.root.addChild(wheelPanel.build());
  const wheel = node.getComponent(TCallFeeLotteryLogic) as TCallFeeLotteryLogic;
  const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  game.sent.length = 0;
  wheel.onClickHandler(null, 'draw');
  expect(game.sent).toEqual([DRAW]);
  const cells = [];
  for (const [reward_index, rate] of [8, 16, 32, 64, 128, 256].entries()) {
    game.tell(DRAW, {
      reward_index,
      draw_info: { room_type: 1, draw_cost: 0, rewarded: true, draw_lv: 2 },
    });
    step(1, rate);
    game.toasts.length = 0;
    wheel.onClickHandler(null, 'close');
    wheel.onClickHandler(null, 'help');
    expect([game.toasts, wheel.helpRoomNode.active]).toEqual([['抽奖中', '抽奖中'], false]);
    step(4, rate);
    expect(shown.length).toBe(reward_index);
    step(3, rate);
    const { x, y } = wheel.hbEffNode;
    cells.push([(x + 210) / 210 + (y > 0 ? 0 : 3), shown.at(-1)?.[1]]);
  }
  expect(cells).toEqual(
    [1000, 2000, 3000, 5000, 10_000, 25_000].map((amount, cell) => [
      cell,
      { rewardTypeArr: [3], rewardNumArr: [amount], showGuide: false },
    ]),
  );

  game.sent.length = 0;
  wheel.onClickHandler(null, 'draw');
  expect([game.sent, game.toasts.at(-1), wheel.lotteryBtn.caption.text]).toEqual([
    [],
    '未满足抽奖条件，仍需努力',
    '还需要20炮',
  ]);
  // after the last prize draw in a room, the game suggests the next room if the player can afford its bets
  for (const gold of [50_000, 49_999]) {
    TPlayerInfo.getInstance().getPlayerVo().gold = gold;
    game.tell(DRAW, {
      reward_index: 0,
      draw_info: { room_type: 1, draw_cost: 0, rewarded: true, draw_lv: 4 },
    });
    step(15);
    expect(shown.at(-1)?.[1]).toMatchObject({ showGuide: gold === 50_000 });
  }
  wheel.onClickHandler(null, 'draw');
  expect([wheel.lotteryBtn.caption.text, toRoom.mock.calls]).toEqual(['前往', [[2]]]);
  node.destroy();
  step(0.1);
});

it('hides its button after the last draw of the last room', () => {
  enter({ draw_lv: 4, rewarded: false }, {}, configs, 4);
  const node = world.root.addChild(wheelPanel.build());
  const wheel = node.getComponent(TCallFeeLotteryLogic) as TCallFeeLotteryLogic;
  expect([wheel.lotteryBtn.node.active, wheel.lotteryBtn.caption.text]).toEqual([true, '抽奖']);
  game.tell(DRAW, {
    reward_index: 0,
    draw_info: { room_type: 4, draw_cost: 0, rewarded: true, draw_lv: 4 },
  });
  expect([wheel.lotteryBtn.node.active, wheel.shengyuRichText.text]).toEqual([
    false,
    '<b>敬请期待后续抽奖</b>',
  ]);
  node.destroy();
  step(0.1);
});

it('shows the progress towards the next bet, and unlocks it', () => {
  const list = [
    { paobei: 200, unlock_vip: 1, unlock_cost: 200_000 },
    { paobei: 300, unlock_vip: 1, unlock_cost: 300_000 },
  ];
  const player = TPlayerInfo.getInstance().getPlayerVo();
  player.pay_pao2 = 100;
  const node = world.root.addChild(cannonPart.build());
  const cannon = node.getComponent(KyUIRoomUnLockInfoLogic) as KyUIRoomUnLockInfoLogic;
  expect(node.active).toBe(false);
  game.tell(ENTER, { room_type: 1, total_fire_gold: 50_000, unlock_paobei_cfg: list });
  const seen = () => [node.active, cannon.nexGunValueLabel.text, cannon.progressLabel.text, cannon.bFaceLeft];
  expect([...seen(), cannon.detailsHint.active]).toEqual([true, '200', '25', false, true]);
  game.tell(HIT, { total_fire_gold: 200_000 });
  expect([...seen(), cannon.detailsHint.active]).toEqual([true, '200', '100', true, false]);
  game.sent.length = 0;
  cannon.OnClickHandle(null, 'bg');
  game.tell(UNLOCK, { pay_pao: 200 });
  expect([game.sent, game.toasts.at(-1), player.pay_pao2]).toEqual([[UNLOCK], '成功解锁200炮倍', 200]);
  expect([seen().slice(0, 3), toHighestBet.mock.calls.length]).toEqual([[true, '300', '66'], 1]);
  player.vip_level = 1;
  game.events.SendEvent(KyEventType.EVENT_SHOP_PURCHASE_MESSAGE);
  expect(node.active).toBe(false);
  node.destroy();
  step(0.1);
});
