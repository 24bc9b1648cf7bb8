import { expect, test } from 'vitest';
import { ConfigTables } from '../../../src/game/data/ConfigTables.ts';
import { readFishTable } from '../../../src/game/targets/SingleFishInfo.ts';
import { allTables } from '../../../tools/content/tables.ts';

const raw = allTables();
const tables = new ConfigTables();
tables.readTables(raw);
const targets = readFishTable(raw.fish);

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, place) => from + place);

/** Everything below `value` that is stored under one of these names. */
function find(value: unknown, names: string[]): number[] {
  if (typeof value !== 'object' || value === null) return [];
  return Object.entries(value).flatMap(([name, inner]) =>
    names.includes(name) ? Number(inner) : find(inner, names),
  );
}

test('every table has its rows', () => {
  const { Item, exchange, shop, Vip, room, skill, task, notify, notice, text, fish } = raw;
  const rows = {
    Item: [Item.Items, 'itemID', 44],
    exchange: [exchange.exchange, 'exchangeID', 35],
    shop: [shop.products, 'id', 21],
    Vip: [Vip.vip, 'vipIndex', 11],
    room: [room.ROOMCONFIG, 'ROOM_TYPE', 5],
    skill: [skill.skills, 'id', 4],
    days: [task.day_task.task, 'id', 13],
    weeks: [task.week_task.task, 'id', 9],
    notice: [notice.notice, 'id', 4],
    fish: [Object.values(fish), 'FISH_TYPE', 81],
  } as unknown as Record<string, [Record<string, number>[], string, number]>;
  for (const [name, [list, key, count]] of Object.entries(rows)) {
    expect(new Set(list.map((row) => row[key])).size, name).toBe(count);
    expect(list, name).toHaveLength(count);
  }
  expect([notify.exchange.length, notify.room.length, new Set(notify.nickname).size]).toEqual([20, 45, 1000]);
  expect(Object.keys(raw.global_define)).toHaveLength(19);
  expect(text.text.map(({ title }) => title)).toEqual(['《用户服务协议》', '《隐私政策》']);
  expect([...tables.m_roomMap.keys()]).toEqual([1, 2, 3, 4, 1000]);
});

test('what a table names is there', () => {
  const items = find(raw, ['item_id', 'Item_id', 'itemID', 'need_item_id']);
  expect(items.filter((id) => !tables.getDicItemById(id))).toEqual([]);
  expect(find(raw.Item, ['skill_id']).filter((id) => !tables.getDicSkillVoById(id))).toEqual([]);

  const missions = [...raw.task.day_task.task, ...raw.task.week_task.task];
  for (const { id, tasktype, target = [] } of missions) {
    const known = tasktype === 3 ? targets : tables.m_itemMap;
    expect(
      target.filter((type) => !known.has(type)),
      `mission ${id}`,
    ).toEqual([]);
  }
  const called = raw.skill.skills
    .flatMap(({ vip }) => vip)
    .flatMap((step) => Object.entries(step.room_fishs ?? {}));
  expect(called.map(([room]) => Number(room))).toEqual([...tables.m_roomMap.keys()]);
  for (const [room, { fish_type_arr, fish_type_weight }] of called) {
    expect(tables.getTDicRoomVoByRoomType(Number(room))?.FishLoad).toEqual(
      expect.arrayContaining(fish_type_arr),
    );
    expect(fish_type_weight).toEqual([8000, 2000]);
  }
  for (const { multiple, roomType } of raw.notify.room) {
    expect(tables.getTDicRoomVoByRoomType(roomType)?.Guns).toContain(multiple);
  }
});

test('rooms: bets, skins, targets, bosses and draws fit together', () => {
  const bets = [...tables.roomBetIndexValueVo.betIndexValueMap.values()];
  expect(bets).toHaveLength(31);
  const flying = { 1: [401, 411, 511], 2: [402, 412, 515], 3: [403, 515, 516], 4: [404, 515, 516, 517] };
  const common = [...range(101, 110), ...range(201, 207), ...range(301, 304)];
  for (const room of tables.m_roomMap.values()) {
    expect(bets).toEqual(expect.arrayContaining(room.Guns));
    expect(room.Guns).toEqual([...room.Guns].sort((one, other) => one - other));
    expect(room.GunsSkinIndex).toHaveLength(room.Guns.length);
    expect(room.boss_desc).toHaveLength(
      room.FIshList.filter((type) => targets.get(type)?.bIsBossType).length,
    );
    const special = flying[room.ROOM_TYPE as keyof typeof flying] ?? range(421, 424);
    expect(room.FishLoad).toEqual([...common, ...special]);
    expect(room.FishLoad).toEqual(expect.arrayContaining(room.FIshList));
    if (room.ROOM_TYPE === 1000) continue;
    expect(room.draw.map(({ item_id }) => item_id)).toEqual([3, 3, 3, 3, 3, 3]);
    expect(sum(room.draw.map(({ rate }) => rate))).toBe(10_000);
    expect(room.draw_fire_cost.length).toBeGreaterThan(0);
  }
  expect(tables.getTDicRoomVoByRoomType(1)?.FIshList).toEqual([...common, 401, 511]);
  expect(tables.getTDicRoomVoByRoomType(2)?.ROOM_NAME).toBe('死亡沙漠');
  const entry = [...tables.m_roomMap.values()].map(({ mingolds }) => mingolds);
  expect(entry).toEqual([0, 0, 150_000, 200_000, 50_000]);
  expect(tables.getTDicRoomVoByRoomType(1000)).toMatchObject({
    ...{ Guns: [1000], GunsSkinIndex: [3], needItemId: 44, needItemNum: 8, timeLimite: 180, draw: [] },
  });
});

