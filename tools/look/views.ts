/** Everything that `npm run look` can show: one line for each screen, panel or moment. */

import { readdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../../src/game/core/DuDoreingEvent.ts';
import type { TShopLogic } from '../../src/game/trade/TShopLogic.ts';
import { commandFor, enterHall, enterRoom, frames, gameOfPhone, press, shown } from '../browser.ts';

export interface View {
  /** Address on the server. */
  path: string;
  /** Files that never arrive, so that the game stands still where it waits for them. */
  hold?: RegExp;
  /** Brings the page to the moment, from its opening on. */
  reach(page: Page): Promise<unknown>;
}

const {
  FISHING_UITYPE_LOGIN: LOGIN,
  UITYPE_GAMEWORLD_LOGIN_CHOOSE: ACCOUNTS,
  FISHING_UITYPE_WORLDLOADING: LOADING,
  FISHING_UITYPE_COMMON_RECONNECT: RECONNECT,
  FISHING_UITYPE_ROOM_MAINUI: MAIN,
  FISHING_UITYPE_BOSS_COMMING: BOSS,
  FISHING_UITYPE_ROOM_CALLFELL_LOTTERY: WHEEL,
} = KyUIIDDefine;

const {
  EVENT_ROOM_GOLDITEMDROP_EFFECT: COINS,
  EVENT_ROOM_EFFECT_FISH_DEAD_BOOM: EXPLOSION,
  EVENT_ROOM_EFFECT_GOLD_BOOM: BURST,
  EVENT_ROOM_EFFECT_BOSS_BOOM: BOSS_BLAST,
  EVENT_UI_GAME_EFFCT_GOLD_DISH: PLATE,
  EVENT_SHOW_GUN_VIOLENT_EFF: RAGE,
  EVENT_ROOM_EFFECT_BULLET_SKILL_BOOM: MISSILES,
  EVENT_GUIDE_STARTSKILL_GUIDE: SKILL_GUIDE,
  EVENT_GUIDE_STARTCHANGEGUN_GUIDE: BET_GUIDE,
  EVENT_UI_GAME_EFFCT_FISH_TALKING: TALK,
} = DuDoreingEvent;
/** Where something falls. */
const KILL = { x: 375, y: 800 };
const coins = (gold: number, rows: number, columns: number) => [
  [COINS, 5, gold, 1, 1, rows, columns, KILL, { x: 47, y: 31 }, 0, null, 0],
];

const gamePackage = /\/(assets\/game\.js|src\/game\/index\.ts)/;

/** The shop's pack 12. */
const PACK = {
  id: 12,
  needItems: [{ item_id: 2, item_count: 300 }],
  items: [{ item_id: 5, item_count: 300_000 }],
};
/** 48 yuan today, with the first reward claimed. */
const PAID = {
  recharge: {
    day: Math.floor((Date.now() / 3_600_000 + 8) / 24),
    money: 4800,
    reward_states: [600],
  },
};
/** 65 points today, and two boxes reached, of which one is open. */
const BUSY = {
  missions: {
    day: {
      counts: { 102: 32_000, 103: 100_000, 104: 1, 105: 50, 106: 1, 109: 1, 111: 3 },
      claimed: [101, 104, 105, 106, 109],
      boxes: [30],
    },
    week: { counts: { 201: 640_000, 203: 500, 204: 2 }, claimed: [] },
  },
};
const VIP = { user: { vip_level: 3, vip_exp: 120 } };

const mail = (id: number, title: string, state: number, more: object) => ({
  id,
  title,
  state,
  sender_name: '系统',
  send_time: 0,
  expired_time: 0,
  attachs: [],
  content: `${title}。祝您飞行愉快，满载而归！`,
  ...more,
});
/** New, read and claimed ones. */
const MAILS = {
  last_mail_id: 9,
  mails: [
    mail(1, '欢迎来到云霄猎影', 2, { attachs: [{ item_id: 12, count: 1 }] }),
    mail(2, '停机维护公告', 1, { expired_time: Math.floor(Date.now() / 1000) + 200_000 }),
    mail(3, '星光晶晶赠送您导弹*5', 1, { sender_name: '星光晶晶', attachs: [{ item_id: 12, count: 5 }] }),
    mail(4, '每日累充奖励', 0, {
      attachs: [
        { item_id: 5, count: 15_000 },
        { item_id: 901, count: 1 },
        { item_id: 902, count: 5 },
        { item_id: 3, count: 13_500 },
      ],
    }),
  ],
};

const BAG = KyUIIDDefine.FISHING_UITYPE_COMMON_BAG;
const OWNED = { user: { vip_level: 3 }, items: { 12: 1001, 44: 8, 901: 3, 902: 12, 903: 1, 4: 25_000 } };
/** Of the slots above. */
const MAPS = '5';
/** A quarter of the way to the next bet. */
const UNLOCKING = { total_fire_gold: 50_000, user: { gold: 50_000, pay_pao2: 100, b_first_login: false } };
/** A draw of the first room is ready. */
const WINNING = {
  user: { gold: 50_000, b_first_login: false },
  draws: [1, 2, 3, 4].map((room_type) => ({
    room_type,
    draw_lv: 2,
    draw_cost: 300,
    rewarded: room_type > 1,
  })),
};
const rank = (ranking: number, name: string, item_id: number, item_count: number) => ({
  ranking,
  name,
  headurl: `/resources/image/portraits/panda-${ranking % 4}.webp`,
  reward: { items: [{ item_id, item_count }] },
});
const OVERTAKEN = [rank(3, '', 300, 1), rank(4, '云端小飞侠', 44, 4)];
/** Those of the star-treasure room, which lie over everything else. */
const closeRules = (page: Page) =>
  send(page, [[KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_XJDB_EXPLANE]]);
async function openBook(page: Page) {
  await send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_FISH_BOOK]]);
  await shown(page, KyUIIDDefine.FISHING_UITYPE_ROOM_FISH_BOOK);
}
async function openWheel(page: Page) {
  await send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, WHEEL]]);
  await shown(page, WHEEL);
}

