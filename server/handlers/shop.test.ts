import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ItemCount } from '../../src/game/data/tableValues.ts';
import type { Player } from '../Player.ts';
import { confirmOrder, creditPurchase, productFor } from '../purchases.ts';
import { tables } from '../tables.ts';
import { openGame } from './testBench.ts';

const [ORDER, DELIVERY, RESULT, CLAIM, PROGRESS, MAIL] = [
  110104, 110134, 110061, 130002, 130001, 110007,
] as const;
const [GOLD, MONEY] = [5, 99];
const DAY = 86_400_000;

let bench: ReturnType<typeof openGame>;
let player: Player;
beforeEach(() => {
  bench = openGame();
  vi.setSystemTime(Date.parse('2024-03-20T10:00:00+08:00'));
  bench.game.midnight.check();
  player = bench.newPlayer({ diamond: 1000 });
  bench.game.players.add(player);
});
afterEach(() => bench.close());

const order = (product_id: number, pay_type = 0) => bench.ask(player, ORDER, { product_id, pay_type });
const deliver = (product_id: number) =>
  bench.ask(player, DELIVERY as never, { product_id } as never) as unknown;
const confirm = (answer: ReturnType<typeof order>) => {
  const { order_info } = answer as { order_info: { info_id: Uint8Array } };
  return confirmOrder(bench.game, player.account, new TextDecoder().decode(order_info.info_id));
};
/** Returns a product's price, and how many pieces of its main item it contains. */
function pack(id: number) {
  const { needItems, items } = tables.getShopItemById(id) ?? { needItems: [], items: [] };
  return { price: needItems[0].item_count, goods: items[0].item_count };
}
const pay = (id: number) => {
  const product = productFor(MONEY, id);
  if (product) creditPurchase(bench.game, player.account, product);
};

describe('a product for money', () => {
  it('is delivered once, even if its payment is confirmed twice, and counts towards VIP level and rewards', () => {
    const answer = order(21);
    const { price, goods } = pack(21);
    expect(player.account.user.diamond).toBe(1000);
    bench.sent.length = 0;
    expect([confirm(answer), confirm(answer)]).toEqual([true, true]);
    expect(player.account.user).toMatchObject({
      ...{ diamond: 1000 + goods, vip_exp: price / 100, vip_level: 1, pay_pao2: 1000 },
    });
    expect(bench.sent).toMatchObject([
      [
        RESULT,
        { order_info: { product_id: 21, amount: price, vip_exp: price / 100, vip_lv: 1 }, pay_pao2: 1000 },
      ],
      [PROGRESS, { player_info: { total_recharge_data: { money: price } } }],
    ]);
  });

  it.each([
    ['unknown', 7, 214],
    ['in no list', 98, 214],
    ['sold for diamonds', 11, 214],
  ])('is refused when it is %s', (_case, product, code) => expect(order(product)).toBe(code));

  it('cannot be ordered once its limit is reached, but earlier orders are still delivered', () => {
    const { gold } = player.account.user;
    const [first, second] = [order(1), order(1)];
    expect([confirm(first), order(1), confirm(second)]).toEqual([true, 185, true]);
    expect(player.account.user.gold).toBe(gold + 2 * pack(1).goods);
  });

  it('can have a hundred unpaid orders a day, and newer ones replace the oldest', () => {
    const [first, second] = Array.from({ length: 100 }, () => order(21));
    expect(order(21)).toBe(184);
    vi.advanceTimersByTime(DAY);
    expect(order(21)).toMatchObject({ order_info: { amount: pack(21).price } });
    expect(Object.keys(player.account.orders)).toHaveLength(100);
    expect([confirm(first), confirm(second)]).toEqual([false, true]);
  });

  it('is also delivered to players who are offline', () => {
    bench.game.players.clear();
    pay(22);
    expect(player.account.user.diamond).toBe(1000 + pack(22).goods);
  });
});

describe('a product for diamonds', () => {
  it('is delivered when its price is taken, or refused without taking anything', () => {
    const { price, goods } = pack(13);
    const { user } = player.account;
    Object.assign(user, { diamond: price + 20, gold: 5 });
    expect(deliver(13)).toMatchObject({ order_info: { amount: price, vip_exp: 0 }, pay_pao2: 0 });
    expect([user.diamond, user.gold]).toEqual([20, 5 + goods]);
    expect([deliver(11), deliver(21), deliver(7)]).toEqual([103, 107, 107]);
    expect(player.account.user.diamond).toBe(20);
  });

  it('can have a daily limit, which ends at midnight in China', () => {
    player.account.user.diamond = 2 * pack(101).price;
    expect([deliver(101), deliver(101)]).toMatchObject([{ buy_item_info: { buy_count: 1 } }, 185]);
    vi.setSystemTime(Date.parse('2024-03-20T23:59:59+08:00'));
    expect(deliver(101)).toBe(185);
    vi.setSystemTime(Date.parse('2024-03-21T00:00:00+08:00'));
    expect(deliver(101)).toMatchObject({ buy_item_info: { buy_count: 1 } });
  });
});

describe('the rewards for a day of payments', () => {
  const claim = (money: number) => bench.ask(player, CLAIM, { activity_id: bench.game.clock.month(), money });

  const payAll = (money: number) => {
    pay(21);
    player.account.recharge.money = money;
  };

  it('can be claimed once each, and only if they are reached', () => {
    payAll(4800);
    const gold = player.account.user.gold;
    expect(claim(600)).toMatchObject({ reward_items: [{ item_id: GOLD }, { item_id: 902 }], money: 600 });
    expect(player.account.user.gold).toBeGreaterThan(gold);
    expect([claim(600), claim(6800), claim(5)]).toEqual([130, 130, 130]);
  });

  it('include star maps for high sums, and never more kinds of items than a row of the list can show', () => {
    payAll(64_800);
    const kinds = [600, 3000, 6800, 12_800, 32_800, 64_800].map((money) =>
      (claim(money) as { reward_items: ItemCount[] }).reward_items.map(({ item_id }) => item_id),
    );
    expect(kinds.map((items) => items.includes(44))).toEqual([false, false, false, true, true, true]);
    expect(Math.max(...kinds.map(({ length }) => length))).toBe(3);
  });

  it('are sent by mail at midnight if they were not claimed', () => {
    payAll(4800);
    claim(600);
    bench.sent.length = 0;
    vi.setSystemTime(Date.parse('2024-03-21T00:00:01+08:00'));
    vi.advanceTimersByTime(1000);
    expect(player.account.mails).toMatchObject([
      { id: 1, attachs: [{ item_id: GOLD, count: 15_000 }, {}, {}] },
    ]);
    expect(bench.sent).toMatchObject([
      [MAIL, { login: false }],
      [PROGRESS, { player_info: { total_recharge_data: { money: 0, reward_states: [] } } }],
    ]);
    expect(claim(3000)).toBe(130);
    vi.advanceTimersByTime(DAY);
    expect(player.account.mails).toHaveLength(1);
  });

  it('are a new activity each month', () => {
    vi.setSystemTime(Date.parse('2024-03-31T23:59:59+08:00'));
    bench.game.midnight.check();
    bench.sent.length = 0;
    vi.advanceTimersByTime(1000);
    const begin_time = Date.parse('2024-04-01T00:00:00+08:00') / 1000;
    expect(bench.sent).toMatchObject([
      [110095, {}],
      [110094, { activities: [{ config_info: { begin_time, end_time: begin_time + 30 * 86_400 - 1 } }] }],
    ]);
  });
});