test('prices and prizes', () => {
  const shown = [...tables.m_exchangeMap.values()].filter(({ isShow }) => isShow === 1);
  const price = ({ need_items: [{ item_id, item_count }] }: (typeof shown)[number]) =>
    `${item_count} of ${item_id}`;
  expect(
    shown.map((row) => [row.exchangeID, row.itemID, row.itemNum, price(row), row.itemType, row.shopType]),
  ).toEqual([
    [101, 12, 1, '10000 of 4', 1, 1],
    [102, 300, 1, '13000 of 4', 2, 1],
    [103, 350, 1, '37500 of 4', 3, 1],
    [104, 302, 1, '60000 of 4', 2, 1],
    [105, 352, 1, '120000 of 4', 3, 1],
    [106, 5, 12000, '1000 of 4', 1, 1],
    [301, 12, 1, '1000 of 43', 1, 3],
    [302, 4, 1000, '100 of 43', 1, 3],
    [303, 300, 1, '13000 of 43', 2, 3],
    [304, 302, 1, '13000 of 43', 2, 3],
    [305, 351, 1, '13000 of 43', 3, 3],
    [401, 12, 5, '500000 of 3', 1, 4],
    [402, 302, 1, '500000 of 3', 2, 4],
    [403, 351, 1, '500000 of 3', 3, 4],
  ]);

  const order = (kind: number) =>
    [...tables.m_shopMap.values()]
      .filter(({ stype }) => stype === kind)
      .sort((one, other) => one.order - other.order)
      .map(({ id }) => id);
  expect([1, 2, 3, 4, -1].map(order)).toEqual([
    [23, 21, 22, 26, 24, 25, 20],
    [13, 11, 12, 16, 14, 15],
    [101, 102, 103, 104],
    [1],
    [98, 99, 100],
  ]);
  const gold = [11, 12, 13, 14, 15, 16, 101, 102, 103, 104].map((id) => {
    const { needItems, items } = tables.getShopItemById(id) ?? { needItems: [], items: [] };
    return [needItems[0].item_count, items[0].item_count];
  });
  expect(gold).toEqual([
    [60, 60_000],
    [300, 300_000],
    [980, 1_029_000],
    [1280, 1_408_000],
    [3280, 3_772_000],
    [6480, 7_776_000],
    [680, 800_000],
    [1280, 1_580_000],
    [3280, 4_480_000],
    [6480, 9_780_000],
  ]);
  for (const id of range(20, 26)) {
    const { needItems, items } = tables.getShopItemById(id) ?? { needItems: [], items: [] };
    expect([needItems[0].item_id, needItems[0].item_count]).toEqual([99, items[0].item_count * 10]);
  }
});

test('what can be in the bag, and what a new player owns', () => {
  const bag = [...tables.m_itemMap.values()].filter(({ noShow }) => noShow === 0);
  expect(
    bag.map((item) => [item.itemID, item.name, item.sortID, item.zengSong, item.zengSongVip, item.skillId]),
  ).toEqual([
    [12, '导弹', 1, 1, 3, 0],
    [44, '星图', 20, 1, 3, 0],
    [900, '新手狂暴I', 1, 0, -1, 10],
    [901, '狂暴I', 11, 0, -1, 1],
    [902, '电磁风暴', 12, 0, -1, 2],
    [903, '召唤', 14, 0, -1, 3],
  ]);
  // shown as the text of a prize
  const amounts = [...tables.m_itemMap.values()].filter(
    ({ itemID }) => itemID >= 10_000 || (itemID >= 300 && itemID <= 349),
  );
  expect(amounts.filter(({ describe }) => !/^\d+元$/.test(describe))).toEqual([]);
  const start = tables
    .GetPlayerInitData()
    ?.item.map(({ Item_id, Item_count }) => `${Item_count} of ${Item_id}`);
  expect(start).toEqual(['5000 of 5', '5 of 900', '5 of 902']);
});