const {
  FISHING_UITYPE_COMMON_EXCHANGE: EXCHANGE,
  FISHING_UITYPE_COMMON_EXCHANGE_DETAILS: DETAILS,
  FISHING_UITYPE_COMMON_EXCHANGE_CONFIRM: EXCHANGE_CONFIRM,
  FISHING_UITYPE_COMMON_EXCHANGE_ADDRESS: ADDRESS_FORM,
  FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSCONFIRM: ADDRESS_CONFIRM,
  FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSINFO: ADDRESS_VIEW,
  FISHING_UITYPE_COMMON_EXCHANGE_RECORD: RECORDS,
} = KyUIIDDefine;
const HOME = {
  name: '李雷',
  phone: '13800138000',
  // 80 characters
  address: '广东省深圳市南山区科技园南区高新南一道九号'.repeat(4).slice(0, 80),
};
const today = Math.floor((Date.now() / 3_600_000 + 8) / 24);
/** With one prize sold out, and a history. */
const TRADER = {
  items: { 3: 1_500_000, 43: 2000, 4: 125_000 },
  exchanged: { day: today, counts: { 103: 20 } },
  address: HOME,
  exchange_records: [
    [102, 13_000, 4],
    [105, 120_000, 4],
    [401, 500_000, 3],
    [106, 1000, 4],
  ].map(([exchange_id, item_count, item_id], place) => ({
    create_timestamp: Math.floor(Date.now() / 1000) - place * 40_000,
    exchange_id,
    item_id: 0,
    quantity: 1,
    need_items: [{ item_id, item_count }],
  })),
};
/** Phone credit for tickets, as the list hands it on. */
const OFFER = {
  exchange_id: 102,
  left_count: -1,
  personal_left_count: 10,
  dicVo: {
    exchangeID: 102,
    name: '10元话费',
    describe: '话费将充入您填写的手机号',
    itemID: 300,
    itemNum: 1,
    need_items: [{ item_id: 4, item_count: 13_000 }],
    itemType: 2,
  },
};

/** The log of a phone: more than anybody reads, and the end of it. */
const LOG = `[
  ...Array.from({ length: 4990 }, (_, i) => '[Fishing] [KyNet]  receive ' + (110000 + i) + ' after ' + (i % 90) + ' ms'),
  '[Fishing] [Ky]  warn: the line was away for 3 s',
  '[Fishing] [KyNet]  error: 120005 was refused with 104: ' + '子弹已经失效，'.repeat(30),
  ...Array.from({ length: 8 }, (_, i) => '[Fishing] [KyNet]  send ' + (120000 + i)),
]`;

