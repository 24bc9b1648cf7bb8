import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ExchangeRow } from '../../src/game/data/TDicExChangeVo.ts';
import type { Account } from '../Account.ts';
import { madeUpPlayers } from '../madeUpPlayers.ts';
import { Player } from '../Player.ts';
import { tables } from '../tables.ts';
import { openGame } from './testBench.ts';

const [EXCHANGE, RECORDS, SAVE, ADDRESS, OFFERS] = [110050, 110051, 110052, 110053, 110109] as const;
const [BILL, TICKET, MISSILE] = [3, 4, 12];
const [MISSILES, CREDIT, CARD, FIFTY, HIDDEN, FOR_BILL, SMALL_CREDIT, TICKETS_FOR_COINS] = [
  101, 102, 103, 104, 107, 401, 601, 302,
];
const costOf = (id: number) => tables.getDicExchangeVoById(id)?.need_items[0].item_count ?? 0;
const HOME = { name: '李雷', phone: '13800138000', address: '<b>A&B</b>' };

let bench: ReturnType<typeof openGame>;
let player: Player;
beforeEach(() => {
  bench = openGame();
  vi.setSystemTime(Date.parse('2024-03-20T23:59:50+08:00'));
  player = join('one', { [TICKET]: 1_000_000 });
});
afterEach(() => bench.close());

function join(code: string, items: Account['items']) {
  const account = bench.game.accounts.openedBy(code, 1);
  account.items = items;
  return new Player(bench.game, account, bench.newPlayer().connection);
}
const exchange = (exchange_id: number, quantity = 1, who = player) =>
  bench.ask(who, EXCHANGE, { exchange_id, quantity });
const save = (change: Partial<typeof HOME> = {}, who = player) =>
  bench.ask(who, SAVE, { address: { ...HOME, ...change } });
const offer = (id: number, who = player) => {
  const { items } = bench.ask(who, OFFERS, {}) as { items: { exchange_id: number }[] };
  return items.find(({ exchange_id }) => exchange_id === id);
};

it('takes the price and gives the prize, and records the full price', () => {
  expect(exchange(MISSILES, 2)).toEqual({
    exchange_id: MISSILES,
    quantity: 2,
    update_items: [
      { item_id: TICKET, item_count: 1_000_000 - 2 * costOf(MISSILES) },
      { item_id: MISSILE, item_count: 2 },
    ],
  });
  expect(bench.ask(player, RECORDS, {})).toMatchObject({
    record: [
      {
        exchange_id: MISSILES,
        item_id: MISSILE,
        need_items: [{ item_id: TICKET, item_count: 2 * costOf(MISSILES) }],
      },
    ],
  });
});

it.each([
  ['a hidden prize', HIDDEN, 1, 151],
  ['an unknown prize', 999, 1, 151],
  ['a quantity of 0', MISSILES, 0, 107],
  ['a negative quantity', MISSILES, -5, 107],
  ['more than the player has tickets for', MISSILES, 1 + Math.floor(1_000_000 / costOf(MISSILES)), 150],
  ['more than the player has other items for', FOR_BILL, 1, 106],
  ['without a delivery address', CREDIT, 1, 194],
])('refuses a request and changes nothing: %s', (_case, id, quantity, code) => {
  const before = structuredClone(player.account);
  expect(exchange(id, quantity)).toBe(code);
  expect(player.account).toEqual(before);
});

it('phone credit costs as many dragon coins as the tickets needed for it, and clients get the new prices', () => {
  const ticketsPerCoin = 1000 / costOf(TICKETS_FOR_COINS);
  expect([303, 304].map((id) => costOf(id) * ticketsPerCoin)).toEqual([costOf(CREDIT), costOf(FIFTY)]);
  const { exchange_json_data } = bench.ask(player, OFFERS, {}) as { exchange_json_data: string };
  const told = JSON.parse(exchange_json_data).map(({ exchangeID }: ExchangeRow) => exchangeID);
  expect(told).toEqual([SMALL_CREDIT, 604, 303, 304, 305]);
});

it('remembers that a player has exchanged phone credit', () => {
  player.account.items[BILL] = costOf(FOR_BILL);
  exchange(FOR_BILL);
  expect([player.account.user.draw_exchanged, player.account.items]).toEqual([
    true,
    { [TICKET]: 1_000_000, [MISSILE]: tables.getDicExchangeVoById(FOR_BILL)?.itemNum },
  ]);
});

