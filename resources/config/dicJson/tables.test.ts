import { expect, test } from 'vitest';
import { atlases } from '../../../art/atlases.ts';
import { allTables } from '../../../rules/tables.ts';
import { ConfigTables } from '../../../src/game/data/ConfigTables.ts';
import { GoldDishEnumType } from '../../../src/game/effects/GoldDishEnumType.ts';
import { DuDoreingFishClass } from '../../../src/game/targets/DuDoreingFishClass.ts';
import { readFishTable } from '../../../src/game/targets/SingleFishInfo.ts';

const raw = allTables();
const tables = new ConfigTables();
tables.readTables(raw);
const targets = readFishTable(raw.fish);
const rooms = [...tables.m_roomMap.values()];

/** Names of the pictures in all atlases. */
const frames = new Set(Object.values(atlases).flatMap((atlas) => Object.keys(atlas)));

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const ascending = (values: number[]) => [...new Set(values)].sort((one, other) => one - other);

/** Searches a table for these names, at any depth. Returns the numbers stored under them. */
function find(value: unknown, names: string[]): number[] {
  if (typeof value !== 'object' || value === null) return [];
  return Object.entries(value).flatMap(([name, inner]) =>
    names.includes(name) ? Number(inner) : find(inner, names),
  );
}

test('ids are unique in each table', () => {
  const { Item, exchange, shop, Vip, room, skill, task, notice, fish } = raw;
  const lists = {
    Item: [Item.Items, 'itemID'],
    exchange: [exchange.exchange, 'exchangeID'],
    shop: [shop.products, 'id'],
    Vip: [Vip.vip, 'vipIndex'],
    room: [room.ROOMCONFIG, 'ROOM_TYPE'],
    skill: [skill.skills, 'id'],
    days: [task.day_task.task, 'id'],
    weeks: [task.week_task.task, 'id'],
    notice: [notice.notice, 'id'],
    fish: [Object.values(fish), 'FISH_TYPE'],
  } as unknown as Record<string, [Record<string, number>[], string]>;
  for (const [name, [rows, key]] of Object.entries(lists)) {
    const ids = rows.map((row) => row[key]);
    expect(rows.length, name).toBeGreaterThan(0);
    expect(
      ids.filter((id, place) => ids.indexOf(id) !== place),
      name,
    ).toEqual([]);
  }
});

test('tables refer only to existing rows', () => {
  const items = find(raw, ['item_id', 'Item_id', 'itemID', 'need_item_id']);
  expect(items.filter((id) => !tables.getDicItemById(id))).toEqual([]);
  expect(find(raw.Item, ['skill_id']).filter((id) => !tables.getDicSkillVoById(id))).toEqual([]);

  const missions = [...raw.task.day_task.task, ...raw.task.week_task.task];
  const kindOf = (type: number) => raw.fish[`FISH_${type}`]?.type;
  for (const { id, tasktype, target = [] } of missions) {
    const known = tasktype === 3 ? targets : tables.m_itemMap;
    expect(
      target.filter((type) => !known.has(type)),
      `mission ${id}`,
    ).toEqual([]);
    if (tasktype !== 3 || new Set(target.map(kindOf)).size !== 1) continue;
    const ofItsKind = [...targets.keys()].filter((type) => kindOf(type) === kindOf(target[0]));
    expect(ascending(target), `mission ${id} counts a whole kind of target`).toEqual(ascending(ofItsKind));
  }
  const called = raw.skill.skills
    .flatMap(({ vip }) => vip)
    .flatMap((step) => Object.entries(step.room_fishs ?? {}));
  expect(called.map(([room]) => Number(room))).toEqual(rooms.map(({ ROOM_TYPE }) => ROOM_TYPE));
  for (const [room, { fish_type_arr, fish_type_weight }] of called) {
    expect(tables.getTDicRoomVoByRoomType(Number(room))?.FishLoad).toEqual(
      expect.arrayContaining(fish_type_arr),
    );
    expect([fish_type_weight.length, sum(fish_type_weight)]).toEqual([fish_type_arr.length, 10_000]);
  }
  for (const { multiple, roomType } of raw.notify.room) {
    expect(tables.getTDicRoomVoByRoomType(roomType)?.Guns).toContain(multiple);
  }
  expect(raw.inform.skint_package_index.filter((id) => !tables.getShopItemById(id))).toEqual([]);
});