const gallery = readdirSync('gallery/sections').map((file): [string, View] => {
  const name = file.replace('.ts', '');
  return [`gallery-${name}`, { path: `/gallery?${name}`, reach: drawn }];
});

export const views: Record<string, View> = {
  page: { path: '/', hold: /\/src\/app\/main|\/assets\/index/, reach: (page) => page.waitForTimeout(500) },
  launch: { path: '/', hold: gamePackage, reach: uncovered },
  /** The mini-game fetches its resources before anything else. */
  download: {
    path: '/',
    hold: gamePackage,
    async reach(page) {
      await uncovered(page);
      await page.evaluate(`{
        Ky.KyGameWorld.ShowDownLoadLoading();
        Ky.notification.emit('GLOBAL_RES_DOWNLOAD_WX', { fProgress: 64 });
      }`);
      await frames(page, 6);
    },
  },
  'message-box': panel((ky) =>
    ky.KyUIWorldShowCommonPopBox(
      '花费 <color=#d4283a>50</color> 张礼券兑换\n<color=#d4283a>10 元话费</color>，确定吗？',
      null,
      2,
    ),
  ),
  toast: panel((ky) => ky.KyUIWorldShowCommonTips('领取成功，金币 +8,000')),
  waiting: panel((ky) => ky.FishingNetMask.ShowMask('look', true)),
  notice: panel((ky) => {
    const text = Array.from({ length: 40 }, (_, i) => `${i + 1}. 请您在使用前仔细阅读本协议的全部内容。`);
    ky.KyGameWorld.GetEventComponent().SendEvent(3000, 10049, [
      { title: '用户协议', text: text.join('\r\n') },
      false,
    ]);
  }),
  service: panel((ky) => ky.KyGameWorld.GetEventComponent().SendEvent(3000, 10071)),
  login: { path: '/', reach: (page) => shown(page, LOGIN) },
  'phone-login': { path: '/hosts/phone?GameChannel=GuanWang', reach: gameOfPhone },
  'phone-huawei': { path: '/hosts/phone?GameChannel=HW&login=none', reach: gameOfPhone },
  'phone-update': {
    path: '/hosts/phone?GameChannel=GuanWang',
    async reach(page) {
      const game = await gameOfPhone(page);
      // it looks for a real one first
      await page.waitForTimeout(2000);
      await game.evaluate(`{
        const view = Ky.KyGameWorld.GetUIComponent().mapUILogic.get(10030);
        let update;
        view.forEach((node) => (update ??= node.getComponent('THotUpData')));
        update.agreeNode.active = update.wxLoginNode.active = false;
        update._am = { update() {} };
        KyAppDefine.strHotUpdateVersion = '1.0.1';
        update.startVerionUpdate();
        update.updateEventListenerCb({ code: 5, done: 12.3 * 2 ** 20, total: 40 * 2 ** 20 });
      }`);
      await frames(game, 6);
    },
  },
  'log-viewer': {
    path: '/hosts/phone?GameChannel=GuanWang&log',
    async reach(page) {
      const game = await gameOfPhone(page);
      await game.evaluate(`{
        const lines = ${LOG};
        phoneShell.logLines = () => lines;
        let viewer;
        Ky.KyGameWorld.node.parent.forEach((node) => (viewer ??= node.getComponent('DuDoreingDebugLogic')));
        viewer.OnClickLog();
        Ky.notification.emit('clickDetail', lines.at(-9));
      }`);
      await frames(game, 6);
    },
  },
  'server-chooser': panel((ky) => ky.KyGameWorld.GetEventComponent().SendEvent(3000, 10056)),
  'real-name': panel((ky) => ky.KyGameWorld.GetEventComponent().SendEvent(3000, 10055)),
  accounts: {
    path: '/',
    async reach(page) {
      await page.evaluate(() => {
        const names = ['星河', '大熊猫飞', '云端小飞侠'];
        const accounts = names.map((name, i) => `${name}-guest17988${i}4410${i}2${i}7`);
        localStorage.setItem('loginHistory', accounts.join('|'));
      });
      await page.reload();
      await shown(page, LOGIN);
      await press(page, LOGIN, 'OnClickChooseBtn');
      await press(page, ACCOUNTS, 'ShowAccountListView');
      await page.waitForTimeout(500);
    },
  },
  loading: {
    path: '/',
    hold: /zaderuve_lobby_ui\.webp/,
    async reach(page) {
      await start(page);
      await shown(page, LOADING);
    },
  },
  hall: { path: '/', reach: enterQuietHall },
  welcome: overHall(KyUIIDDefine.FISHING_UITYPE_FIRST_LOGIN_GIFT),
  rooms: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM),
  board: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE, false),
  settings: overHall(KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING),
  'sign-in': overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_DAILY_SIGN),
  rewards: overHall(KyUIIDDefine.FISHING_UITYPE_COMMON_GET_REARDVIEW, {
    rewardTypeArr: [5, 2, 4, 3, 901, 902],
    rewardNumArr: [50000, 20, 120, 15000, 2, 5],
  }),
  ...Object.fromEntries([1, 2, 3, 4, 1000].map((room) => [`room-${room}`, inRoom(room)])),
  fight: inRoom(1, fight),
  'kill-target': moment(1, 200, [
    ...coins(2500, 3, 3),
    [EXPLOSION, KILL, true, 1, 2],
    [BURST, KILL, true, 1, 2],
  ]),
  'kill-boss': moment(1, 1000, [...coins(21_500, 4, 4), [BOSS_BLAST, KILL, 401]]),
  'plate-gold': moment(1, 600, [[PLATE, 2, 2500, 0, KILL, 0]]),
  'plate-boss': moment(1, 600, [[PLATE, 12, 21_500, 0, KILL, 0]]),
  'plate-tickets': moment(2, 2600, [[PLATE, 1, 0, 120, KILL, 0]]),
  bets: inRoom(1, (page) => send(page, [[DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE]])),
  bankrupt: inRoom(1, async (page) => {
    await commandFor(page, 'luck', { bulletproof: true });
    await commandFor(page, 'account', { set: { user: { gold: 15 } } });
    await shown(page, KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE);
    await press(page, KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE, 'onClickHandler', 'close');
    await shown(page, KyUIIDDefine.FISHING_UITYPE_ROOM_BANKRUPT);
  }),
  'skill-buttons': inRoom(2),
  'skill-rage': moment(2, 700, [[RAGE, 5]]),
  'skill-rage-vip': moment(2, 700, [[RAGE, 6]]),
  'skill-storm': moment(2, 800, [
    [KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_FROZENMASK],
  ]),
  'skill-missiles': moment(2, 2400, [[MISSILES, 10]]),
  'skill-plate': moment(2, 600, [[PLATE, 20, 100_123_456, 0, KILL, 0]]),
  'skill-window': inRoom(2, (page) => press(page, MAIN, 'HandleClickShowBulletSkillPanel')),
  'skill-window-empty': inRoom(2, async (page) => {
    await commandFor(page, 'push', { id: 120010, fields: { item_info: { item_id: 12, item_count: 7 } } });
    await press(page, MAIN, 'HandleClickShowBulletSkillPanel');
  }),
  'guide-rage': inRoom(1, (page) => send(page, [[SKILL_GUIDE, 3]])),
  'guide-bet': inRoom(1, (page) => send(page, [[BET_GUIDE]])),
  'guide-lottery': inRoom(1, (page) =>
    send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE, [1, 6.66]]]),
  ),
  talk: inRoom(2, talk),
  'room-menu': inRoom(1, (page) => press(page, MAIN, 'OnClickShowMenu')),
  'room-leave': inRoom(1, (page) => press(page, MAIN, 'OnClickLeaveRoom')),
  leader: inRoom(1),
  overtaken: inRoom(1, (page) =>
    send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_RANKCHANGE, OVERTAKEN]]),
  ),
  ranking: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK),
  'ranking-room': inRoom(1, (page) =>
    send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK]]),
  ),
  'ranking-help': overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANKHELP),
  'ranking-start': overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_RANK_START, true),
  book: inRoom(1, openBook),
  'book-treasure': inRoom(1000, async (page) => {
    await closeRules(page);
    await openBook(page);
  }),
  treasure: overHall(KyUIIDDefine.FISHING_UITYPE_CHECK_ENTER_STAR_TREASURE_ROOM, 1000),
  'treasure-rules': inRoom(1000),
  'treasure-clock': inRoom(1000, closeRules),
  'treasure-settled': inRoom(1000, async (page) => {
    await closeRules(page);
    await commandFor(page, 'push', { id: 120011, fields: { kick_code: 3 } });
  }),
  draw: inRoom(1),
  'draw-ready': inRoom(1, undefined, WINNING),
  wheel: inRoom(1, openWheel, WINNING),
  'wheel-turning': inRoom(
    1,
    async (page) => {
      await openWheel(page);
      await press(page, WHEEL, 'onClickHandler', 'draw');
      await page.waitForTimeout(1000);
    },
    WINNING,
  ),
  'wheel-help': inRoom(1, async (page) => {
    await openWheel(page);
    await press(page, WHEEL, 'onClickHandler', 'help');
  }),
  unlock: inRoom(1, undefined, UNLOCKING),
  'unlock-list': inRoom(1, (page) => press(page, MAIN, 'OnClickHandle', 'bg'), UNLOCKING),
  boss: moment(1, 900, [[KyEventType.EVENT_UI_SHOW_VIEW, BOSS]]),
  'boss-light': moment(1, 300, [[DuDoreingEvent.EVENT_SHOW_ROOM_FRAME_LIGHT, 5]]),
  shop: overHall(KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP),
  'shop-room': inRoom(1, async (page) => {
    await send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP, true]]);
    await shown(page, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
    // all packs are there, and the page moves to the last ones
    await page.waitForFunction((id) => {
      const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
      const shop = ky.KyGameWorld.GetUIComponent().mapUILogic.get(id)?.getComponent<TShopLogic>('TShopLogic');
      return shop && shop.tScrollView.offset > 0;
    }, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
  }),
  shortfall: overHall(KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP_NOTENOUGH, PACK, { user: { diamond: 200 } }),
  'pay-choice': overHall(KyUIIDDefine.FISHING_UITYPE_SHOP_PAY, {
    id: 21,
    needItems: [{ item_id: 99, item_count: 600 }],
  }),
  'first-charge': overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE),
  gifts: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_GIFT),
  activity: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_ACTIVITY, undefined, PAID),
  recharge: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY, undefined, PAID),
  vip: overHall(KyUIIDDefine.FISHING_UITYPE_VIP_INFO, undefined, VIP),
  'vip-up': overHall(KyUIIDDefine.FISHING_UITYPE_VIP_LEVELUP, undefined, VIP),
  mail: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, undefined, MAILS),
  'mail-empty': overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, undefined, {
    last_mail_id: 9,
    mails: [],
  }),
  'mail-detail': further(overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, undefined, MAILS), (page) =>
    press(page, KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, 'OnClickMail'),
  ),
  missions: overHall(KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION, undefined, BUSY),
  'missions-week': {
    path: '/',
    async reach(page) {
      await views.missions.reach(page);
      await press(page, KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION, 'HandleClickButtomBtn', 'week');
      await shown(page, KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION);
    },
  },
  bag: overHall(BAG, undefined, OWNED),
  'bag-item': further(overHall(BAG, undefined, OWNED), (page) => press(page, BAG, 'onClickHandler', MAPS)),
  'bag-give': further(overHall(BAG, undefined, OWNED), async (page) => {
    await press(page, BAG, 'onClickHandler', MAPS);
    await shown(page, KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_ITEMINFO);
    await press(page, KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_ITEMINFO, 'onClickHandler', 'give');
  }),
  'bag-give-confirm': overHall(KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_GIVE_CONFIRM, {
    playerData: { uid: 10002, nick_name: '云端小飞侠今天也要满载而归' },
    count: 5,
    itemId: 12,
  }),
  stars: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_START),
  invitation: withFriends(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE),
  'invitation-rewards': overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_REWARD_HELP),
  'invitation-details': withFriends(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_DETAIL),
  profile: overHall(KyUIIDDefine.FISHING_UITYPE_PLAYER_INFO, undefined, VIP),
  authorization: overHall(KyUIIDDefine.FISHING_UITYPE_WORLD_AUTHOR_PANEL),
  'star-card': {
    path: '/',
    async reach(page) {
      await views.stars.reach(page);
      await press(page, KyUIIDDefine.FISHING_UITYPE_WORLD_START, 'onItemClickHandler', '5');
      await shown(page, KyUIIDDefine.FISHING_UITYPE_WORLD_START_DETAILED);
    },
  },
  exchange: overHall(EXCHANGE, undefined, TRADER),
  'exchange-details': overHall(DETAILS, OFFER, TRADER),
  'exchange-confirm': further(overHall(EXCHANGE, undefined, TRADER), (page) =>
    send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, EXCHANGE_CONFIRM, { itemData: OFFER, count: 1 }]]),
  ),
  'exchange-address': overHall(ADDRESS_FORM),
  'exchange-address-confirm': overHall(ADDRESS_CONFIRM, HOME),
  'exchange-address-view': overHall(ADDRESS_VIEW, HOME),
  'exchange-records': overHall(RECORDS, undefined, TRADER),
  'exchange-records-empty': overHall(RECORDS),
  'room-loading': {
    path: '/',
    hold: /fishing_room_bg_1\.webp/,
    reach: (page) => enterRoom(page, 1, 0, KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING),
  },
  reconnect: {
    path: '/',
    async reach(page) {
      await enterHall(page);
      await page.route(/svr\/login/, () => {});
      await page.evaluate(() => {
        const { Ky: ky, Fish } = globalThis as unknown as {
          Ky: typeof Ky;
          Fish: { DuDoreingSceneProcedureDefine: Record<string, string> };
        };
        const { PROCEDURE_WORLDRECONNECT } = Fish.DuDoreingSceneProcedureDefine;
        ky.KyGameWorld.GetSceneComponent().CurrentScene()?.ChangeProcedure(PROCEDURE_WORLDRECONNECT);
      });
      await shown(page, RECONNECT);
    },
  },
  targets: { path: '/gallery?targets', reach: drawn },
  'share-cards': { path: '/gallery?sharecards', reach: drawn },
  ...Object.fromEntries(gallery),
  'gallery-wire': { path: '/gallery?wire', reach: (page) => shown(page, LOGIN) },
};