describe('the daily limits', () => {
  beforeEach(() => save());

  it('apply to 1元 of phone credit, which players can afford after the draws of the first room', () => {
    const { draw = [], draw_fire_cost = [] } = tables.getTDicRoomVoByRoomType(1) ?? {};
    const rates = draw.reduce((sum, { rate }) => sum + rate, 0);
    const average = draw.reduce((sum, { rate, value }) => sum + (rate * value) / rates, 0);
    player.account.items[BILL] = Math.floor(average * draw_fire_cost.length);
    expect([offer(SMALL_CREDIT), exchange(SMALL_CREDIT)]).toMatchObject([
      { personal_left_count: 10 },
      { quantity: 1 },
    ]);
    expect(offer(SMALL_CREDIT)).toMatchObject({ personal_left_count: 9 });
  });

  it('apply to each player, and end at midnight in China', () => {
    expect([exchange(CREDIT, 11), exchange(CREDIT, 1)]).toMatchObject([185, { quantity: 1 }]);
    expect(offer(CREDIT)).toEqual({ exchange_id: CREDIT, left_count: -1, personal_left_count: 9 });
    expect([exchange(CREDIT, 9), exchange(CREDIT)]).toMatchObject([{ quantity: 9 }, 185]);
    expect(player.account.items).not.toHaveProperty('300');
    vi.advanceTimersByTime(10_000);
    expect(offer(CREDIT)).toMatchObject({ personal_left_count: 10 });
  });

  it('apply to each phone number, even if several accounts use it', () => {
    const other = join('two', { [TICKET]: 1_000_000 });
    save({}, other);
    expect([
      exchange(FIFTY),
      exchange(FIFTY, 1, other),
      exchange(FIFTY, 1, other),
      exchange(FIFTY),
    ]).toMatchObject([{ quantity: 1 }, { quantity: 1 }, 185, 185]);
    const stranger = join('three', { [TICKET]: 1_000_000 });
    save({ phone: '13900139000' }, stranger);
    expect(exchange(FIFTY, 2, stranger)).toMatchObject({ quantity: 2 });
  });

  it('apply to the goods of all players together', () => {
    const other = join('two', { [TICKET]: 1_000_000 });
    save({}, other);
    exchange(CARD, 18);
    expect(offer(CARD, other)).toMatchObject({ left_count: 2, personal_left_count: -1 });
    expect([exchange(CARD, 3, other), exchange(CARD, 2, other), exchange(CARD, 1)]).toMatchObject([
      185,
      { quantity: 2 },
      185,
    ]);
  });
});

it('keeps the newest hundred records, and offers all visible prizes', () => {
  for (let i = 1; i <= 101; i++) exchange(106, i % 2 ? 1 : 2);
  const { record } = bench.ask(player, RECORDS, {}) as { record: { quantity: number }[] };
  expect([record.length, record[0].quantity, record[1].quantity]).toEqual([100, 1, 2]);
  expect((bench.ask(player, OFFERS, {}) as { items: object[] }).items).toHaveLength(
    [...tables.m_exchangeMap.values()].filter(({ isShow }) => isShow).length,
  );
});

it('saves an address once, and only sends it to its owner', () => {
  expect(bench.ask(player, ADDRESS, {})).toEqual({ address: null });
  const bad = [
    { name: '李' },
    { name: 'Li Lei' },
    { phone: '12800138000' },
    { address: '   ' },
    { address: 'x'.repeat(81) },
  ];
  expect(bad.map((change) => save(change))).toEqual([191, 191, 196, 225, 225]);
  expect([save({ address: ` ${HOME.address} ` }), save(), save({ name: '韩梅梅' })]).toEqual([{}, {}, 225]);
  expect(bench.ask(player, ADDRESS, {})).toEqual({ address: HOME });
  expect(bench.ask(join('two', {}), ADDRESS, {})).toEqual({ address: null });
});

describe('a gift', () => {
  const [LOOK_UP, GIVE] = [110011, 110003] as const;
  let friend: Player;
  beforeEach(() => {
    friend = join('friend', {});
    Object.assign(player.account.user, { vip_level: 3, nick_name: '<b>' });
    player.account.items[MISSILE] = 7;
  });
  const give = (count: number, item_id = MISSILE, zs_uid = friend.account.uid) =>
    bench.ask(player, GIVE, { item_id, count, zs_uid });

  it('is taken from the giver and sent to the receiver by mail', () => {
    const { uid } = friend.account;
    expect(bench.ask(player, LOOK_UP, { uid })).toEqual({ info: { uid, nick_name: `游客${uid}` } });
    expect(give(5)).toEqual({ item_id: MISSILE, count: 5, items: { item_id: MISSILE, count: 2 } });
    expect(friend.account.mails).toMatchObject([
      {
        title: `&lt;b&gt;赠送您${tables.getDicItemById(MISSILE)?.name}*5`,
        sender_name: '<b>',
        expired_time: 0,
        attachs: [{ item_id: MISSILE, count: 5 }],
      },
    ]);
  });

  it('is refused without taking anything', () => {
    expect([
      give(8),
      give(0),
      give(-5),
      give(1, 5),
      give(1, MISSILE, player.account.uid),
      give(1, MISSILE, 99),
      give(1, MISSILE, madeUpPlayers[0].uid),
      bench.ask(player, LOOK_UP, { uid: madeUpPlayers[0].uid }),
    ]).toEqual([106, 106, 106, 105, 105, 109, 105, 105]);
    player.account.user.vip_level = 2;
    expect(give(1)).toBe(108);
    player.account.user.vip_level = 3;
    for (let i = 0; i < 200; i++) give(1);
    player.account.items[MISSILE] = 500;
    for (let i = 0; i < 200; i++) give(1);
    expect([give(1), friend.account.mails.length, player.account.items[MISSILE]]).toEqual([105, 200, 307]);
  });
});
