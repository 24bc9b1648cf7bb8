import { beforeEach, describe, expect, it, vi } from 'vitest';
import { setHost, timers } from '../../engine/index.ts';
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { TsBridgeLogic } from '../../platform/TsBridgeLogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { shopOrder } from '../data/shopOrder.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from './KyNetFishingSender.ts';
import { THallServerResponder } from './THallServerResponder.ts';
import { openGame } from './testBench.ts';

const DELIVERY = 110134;
const NOTICE = 10049;
const BOARD = 10048;
const GREETING = 10054;
const REWARD = 10001;

let game: ReturnType<typeof openGame>;
let panels: unknown[][];
let missions: unknown[][];
const countOf = (itemId: number) => TPlayerInfo.getInstance().getCacheItemById(itemId)?.count ?? 0;

beforeEach(() => {
  game = openGame();
  shopOrder.forgetLastOrder();
  new THallServerResponder();
  game.login({ player_item_info: { items: [{ item_id: 12, count: 1 }] } });
  panels = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  missions = game.hear(DuDoreingEvent.EVENT_MISSION_PROGRESS_CHANGE);
});

interface Purchase {
  vip_exp?: number;
  vip_lv?: number;
}

function bought(product_id: number, amount: number, item_id: number, item_count: number, vip: Purchase = {}) {
  const buy_items = { items: [{ item_id, item_count }] };
  game.receive(110061, 'PbCsGamePlayerShopPurchaseMsg', {
    order_info: { product_id, amount, buy_items, ...vip },
    buy_item_info: { product_id, buy_count: 1 },
    pay_pao2: 2000,
  });
}

describe('a purchase', () => {
  it('for money adds the items, allows the next order, and shows a new VIP level after the reward', () => {
    KyNetFishingSender.sendGamePayGetOrderReqMsg(21, 0);
    expect([...game.masks]).toHaveLength(1);
    game.receive(110104, 'PBCsGamePayGetOrderResMsg', { ret: { err_code: 214 } });
    expect([game.masks.size, game.toasts.length]).toEqual([0, 1]);

    bought(21, 600, 2, 60, { vip_exp: 6, vip_lv: 1 });
    const { vip_level, vip_exp, pay_pao2, diamond } = TPlayerInfo.getInstance().getPlayerVo();
    expect([vip_level, vip_exp, pay_pao2, diamond, shopOrder.m_cdId]).toEqual([1, 6, 2000, 70, 0]);
    // missions and the reward panel take their numbers from the shop's table, not from the server's message
    const { needItems, items } = TDicDatdaManager.getInstance().getShopItemById(21) ?? {
      needItems: [],
      items: [],
    };
    expect(missions).toEqual([
      [6, null, 1],
      [7, needItems[0].item_count, 1],
    ]);
    const rewards = { rewardTypeArr: [2], rewardNumArr: [items[0].item_count] };
    expect(panels).toEqual([[REWARD, rewards, expect.any(Function)]]);
    (panels[0][2] as () => void)();
    expect(panels[1]).toEqual([GREETING]);
  });

  it('for diamonds takes them, and does not change the VIP level', () => {
    TPlayerInfo.getInstance().getPlayerVo().vip_exp = 50;
    bought(11, 60, 5, 60_000);
    expect([countOf(2), countOf(5)]).toEqual([-50, 65_000]);
    expect(TPlayerInfo.getInstance().getPlayerVo()).toMatchObject({ vip_exp: 50, pay_pao2: 1000 });
    expect(missions).toEqual([[9, 2, 60]]);
  });

  it.each([
    ['the diamonds that the player bought for it', 22, 22, [DELIVERY], []],
    ['other diamonds', 22, 21, [], [REWARD]],
  ])('buys the wanted pack only with the diamonds bought for it: %s', (_case, offered, paid, sent, shown) => {
    Object.assign(shopOrder, { buyProductId: 12, topUpId: offered });
    bought(paid, 3000, 2, 300);
    expect(game.masks.size).toBe(sent.length);
    timers.step(0.6);
    expect([game.sent, panels.map(([id]) => id)]).toEqual([sent, shown]);
    expect(shopOrder.buyProductId).toBe(sent.length ? 0 : 12);
  });

  it.each([
    ['after another login', () => game.login()],
    ['after the connection was lost', () => game.events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START)],
  ])('does not buy the wanted pack %s', (_case, interrupt) => {
    Object.assign(shopOrder, { buyProductId: 12, topUpId: 22 });
    bought(22, 3000, 2, 300);
    interrupt();
    timers.step(0.6);
    expect([game.sent, game.masks.size]).toEqual([[], 0]);
  });
});