/** Several events, one after the other. */
const send = (page: Page, events: readonly unknown[][]) =>
  page.evaluate((list) => {
    const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
    for (const [event, ...values] of list) {
      ky.KyGameWorld.GetEventComponent().SendEvent(event as number, ...values);
    }
  }, events);

/** The hall after a new player has been greeted. */
async function enterQuietHall(page: Page) {
  const { FISHING_UITYPE_FIRST_LOGIN_GIFT } = KyUIIDDefine;
  await enterHall(page);
  await shown(page, FISHING_UITYPE_FIRST_LOGIN_GIFT);
  await send(page, [
    [KyEventType.EVENT_UI_REMOVE_VIEW, FISHING_UITYPE_FIRST_LOGIN_GIFT],
    [KyEventType.EVENT_MONEY_DATA_CAHNGE],
  ]);
  await page.waitForTimeout(300);
}

/** A panel in the hall, opened with its data by a player whose account was changed. */
function overHall(id: KyUIIDDefine, data?: unknown, account?: object): View {
  return {
    path: '/',
    async reach(page) {
      if (account) {
        await enterHall(page);
        await commandFor(page, 'account', { set: account });
        await commandFor(page, 'account', { set: { user: { b_first_login: true } } });
        await page.reload();
      }
      await enterQuietHall(page);
      await send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, id, data]]);
      await shown(page, id);
    },
  };
}