test('levels, missions and news', () => {
  const levels = [...tables.getDicVipMap().values()];
  expect(levels.map(({ charge }) => charge)).toEqual([
    ...[0, 6, 50, 100, 800, 2000, 5000, 10_000, 20_000, 50_000, 100_000],
  ]);
  expect(levels.map(({ reliveAddN }) => reliveAddN)).toEqual([3, 3, 3, 3, 3, 3, 3, 3, 4, 4, 5]);
  for (const { desc, newDesc, vipIndex } of levels) {
    expect(desc.length).toBeGreaterThanOrEqual(2);
    expect(desc.length).toBeLessThanOrEqual(4);
    expect(newDesc.length > 0).toBe(vipIndex >= 1 && vipIndex <= 7);
  }
  expect(tables.getVipDicVoByLevel(3)?.newDesc[0]).toBe('开启导弹赠送功能');

  const { day_task, week_task } = raw.task;
  expect([day_task, week_task].map(({ task }) => sum(task.map(({ points }) => points)))).toEqual([145, 140]);
  expect([day_task, week_task].map(({ reward }) => reward.map(({ points }) => points))).toEqual([
    [30, 60, 90, 120],
    [30, 60, 90, 120],
  ]);
  const coins = [...tables.getAllInviteCoinInfo().values()].map(([{ item_count }]) => item_count);
  expect(coins).toEqual([50, 200, 500, 5000, 10_000, 25_000, 50_000, 100_000, 300_000, 500_000]);

  const { exchange, room } = raw.notify;
  expect([exchange, room].map((news) => sum(news.map(({ weight }) => weight)))).toEqual([2000, 8000]);
  expect(room).toEqual(
    expect.arrayContaining([
      { weight: 200, roomType: 2, multiple: 500, killType: 1, killObj: '奖券X10', reward: '奖券*5000' },
      { weight: 50, roomType: 2, multiple: 500, killType: 2, killObj: '领主·大黄蜂', reward: '金币*102000' },
      {
        ...{ weight: 50, roomType: 4, multiple: 100_000, killType: 2 },
        ...{ killObj: '领主·幻影皇虫', reward: '金币*56100000' },
      },
    ]),
  );
  expect(exchange).toContainEqual({ weight: 480, items: '10元话费*1' });
  expect(exchange).toContainEqual({ weight: 300, items: '50元话费*1' });
});

test('targets', () => {
  const rows = [101, 206, 401, 421, 500, 549].map((type) => Object.values(raw.fish[`FISH_${type}`]).join());
  expect(rows).toEqual([
    '101,1,飞机1,1,0,2,2,2,2,fishing_fish_101_,1,1|2|1,1,90,75,0.25,1,1,2,2',
    '206,2,飞机17,4,2,80,80,80,80,fishing_fish_206_,0,2|3|3,1,90,239,0.35,16,150,80,80',
    '401,30,战天舰,2,12,150,250,150,200,fishing_fish_401_,1,2|4|4,1,896,188,0.25,1001,1000,150,250',
    '421,30,战天舰,2,12,200,300,150,250,fishing_fish_401_,1,2|4|4,1,896,188,0.25,1001,1000,200,300',
    '500,40,奖券鱼,3,1,5,5,1,10,fishing_fish_lottery_,1,1|2|1,1,230,80,0.25,100,20,1,1',
    '549,40,奖券鱼,3,1,1600,1600,100,1000,fishing_fish_lottery_,1,1|2|1,1,230,80,1.75,149,20,100,100',
  ]);
  const ofClass = (kind: number) =>
    [...targets.values()].filter((target) => target.nFishFactoryClass === kind);
  const typesOf = (kind: number) => ofClass(kind).map(({ nFishTypeID }) => nFishTypeID);
  expect([typesOf(4), typesOf(3)]).toEqual([[206, 207], range(500, 549)]);
  expect(typesOf(2)).toEqual([...range(301, 304), ...range(401, 404), 411, 412, ...range(421, 424)]);
  const tickets = [500, 502, 515, 517, 544].map((type) => targets.get(type)?.nFishGoldValue);
  expect(tickets).toEqual([1, 5, 10, 50, 100]);
  for (const { nFishTypeID, nFlipLvShow, nFishGoldValue } of ofClass(3)) {
    expect([1, 2, 5, 10, 20, 50, 100], `${nFishTypeID}`).toContain(nFishGoldValue);
    expect(nFlipLvShow).toBe(nFishGoldValue * 10);
  }
  const plain = readFishTable({ FISH_101: { ...raw.fish.FISH_101, FISH_FACTORY_CLASS: 0 } });
  expect(plain.get(101)?.nFishFactoryClass).toBe(1);
  const plates = [401, 402, 403, 404].map((type) => targets.get(type)?.nDishType);
  expect(plates).toEqual([12, 13, 11, 14]);
  expect([...targets.values()].filter(({ nFishEffectArr }) => nFishEffectArr.length !== 3)).toEqual([]);
});