test('rooms have valid bets, planes, target books and draws', () => {
  const bets = [...tables.roomBetIndexValueVo.betIndexValueMap.values()];
  expect(bets).toEqual(ascending(bets));
  for (const room of rooms) {
    expect(bets).toEqual(expect.arrayContaining(room.Guns));
    expect(room.Guns).toEqual(ascending(room.Guns));
    expect(room.GunsSkinIndex).toHaveLength(room.Guns.length);
    const bosses = room.FIshList.filter((type) => targets.get(type)?.bIsBossType);
    // ticket targets don't need their own portraits, because they share one card in the target book
    const portraits = room.FIshList.filter(
      (type) => targets.get(type)?.nFishFactoryClass !== DuDoreingFishClass.FISH_LOTTERY,
    ).map((type) => `fish_book_${type}`);
    expect(portraits.filter((portrait) => !frames.has(portrait))).toEqual([]);
    expect(room.boss_desc, `room ${room.ROOM_TYPE} describes each boss`).toHaveLength(bosses.length);
    // timed rooms have no prize wheel
    if (room.timeLimite) continue;
    expect(sum(room.draw.map(({ rate }) => rate))).toBe(10_000);
    expect(room.draw_fire_cost.length).toBeGreaterThan(0);
    expect(room.draw_fire_cost).toEqual(ascending(room.draw_fire_cost));
  }
});

test('each pack and prize has its own position and a price', () => {
  const places = [
    ...[...tables.m_shopMap.values()]
      .filter(({ stype }) => stype > 0)
      .map((row) => `${row.stype}: ${row.order}`),
    ...[...tables.m_exchangeMap.values()]
      .filter(({ isShow }) => isShow)
      .map((row) => `exchange ${row.shopType}: ${row.order}`),
  ];
  expect(places.filter((place, index) => places.indexOf(place) !== index)).toEqual([]);
  const prices = [
    ...[...tables.m_shopMap.values()].map(({ needItems }) => needItems),
    ...[...tables.m_exchangeMap.values()].map(({ need_items }) => need_items),
  ];
  expect(
    prices.filter((price) => !price.length || price.some(({ item_count }) => !(item_count > 0))),
  ).toEqual([]);
  // the descriptions of these items must be amounts of money, such as "5元"
  const amounts = [...tables.m_itemMap.values()].filter(
    ({ itemID }) => itemID >= 10_000 || (itemID >= 300 && itemID <= 349),
  );
  expect(amounts.filter(({ describe }) => !/^\d+元$/.test(describe))).toEqual([]);
});

test('VIP levels cost more and more, and give what their texts promise', () => {
  const levels = [...tables.getDicVipMap().values()];
  const charges = levels.map(({ charge }) => charge);
  expect(charges).toEqual(ascending(charges));
  const promises = levels.flatMap(({ vipIndex, desc, reliveAddGold, reliveAddN, yundingzhengba_add }) => {
    const given = { 救济金: reliveAddGold, 次救济金: reliveAddN, '%': yundingzhengba_add };
    return desc.flatMap((text) => {
      const [, number, what] = /(\d+)(救济金|次救济金|%)$/.exec(text) ?? [];
      return what && Number(number) !== given[what as keyof typeof given] ? `${vipIndex}: ${text}` : [];
    });
  });
  expect(promises).toEqual([]);
});

test('missions give enough points for the last box, and the weights of the marquee add up to 100%', () => {
  for (const { task, reward } of [raw.task.day_task, raw.task.week_task]) {
    const boxes = reward.map(({ points }) => points);
    expect(boxes).toEqual(ascending(boxes));
    expect(sum(task.map(({ points }) => points))).toBeGreaterThanOrEqual(Math.max(...boxes));
  }
  const { exchange, room, nickname } = raw.notify;
  expect(sum([...exchange, ...room].map(({ weight }) => weight))).toBe(10_000);
  expect(new Set(nickname).size).toBe(nickname.length);
});

test('targets have valid numbers and all pictures that they need', () => {
  for (const [name, row] of Object.entries(raw.fish)) {
    const { FISH_NAME, FISH_FRAME_NAME, FISH_EFFECT_1, ...numbers } = row;
    const wrong = Object.entries(numbers).filter(([, value]) => typeof value !== 'number');
    expect(wrong, `${name}: missing or extra columns`).toEqual([]);
    expect([FISH_EFFECT_1.split('|').length, row.show_type in GoldDishEnumType], name).toEqual([3, true]);
    expect(row.RealScore_0, name).toBeLessThanOrEqual(row.RealScore_1);
    const pictures = [`${FISH_FRAME_NAME}0`, `${FISH_FRAME_NAME}shadow`];
    expect(
      pictures.filter((picture) => !frames.has(picture)),
      `missing pictures of ${name}`,
    ).toEqual([]);
  }
  const plain = readFishTable({ FISH_101: { ...raw.fish.FISH_101, FISH_FACTORY_CLASS: 0 } });
  expect(plain.get(101)?.nFishFactoryClass).toBe(1);
});