/** A view, and what opens from there. */
function further(view: View, open: (page: Page) => Promise<unknown>): View {
  return {
    ...view,
    async reach(page) {
      await view.reach(page);
      await open(page);
      await page.waitForTimeout(1000);
    },
  };
}

/** A panel in the hall of a player with twelve friends, who have reached up to VIP 3. */
function withFriends(id: KyUIIDDefine): View {
  const time = Math.floor(Date.now() / 1000);
  const names = [
    '星河',
    '大熊猫飞',
    '云端小飞侠',
    '<b>A&B</b>',
    '月下兔',
    '一个名字很长很长很长很长很长很长的玩家',
  ];
  const share_item_arr = Array.from({ length: 12 }, (_, i) => ({
    uid: 20_000 + i,
    nick_name: names[i % names.length],
    create_time: time - i * 40_000,
    vip_level: i % 4,
    vip_lv_info: Array.from({ length: i % 4 }, (_, k) => ({ vip_lv: k + 1, reach_time: time - i * 9000 })),
  }));
  return {
    path: '/',
    async reach(page) {
      await enterQuietHall(page);
      await commandFor(page, 'push', { id: 110068, fields: { share_item_arr } });
      await send(page, [[KyEventType.EVENT_UI_SHOW_VIEW, id]]);
      await shown(page, id);
    },
  };
}

