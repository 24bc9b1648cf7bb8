/** The tables of the game's rules, from the files in `resources/config/dicJson/` and from the lists below. */

import { readdirSync, readFileSync } from 'node:fs';
import { seededRandom } from '../math/index.ts';
import type { ExchangeNews, RoomNews, Tables } from '../src/game/data/Tables.ts';

const SOURCES = 'resources/config/dicJson';

const numberOrText = (text: string) => (Number.isNaN(Number(text)) ? text : Number(text));

/** Reads `fish.csv`, whose first line contains the names of the columns. */
function fishTable(): Tables['fish'] {
  const lines = readFileSync(`${SOURCES}/fish.csv`, 'utf8').trimEnd().split(/\r?\n/);
  const [columns, ...rows] = lines.map((line) => line.split(','));
  return Object.fromEntries(
    rows.map((row) => [
      `FISH_${row[0]}`,
      Object.fromEntries(row.map((text, place) => [columns[place], numberOrText(text)])),
    ]),
  ) as unknown as Tables['fish'];
}

/** The marquee claims that players got these prizes in the exchange. Prizes with a higher number appear more often. */
const prizes: [string, number][] = [
  ['10元话费*1', 480],
  ['50元话费*1', 300],
  ['导弹*1', 200],
  ['30元京东卡*1', 150],
  ['50元京东卡*1', 120],
  ['12000金币*1', 100],
  ['1000奖券*1', 100],
  ['10元话费*2', 80],
  ['导弹*2', 80],
  ['100元京东卡*1', 60],
  ['5发导弹*1', 60],
  ['10元话费*3', 50],
  ['50元话费*2', 40],
  ['30元京东卡*2', 40],
  ['导弹*5', 40],
  ['12000金币*5', 30],
  ['1000奖券*5', 30],
  ['1000奖券*10', 20],
  ['50元京东卡*2', 10],
  ['100元京东卡*2', 10],
];

/**
 * Data for made-up news about destroyed targets, which the marquee shows. `pay` is the boss's prize in gold. `tickets`
 * lists the prizes of targets that pay tickets, each with a weight: `{ 10: 500 }` is a prize of 10 tickets with the
 * weight 500. News with a higher weight are shown more often. All prizes are multiplied by the bet.
 */
const roomKills = [
  { room: 2, bets: [500, 600, 700, 800, 900], tickets: { 10: 500 }, boss: '大黄蜂', pay: 204 },
  { room: 3, bets: [1e3, 2e3, 3e3, 4e3, 5e3], tickets: { 10: 300, 20: 200 }, boss: '空中要塞', pay: 387 },
  { room: 4, bets: [1e4, 2e4], tickets: { 20: 700, 50: 500 }, boss: '幻影皇虫', pay: 561 },
];
const BOSS_WEIGHT = 50;

function roomNews(): RoomNews[] {
  return roomKills.flatMap(({ room, bets, tickets, boss, pay }) =>
    bets.flatMap((bet) => {
      const place = { roomType: room, multiple: bet };
      const won = Object.entries(tickets).map(([count, weight]) => {
        const reward = `奖券*${Number(count) * bet}`;
        return { weight, ...place, killType: 1, killObj: `奖券X${count}`, reward };
      });
      const gold = `金币*${pay * bet}`;
      return [...won, { weight: BOSS_WEIGHT, ...place, killType: 2, killObj: `领主·${boss}`, reward: gold }];
    }),
  );
}

const words = (text: string) => text.split(' ');
const names = words(
  '雨燕 小鹰 飞鱼 纸飞机 风筝 蒲公英 小海豚 北极熊 橘猫 柴犬 企鹅 松鼠 刺猬 考拉 云朵 流星 面包师 邮递员 守塔人 船长 ' +
    '机长 领航员 热气球 萤火虫 小恐龙 棉花糖 糯米团 薄荷茶 柠檬汽水 小火车 稻草人 修表匠',
);
const adjectives = words(
  '追风 爱笑 淡定 勇敢 迷路 早起 打盹 发光 认真 慢悠悠 会飞 旅行 唱歌 滑翔 贪吃 害羞 靠谱 幸运 快乐 自由 圆滚滚 元气 守夜 逆风 悠闲',
);
const places = words('云端 海边 山顶 巷口 屋顶 晨光 晚风 南岸 北岸 星空 雨后 冬日');
const endings = words('不迷路 去看海 要睡觉 在路上 爱吃糖 想放假 来报到 数星星 晒太阳 不怕黑');

const SEED = 1903;
const NAMES = 1000;

function nicknames() {
  const random = seededRandom(SEED);
  return names
    .flatMap((name) => [
      ...adjectives.map((adjective) => `${adjective}的${name}`),
      ...places.map((place) => place + name),
      ...endings.map((end) => name + end),
    ])
    .map((name) => ({ name, place: random.next() }))
    .sort((one, other) => one.place - other.place)
    .slice(0, NAMES)
    .map(({ name }) => name);
}

function notifyTable(): Tables['notify'] {
  const exchange: ExchangeNews[] = prizes.map(([items, weight]) => ({ weight, items }));
  return { exchange, room: roomNews(), nickname: nicknames() };
}

/** Returns all tables of the game by name. They are read from their sources, so this works without a build. */
export function allTables(): Tables {
  const kept = readdirSync(SOURCES)
    .filter((file) => file.endsWith('.json'))
    .map((file) => [file.slice(0, -'.json'.length), JSON.parse(readFileSync(`${SOURCES}/${file}`, 'utf8'))]);
  return { ...Object.fromEntries(kept), fish: fishTable(), notify: notifyTable() };
}
