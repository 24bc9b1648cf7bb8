import { beforeEach, describe, expect, it, vi } from 'vitest';
import activityTemplate from '../../../resources/prefab/FishingWorld/fishing_world_activity_panel.ts';
import rechargeTemplate from '../../../resources/prefab/FishingWorld/fishing_world_activity_recharge_panel.ts';
import rowTemplate from '../../../resources/prefab/FishingWorld/fishing_world_activity_rechargeCell.ts';
import firstChargeTemplate from '../../../resources/prefab/FishingWorld/TFirstChargeGiftNode.ts';
import giftTemplate from '../../../resources/prefab/FishingWorld/TPreferentialGiftNode.ts';
import shortfallTemplate from '../../../resources/prefab/FishingWorld/TShopDiamonNotEnoughAlert.ts';
import shopTemplate from '../../../resources/prefab/FishingWorld/TShopNode.ts';
import payTemplate from '../../../resources/prefab/FishingWorld/TShopPayChooseNode.ts';
import levelTemplate from '../../../resources/prefab/FishingWorld/TVipLevelUpNode.ts';
import vipTemplate from '../../../resources/prefab/FishingWorld/TVipNode.ts';
import { Button, Label, loader, SceneNode, setHost, touches, world } from '../../engine/index.ts';
import type { EventId } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky, type ShowMessageBox } from '../../framework/Ky.ts';
import type { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { shopOrder } from '../data/shopOrder.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { SHOP_TYPE, type TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { openPanel, openPanelGame } from '../widgets/testBench.ts';
import { checkBuyTimeCD } from './checkBuyTimeCD.ts';
import { DuDoreingWorldActivityLogic } from './DuDoreingWorldActivityLogic.ts';
import { DuDoreingWorldActivityRechargeCellLogic } from './DuDoreingWorldActivityRechargeCellLogic.ts';
import { DuDoreingWorldActivityRechargeLogic } from './DuDoreingWorldActivityRechargeLogic.ts';
import { sortedTiers } from './rechargeTiers.ts';
import { TFirstChargeGiftLogic } from './TFirstChargeGiftLogic.ts';
import { TPreferentialGiftLogic } from './TPreferentialGiftLogic.ts';
import { TShopCellLogic } from './TShopCellLogic.ts';
import { TShopDiamonNotEnoughAlertLogic } from './TShopDiamonNotEnoughAlertLogic.ts';
import { TShopLogic } from './TShopLogic.ts';
import { TShopPayChooseLogic } from './TShopPayChooseLogic.ts';
import { TVipLevelUpLogic } from './TVipLevelUpLogic.ts';
import { TVipLogic } from './TVipLogic.ts';

vi.spyOn(loader, 'load').mockImplementation(async () => ({ font: 'text', weight: 900, size: 32, fill: [] }));

const [ORDER, DELIVERY, PURCHASE] = [110104, 110134, 110061];
const [SHORTFALL, PAY_CHOICE, VIP, NEW_LEVEL] = [10043, 10060, 10053, 10054];
const OPEN = [1, 11, 12, 13, 14, 15, 16, 20, 21, 22, 23, 24, 25, 26, 104, 103, 102, 101];

let game: ReturnType<typeof openPanelGame>;
let shown: unknown[][];
let removed: unknown[][];

beforeEach(() => {
  later(0);
  shopOrder.forgetLastOrder();
  game = openPanelGame({ build: () => new SceneNode('bar') });
  login(200);
  shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
});

function login(diamond: number, products = OPEN, user: object = {}) {
  const shop_items = products.map((product_id) => ({ product_id, open: true }));
  game.login({ user_info: { diamond, ...user }, config_info: { shop_items } });
}

const product = (id: number) => TDicDatdaManager.getInstance().getShopItemById(id);

/** Returns the price of a pack, in diamonds or yuan, and the count of the first item in it. */
function pack(id: number) {
  const [price, goods] = [product(id)?.needItems[0], product(id)?.items[0]];
  const [cost, count] = [price?.item_count ?? 0, goods?.item_count ?? 0];
  return { price: price?.item_id === ITEM_ID.PAY_RMB ? cost / 100 : cost, goods: count };
}

const textsOf = (panel: KyUILogic) => {
  const texts: string[] = [];
  panel.node.forEach((node) => {
    const label = node.getComponent(Label);
    if (label) texts.push(label.text);
  });
  return texts;
};
const panelsShown = () => shown.splice(0).map(([id]) => id);
const later = (seconds: number) => {
  const now = Date.parse('2024-03-20T10:00:00+08:00') + seconds * 1000;
  setHost({ now: () => now, steady: () => now });
};

describe('the shop', () => {
  it('adds only one top bar in a room, even if its layer is requested twice', () => {
    game.room = 1;
    const shop = openPanel(shopTemplate, TShopLogic);
    expect([shop.ViewType(), shop.ViewType()]).toEqual(Array(2).fill(KyUIViewType.UI_VIEWTYPE_POPUP));
    expect(shop.node.children.filter(({ name }) => name === 'bar')).toHaveLength(1);
  });

  it('lists its packs in order, builds one in each frame, and has space for another gold pack', async () => {
    const player = TPlayerInfo.getInstance();
    const gold7 = { ...player.getShopItemsByType(SHOP_TYPE.COIN)[0], order: 7 } as TDicShopVo;
    const { getShopItemsByType } = player;
    const packsFor = vi
      .spyOn(player, 'getShopItemsByType')
      .mockImplementation((type) => [
        ...getShopItemsByType.call(player, type),
        ...(type === SHOP_TYPE.COIN ? [gold7] : []),
      ]);
    const shop = openPanel(shopTemplate, TShopLogic);
    packsFor.mockRestore();
    await Promise.resolve();
    await Promise.resolve();
    const cells = () => {
      const found: TShopCellLogic[] = [];
      shop.node.forEach((node) => {
        found.push(...node.components.filter((part) => part instanceof TShopCellLogic));
      });
      return found;
    };
    world.step(0.02);
    expect(cells()).toHaveLength(1);
    for (let i = 0; i < 20; i++) world.step(0.02);
    const packs = cells().map(({ m_itemData }) => m_itemData);
    const isGold = ({ stype }: TDicShopVo) => Number(stype === SHOP_TYPE.COIN);
    expect(packs).toHaveLength(7 + 6);
    expect(packs).toEqual(
      packs.toSorted((one, other) => isGold(other) - isGold(one) || one.order - other.order),
    );
    const [gold, diamonds] = [pack(11), pack(21)];
    expect(textsOf(shop)).toEqual(
      expect.arrayContaining([
        `1钻=${Math.floor(gold.goods / gold.price)}金币`,
        `${diamonds.price}元`,
        `1元=${Math.floor(diamonds.goods / diamonds.price)}钻石`,
        `${pack(16).goods}`,
      ]),
    );
    expect(shop.tScrollView.offset).toBe(0);
  });

  it('scrolls to the diamond packs when they are built, if it was opened for them', async () => {
    const shop = openPanel(shopTemplate, TShopLogic, true);
    await Promise.resolve();
    await Promise.resolve();
    for (let i = 0; i < 60; i++) world.step(0.02);
    expect(shop.tScrollView.offset).toBe(shop.tScrollView.end);
    expect(shop.tScrollView.end).toBeGreaterThan(500);
  });

  it.each([
    [11, 100, [DELIVERY], []],
    [12, 0, [DELIVERY], []],
    [12, -1, [], [SHORTFALL]],
  ])('sells pack %i or offers diamonds when balance minus price is %i', (id, more, sent, panels) => {
    login(pack(id).price + more);
    openPanel(shopTemplate, TShopLogic).onBuyClickHandler(product(id) as never);
    expect([game.sent, panelsShown()]).toEqual([sent, panels]);
  });

  it('accepts a second order for the same pack only after 30 seconds', () => {
    KyNetFishingSender.sendGamePayGetOrderReqMsg(21, 0);
    // the second tap of a double tap shows no toast
    later(0.3);
    expect([checkBuyTimeCD(21), game.toasts]).toEqual([false, []]);
    later(10.4);
    expect([checkBuyTimeCD(21), checkBuyTimeCD(22)]).toEqual([false, true]);
    expect(game.toasts).toEqual(['19秒后可再次下单']);
    later(30);
    expect(checkBuyTimeCD(21)).toBe(true);
  });

  it('lets another player on the same device order at once', () => {
    KyNetFishingSender.sendGamePayGetOrderReqMsg(21, 0);
    game.login({ user_info: { uid: 8 } });
    expect(checkBuyTimeCD(21)).toBe(true);
  });
});

describe('the offer of missing diamonds', () => {
  it('contains the smallest pack that is enough', () => {
    const [small, next] = [20, 21, 22, 23, 24, 25, 26].sort(
      (one, other) => pack(one).goods - pack(other).goods,
    );
    const gap = pack(small).goods + 1;
    login(pack(16).price - gap);
    const panel = openPanel(shortfallTemplate, TShopDiamonNotEnoughAlertLogic, product(16));
    expect(panel.tipLabel1.text).toBe(`<b>钻石不足,还需要${gap}钻</b>`);
    expect([panel.m_shopDicVo?.id, panel.buyButton.caption.text]).toEqual([
      next,
      `<b>￥${pack(next).price}补钻</b>`,
    ]);
    panel.onClickHandler(null, 'buy');
    expect([game.sent, shopOrder.buyProductId, shopOrder.topUpId]).toEqual([[ORDER], 16, next]);
  });

  it('forgets the wanted pack after another order, or if the diamonds are not enough for it', () => {
    const shop = openPanel(shopTemplate, TShopLogic);
    openPanel(shortfallTemplate, TShopDiamonNotEnoughAlertLogic, product(12)).onClickHandler(null, 'buy');
    shop.onBuyClickHandler(product(21) as never);
    expect(shopOrder.buyProductId).toBe(0);
    login(0, [16, 21]);
    openPanel(shortfallTemplate, TShopDiamonNotEnoughAlertLogic, product(16)).onClickHandler(null, 'buy');
    expect(shopOrder.buyProductId).toBe(0);
  });

  it('closes with a toast if no diamonds are for sale', () => {
    login(0, [12]);
    openPanel(shortfallTemplate, TShopDiamonNotEnoughAlertLogic, product(12));
    expect([game.toasts, removed]).toEqual([['暂未开启、敬请期待'], [[SHORTFALL]]]);
  });
});

it.each([
  ['the shop', shopTemplate, TShopLogic, 0, false],
  ['the missing diamonds', shortfallTemplate, TShopDiamonNotEnoughAlertLogic, 13, false],
  // these can open while the player taps to shoot, so they ignore taps for longer
  ['the shop of a room', shopTemplate, TShopLogic, 0, true],
  ['the first charge', firstChargeTemplate, TFirstChargeGiftLogic, 0, true],
  ["the day's gifts", giftTemplate, TPreferentialGiftLogic, 0, true],
])('ignores taps right after opening %s', (_name, template, Kind, wanted, opensByItself) => {
  if (opensByItself) game.room = 1;
  const panel = openPanel<KyUILogic>(template, Kind, product(wanted));
  const isHeardAfter = (seconds: number) => {
    for (let passed = 0; passed < seconds; passed += 0.1) world.step(0.1);
    let isHeard = false;
    panel.node.forEach((node) => {
      const button = node.getComponent(Button);
      if (!button || button.isCloseButton) return;
      node.on('touchstart', () => {
        isHeard = true;
      });
      const { x, y } = node.toWorld({ x: 0, y: 0 });
      touches.down(1, x, y);
      touches.lose(1);
    });
    return isHeard;
  };
  // taps are ignored for a fixed time; further taps don't prolong it
  const isHeardSoon = !opensByItself;
  expect([0, 0.3, 0.3, 0.3, 0.3].map(isHeardAfter)).toEqual([false, false, isHeardSoon, isHeardSoon, true]);
});

it('asks for the payment service in the phone app, and closes when the order is accepted', () => {
  setHost({ kind: 'app' });
  openPanel(shopTemplate, TShopLogic).onBuyClickHandler(product(21) as never);
  expect(panelsShown()).toEqual([PAY_CHOICE]);
  const panel = openPanel(payTemplate, TShopPayChooseLogic, product(21));
  expect(panel.payButton.caption.text).toBe(`确认支付 ¥${pack(21).price}`);
  panel.onChooseClickHandler(null, 'wxPay');
  panel.InitUIData(product(22) as never);
  panel.onClickHandler(null, 'pay');
  expect(game.lastSent('PBCsGamePayGetOrderReqMsg')).toMatchObject({ product_id: 22, pay_type: 1 });
  game.receive(ORDER, 'PBCsGamePayGetOrderResMsg', { ret: { err_code: 214 } });
  expect(removed).toEqual([]);
  game.receive(ORDER, 'PBCsGamePayGetOrderResMsg', {});
  world.step(0.2);
  expect(removed).toEqual([[PAY_CHOICE]]);
  setHost();
});

it('closes the payment windows when the connection is lost', () => {
  openPanel(shortfallTemplate, TShopDiamonNotEnoughAlertLogic, product(13));
  openPanel(payTemplate, TShopPayChooseLogic, product(21));
  game.events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
  expect(removed).toEqual([[SHORTFALL], [PAY_CHOICE]]);
});

it('closes all windows without their callbacks when the player leaves the room', () => {
  openPanel(shortfallTemplate, TShopDiamonNotEnoughAlertLogic, product(13));
  openPanel(payTemplate, TShopPayChooseLogic, product(21));
  openPanel(vipTemplate, TVipLogic);
  const greeting = openPanel(levelTemplate, TVipLevelUpLogic);
  const next = vi.fn();
  greeting.SetCloseCallBack(next);
  game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
  expect(removed).toEqual([[SHORTFALL], [PAY_CHOICE], [VIP], [NEW_LEVEL]]);
  greeting.node.destroy();
  world.step(0);
  expect(next).not.toHaveBeenCalled();
});

describe('the first charge', () => {
  const close = (panel: TFirstChargeGiftLogic) => {
    panel.onClickHandler(null, 'close');
    for (let i = 0; i < 20; i++) world.step(0.02);
  };

  it.each([
    [true, ['bankrupt']],
    [[false, true], ['next']],
    [undefined, []],
  ])('opened with %j, sends %j when it closes', (data, expected) => {
    const heard: string[] = [];
    const hear = (event: EventId, name: string) =>
      game.events.AddListener(() => heard.push(name), event, name, heard);
    hear(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT, 'bankrupt');
    hear(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI, 'next');
    close(openPanel(firstChargeTemplate, TFirstChargeGiftLogic, data));
    expect(heard).toEqual(expected);
    // if there is nothing to sell, the panel closes by itself
    heard.length = 0;
    login(0, [11]);
    openPanel(firstChargeTemplate, TFirstChargeGiftLogic, data);
    expect(heard).toEqual(expected);
  });

  it('closes after a reconnect if the player has paid', () => {
    openPanel(firstChargeTemplate, TFirstChargeGiftLogic);
    const reconnect = () => game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    reconnect();
    expect(removed).toEqual([]);
    TPlayerInfo.getInstance().addBuyItemInfo({ product_id: 1, buy_count: 1, buy_time: 1 } as never);
    reconnect();
    expect(removed).toEqual([[10050]]);
  });

  it('closes only after its own purchase', () => {
    const panel = openPanel(firstChargeTemplate, TFirstChargeGiftLogic, true);
    expect(panel.chargeBtnLabel.text).toBe(`￥${Math.floor(pack(1).price)}我要充值`);
    game.receive(PURCHASE, 'PbCsGamePlayerShopPurchaseMsg', { order_info: { product_id: 21 } });
    expect([game.toasts, removed]).toEqual([[], []]);
    game.receive(PURCHASE, 'PbCsGamePlayerShopPurchaseMsg', { order_info: { product_id: 1 } });
    world.step(0.2);
    expect([game.toasts, removed]).toEqual([['首充成功！'], [[10050]]]);
  });
});

describe('the daily gift packs', () => {
  const bought = (buy_count: number, day: string) =>
    TPlayerInfo.getInstance().addBuyItemInfo({
      product_id: 101,
      buy_count,
      buy_time: Date.parse(`${day}+08:00`) / 1000,
    } as never);
  const rowOf = (panel: TPreferentialGiftLogic) => {
    const [row] = panel.m_cellNodeArr;
    return [row.CoinLabel.text, row.buyCountLabel.text.replace(/<.*?>/g, ''), row.buyButton.interactable];
  };

  it('can be bought once a day, by the time in China', () => {
    const gold = pack(101).goods.toLocaleString('en');
    login(pack(101).price);
    bought(1, '2024-03-19T23:59:59');
    const panel = openPanel(giftTemplate, TPreferentialGiftLogic);
    expect(panel.preferentialArr.map(({ id }) => id)).toEqual([101, 102, 103, 104]);
    expect(rowOf(panel)).toEqual([gold, '今日还可以购买1次', true]);
    panel.onClickHandler(null, '0');
    expect(game.sent).toEqual([DELIVERY]);
    bought(1, '2024-03-20T00:00:00');
    game.receive(PURCHASE, 'PbCsGamePlayerShopPurchaseMsg', { order_info: { product_id: 101 } });
    expect(rowOf(panel)).toEqual([gold, '明日可再次购买', false]);
    panel.onClickHandler(null, '0');
    expect([game.sent.length, game.toasts]).toEqual([1, ['已经卖完咯']]);
  });

  it('can be bought again on the next day, but not if they were bought in its first second', () => {
    const toMidnight = 14 * 3600;
    const panel = openPanel(giftTemplate, TPreferentialGiftLogic);
    const newDay = () => {
      game.events.SendEvent(DuDoreingEvent.EVENT_NEW_DAY);
      return rowOf(panel)[2];
    };
    bought(1, '2024-03-20T10:00:00');
    game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    expect(rowOf(panel)[2]).toBe(false);
    later(toMidnight);
    expect(newDay()).toBe(true);

    // the server's clock is slightly ahead, so the purchase already counts for the next day
    later(toMidnight - 0.1);
    bought(1, '2024-03-21T00:00:00');
    later(toMidnight);
    expect(newDay()).toBe(false);
  });

  it('close for the offer of missing diamonds, without offering relief', () => {
    const relief = game.hear(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT);
    openPanel(giftTemplate, TPreferentialGiftLogic, true).onClickHandler(null, '0');
    world.step(0.2);
    expect([panelsShown(), removed, relief]).toEqual([[SHORTFALL], [[10051]], []]);
  });
});

it('opens the shop with the main button of the message about VIP gift packs', () => {
  login(0);
  const panel = openPanel(vipTemplate, TVipLogic);
  const ask = vi.fn<ShowMessageBox>();
  Ky.KyUIWorldShowCommonPopBox = ask;
  panel.onClickHandler(null, 'getReward');
  const [, confirm, ...rest] = ask.mock.lastCall ?? [];
  expect(rest).toEqual([2, null, '成为贵族']);
  (confirm as () => void)();
  expect(panelsShown()).toEqual([10042]);
});

it.each([
  [0, 0, [false, true]],
  [3, 2, [true, true]],
  [10, 9, [true, false]],
])('shows the page of a player who has just reached VIP level %i', (vip_level, page, arrows) => {
  const [paid, next] = [vip_level, vip_level + 1].map(
    (level) => TDicDatdaManager.getInstance().getVipDicVoByLevel(level)?.charge,
  );
  login(0, OPEN, { vip_level, vip_exp: paid });
  const panel = openPanel(vipTemplate, TVipLogic);
  expect([panel.progressLabel.text, panel.needLabel.text.replace(/<.*?>/g, '')]).toEqual([
    `${paid}/${next ?? paid}`,
    next ? `再充值${next - Number(paid)}元成为贵族${vip_level + 1}` : `您已是贵族${vip_level}`,
  ]);
  expect([panel.currentShowPageIndex, panel.leftBtn.active, panel.rightBtn.active]).toEqual([
    page,
    ...arrows,
  ]);
});

describe('the rewards for payments', () => {
  const DAY = 86_400;
  const now = Date.parse('2024-03-20T10:00:00+08:00') / 1000;
  const start = (end_time: number, money = 5000, reward_states = [600]) =>
    game.receive(110094, 'PBCsGameActivityStartBroadMsg', {
      activities: [
        {
          config_info: {
            id: 4,
            atype: 5,
            begin_time: now - DAY,
            end_time,
            total_recharge_data: {
              levels: [600, 3000, 6800, 12_800].map((tier) => ({ money: tier, reward_items: [] })),
            },
          },
          player_info: { total_recharge_data: { money, reward_states } },
        },
      ],
    });

  it.each([
    [DAY + 2 * 3600 + 180, '离结束还有: 1天2小时3分', false],
    [60, '离结束还有: 0天0小时1分', false],
    [59, '离结束还有: 59秒', false],
    [0, '离结束还有: 0秒', false],
    [-1, '未开始', true],
  ])('show the remaining time if they end in %i seconds', (left, text, isClosed) => {
    start(now + left);
    const panel = openPanel(activityTemplate, DuDoreingWorldActivityLogic);
    expect([panel.labelRecharge.text, panel.nodeRechargeRedPoint.active]).toEqual([text, !isClosed]);
    panel.OnClickRecharge();
    expect([game.toasts, panelsShown()]).toEqual(isClosed ? [['活动未开始.'], []] : [[], [10062]]);
  });

  it('start with those that can be claimed, and are claimed by their sum in fen', () => {
    start(now + DAY);
    expect(sortedTiers().map(({ money }) => money)).toEqual([3000, 6800, 12_800, 600]);
    const cell = rowTemplate.build().getComponent(DuDoreingWorldActivityRechargeCellLogic);
    const press = (place: number) => {
      cell?.Init(sortedTiers()[place], null, place);
      cell?.onRewardClickHandler();
    };
    press(3);
    expect([game.sent, panelsShown()]).toEqual([[], []]);
    const { node } = openPanel(rechargeTemplate, DuDoreingWorldActivityRechargeLogic);
    Ky.KyGameWorld.GetUIComponent().mapUILogic.set(10062, node);
    press(1);
    world.step(0.2);
    expect([panelsShown(), removed]).toEqual([[10042], [[10062]]]);
    press(0);
    expect(game.lastSent('PBCsWorldActivityTotalRechargeRewardReqMsg')).toEqual({
      activity_id: 4,
      money: 3000,
    });
  });
});