/** In the middle of a wave, when the player has come in, with something opened there. */
function inRoom(room: number, open?: (page: Page) => Promise<unknown>, account?: object): View {
  return {
    path: '/',
    async reach(page) {
      await enterRoom(page, room, 700, KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE, account);
      await page.waitForTimeout(5000);
      await open?.(page);
      if (open) await page.waitForTimeout(700);
    },
  };
}

const FLYING = `(() => {
  const flying = [];
  for (let node = Fish.GetCurrentGameRoot().GetFishManager().lisLivingFish.first; node; node = node.next) {
    if (node.element.IsFishInTheScreen()) flying.push(node.element);
  }
  return flying;
})()`;

/** A ticket target speaks when it is in the middle of the screen, and all that can be seen show their levels. */
function talk(page: Page) {
  const speaker = `${FLYING}.find((fish) => fish.IsLotteryFish() && Math.abs(fish.x - 375) < 200)`;
  const happen = `for (const fish of ${FLYING}) fish.BeShot();
    Ky.KyGameWorld.GetEventComponent().SendEvent(${TALK}, ${speaker});`;
  return takeOver(page, 300, happen, speaker);
}

/** The player shoots with his highest bet while his finger moves to the right. */
async function fight(page: Page) {
  await page.evaluate(
    'Fish.GetCurrentGameRoot().GetFishingTableLogicModule().ChangeMainPlayerGunCanUseMax()',
  );
  await page.mouse.move(300, 900);
  await page.mouse.down();
  await page.waitForTimeout(1500);
  await page.mouse.move(420, 960, { steps: 9 });
}