describe('a payment', () => {
  const order = (info: object, pre_order_info = '') =>
    game.receive(110104, 'PBCsGamePayGetOrderResMsg', {
      order_info: { info_id: new Uint8Array([97, 49]), amount: 600, product_id: 21, ...info },
      pre_order_info,
    });
  const calls = vi.fn();
  for (const name of ['wxPayReq', 'aliPayReq', 'hwPayReq'] as const) {
    vi.spyOn(TsBridgeLogic, name).mockImplementation((...values: unknown[]) => calls(name, ...values));
  }

  beforeEach(() => {
    calls.mockClear();
    const sender = Ky.KyGameWorld.GetNetWorkComponent().GetNetSender();
    vi.spyOn(sender, 'reqWxPay').mockImplementation(async (...values) => calls('midas', ...values));
    vi.spyOn(sender, 'sendGamePayReq').mockImplementation((...values) => calls('confirm', ...values));
  });

  it.each([
    ['web', 'HW', 0, '', ['confirm', 'a1']],
    ['wechat', 'HW', 0, '', ['midas', 7, 60, 'a1']],
    ['app', 'HW', 13, '', ['hwPayReq', '21', 'a1|0']],
    ['app', 'GuanWang', 1, '{"PrepayId":"p"}', ['wxPayReq', { PrepayId: 'p' }]],
    ['app', 'GuanWang', 1, 'broken', undefined],
    ['app', 'GuanWang', 9, 'text', ['aliPayReq', 'text']],
  ] as const)('uses the payment of the host: %s %s %i', (kind, channel, pay_type, text, call) => {
    setHost({ kind });
    Object.assign(KyAppDefine, {
      GameChannel: channel,
      GameSys: kind === 'app' ? EnumGameSys.Native : EnumGameSys.H5,
    });
    order({ pay_type }, text);
    expect(calls.mock.calls).toEqual(call ? [call] : []);
    KyAppDefine.GameSys = EnumGameSys.H5;
    setHost();
  });

  it('goes through customer service in the mini-game on iOS', () => {
    const openCustomerServiceConversation = vi.fn();
    vi.stubGlobal('wx', { openCustomerServiceConversation });
    const device = { GetWechatPlatForm: () => 'ios' };
    Ky.KyGameWorld.GetDataComponent().RegisterDataModule(KyModNamS.WorldConfData, device as never);
    order({ amount: 50 });
    expect(openCustomerServiceConversation.mock.lastCall?.[0].sessionFrom).toBe(
      '{"receive_param":"10", "open_param":"10", "params":"userID=7&price=10&productid=??????????????"}',
    );
    Ky.KyGameWorld.GetDataComponent().RemoveDataModule(KyModNamS.WorldConfData);
    expect(calls).not.toHaveBeenCalled();
  });
});

it('exchanges and gifts set the new counts, and count for missions', () => {
  game.receive(110050, 'PbCsGameExchangeByLotteryResMsg', {
    exchange_id: 1,
    update_items: [
      { item_id: 5, item_count: 4000 },
      { item_id: 12, item_count: 3 },
    ],
  });
  expect([countOf(5), countOf(12)]).toEqual([4000, 3]);
  game.receive(110003, 'PbCsGameBagZengSongResMsg', { items: { item_id: 12, count: 0 } });
  expect(TPlayerInfo.getInstance().getCacheItemById(12)).toBeNull();
  expect(missions).toEqual([
    [9, 5, 1000],
    [5, 12, 2],
    [8, 12, 3],
  ]);
  game.receive(110004, 'PbCsPlayerItemsBroadMsg', { items: [{ item_id: 5, count: 1 }] });
  expect(countOf(5)).toBe(1);
});

it("a draw adds one of the room's prizes", () => {
  game.receive(120027, 'PBCsRoomDrawRewardResMsg', { draw_info: { room_type: 77 }, reward_index: 0 });
  expect(countOf(3)).toBe(0);
  game.receive(120027, 'PBCsRoomDrawRewardResMsg', { draw_info: { room_type: 1 }, reward_index: 0 });
  expect(countOf(3)).toBeGreaterThan(0);
});

it.each([
  [0, 0, -1, [[NOTICE, [expect.objectContaining({ id: 9 }), true]]]],
  [0, 0, 2, [[NOTICE, [expect.objectContaining({ id: 9 }), true]]]],
  [1, 0, -1, [[BOARD, false]]],
  [1, 0, 2, []],
  [0, 1, -1, []],
  [1, 1, -1, []],
])(
  'a new announcement of type %i with status %i in room %i opens the right panel, if any',
  (atype, status, room, shown) => {
    game.room = room;
    game.receive(110082, 'PBCsGameNewAnnouncementBroadMsg', {
      item: { id: 9, atype, status, write_time: 0, end_time: 9_999_999_999 },
    });
    expect(panels).toEqual(shown);
  },
);