/** These events in a room, and so many milliseconds later. */
function moment(room: number, milliseconds: number, events: readonly unknown[][]): View {
  const happen = `for (const event of ${JSON.stringify(events)}) {
    Ky.KyGameWorld.GetEventComponent().SendEvent(...event);
  }`;
  return inRoom(room, (page) => takeOver(page, milliseconds, happen));
}

/**
 * Lets something happen as soon as `when` holds, and takes the game over from there: it stands still after so many
 * milliseconds, however slowly the machine draws.
 */
const takeOver = (page: Page, milliseconds: number, happen: string, when = 'true') =>
  page.evaluate(`(async () => {
    while (!(${when})) await new Promise(requestAnimationFrame);
    let now = performance.now();
    const last = now + ${milliseconds};
    performance.now = () => now;
    ${happen}
    // a frame that was asked for before still comes, and asks for the next one
    await new Promise((done) => {
      window.requestAnimationFrame = (draw) => setTimeout(() => {
        if (now >= last) return done();
        now += 20;
        // the game may leave out the very last
        if (now >= last - 100) globalThis.isSeen = true;
        draw(now);
      });
    });
  })()`);

async function start(page: Page) {
  await shown(page, LOGIN);
  await press(page, LOGIN, 'OnClickLoginBtn');
}

/** What the game shows at its start, with something opened on it. */
function panel(open: (ky: typeof Ky) => void): View {
  return {
    path: '/',
    async reach(page) {
      await page.waitForFunction(() => {
        const { Ky: ky, Fish } = globalThis as unknown as { Ky?: typeof Ky; Fish?: object };
        return Fish && ky?.KyGameWorld.GetResourceComponent().GetPrefabConfigLoadNum() === 2;
      });
      await page.evaluate(`(${open})(Ky)`);
      await page.waitForTimeout(800);
    },
  };
}

/** Fonts and pictures have come, and the first moments are over. */
async function drawn(page: Page) {
  await page.waitForSelector('#game[data-built]');
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(300);
}

/** The launch picture without the layer that covers it at first. */
async function uncovered(page: Page) {
  await page.waitForFunction(() => {
    const { Ky: ky } = globalThis as unknown as { Ky?: typeof Ky };
    return ky?.KyGameWorld?.firstWhiteSpr?.active === false;
  });
  await page.waitForTimeout(500);
}
