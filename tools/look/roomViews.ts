import type { Page } from 'playwright-core';
import type { SentEvent } from '../../src/framework/events/EventValues.ts';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../../src/game/core/DuDoreingEvent.ts';
import type { PBYundingZhengBaRankItem } from '../../src/network/schema/World.ts';
import { callHandler, enterRoom, openPanel, runCommandFor, sendEvents, waitForPanel } from '../browser.ts';
import { afterEvents, inRoom, runThenFreeze, type View } from './reach.ts';

const {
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

/** Position of a target that is shot down. */
const HIT_POSITION = { x: 375, y: 800 };

const coins = (nItemCount: number, nGoldRowNum: number, nGoldColNum: number): SentEvent => [
  COINS,
  {
    ...{ nItemType: 5, nItemCount, nSeatID: 0, startPos: HIT_POSITION },
    ...{ nInstanceID: 1, nEffectType: 1, nGoldRowNum, nGoldColNum, fDelay: 0 },
  },
];
const plate = (nDishType: number, nGold: number, nTickets = 0): SentEvent => [
  PLATE,
  { nDishType, nGold, nTickets, fishPos: HIT_POSITION, fDelay: 0 },
];

/** A player who has spent a quarter of the gold that unlocks the next bet. */
const UNLOCKING = { total_fire_gold: 50_000, user: { gold: 50_000, pay_pao2: 100, b_first_login: false } };

/** A player who can use the first room's prize wheel now. */
const WINNING = {
  user: { gold: 50_000, b_first_login: false },
  draws: [1, 2, 3, 4].map((room_type) => ({
    room_type,
    draw_lv: 2,
    draw_cost: 300,
    rewarded: room_type > 1,
  })),
};

const rank = (
  ranking: number,
  name: string,
  item_id: number,
  item_count: number,
): PBYundingZhengBaRankItem => ({
  uid: 0,
  ranking,
  score: 0,
  vip_level: 0,
  name,
  headurl: `/resources/image/portraits/panda-${ranking % 4}.webp`,
  reward: { items: [{ item_id, item_count }] },
});

const OVERTAKEN = [rank(3, '', 300, 1), rank(4, '云端小飞侠', 44, 2)] as const;

/** Closes the panel with the rules of the timed room, which covers everything else. */
const closeRules = (page: Page) =>
  sendEvents(page, [[KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_XJDB_EXPLANE]]);

async function endTreasureRun(page: Page) {
  await closeRules(page);
  await runCommandFor(page, 'push', { id: 120011, fields: { kick_code: 3 } });
}

/** A player who lost gold in the first minute of a treasure run. */
const LOST = {
  user: { gold: 200_000, pay_pao2: 100_000, b_first_login: false },
  xjdb_rooms: [{ room_type: 1000, play_second: 60, total_gold_change: -90_000 }],
};

const openBook = (page: Page) => openPanel(page, KyUIIDDefine.FISHING_UITYPE_ROOM_FISH_BOOK);
const openWheel = (page: Page) => openPanel(page, WHEEL);

const FLYING = `(() => {
  const flying = [];
  for (let node = Fish.GetCurrentGameRoot().GetFishManager().lisLivingFish.first; node; node = node.next) {
    if (node.element.IsFishInTheScreen()) flying.push(node.element);
  }
  return flying;
})()`;

/**
 * Waits until a ticket target is in the middle of the screen. Then shows its speech bubble, and the levels of all
 * visible targets.
 */
function talk(page: Page) {
  const speaker = `${FLYING}.find((fish) => fish.IsLotteryFish() && Math.abs(fish.x - 375) < 200)`;
  const happen = `for (const fish of ${FLYING}) fish.BeShot();
    Ky.KyGameWorld.GetEventComponent().SendEvent(${TALK}, ${speaker});`;
  return runThenFreeze(page, 300, happen, speaker);
}

/** Shoots with the highest bet, and drags the plane to the right. */
async function fight(page: Page) {
  await page.evaluate(
    'Fish.GetCurrentGameRoot().GetFishingTableLogicModule().ChangeMainPlayerGunCanUseMax()',
  );
  await page.mouse.move(300, 900);
  await page.mouse.down();
  await page.waitForTimeout(1500);
  await page.mouse.move(420, 960, { steps: 9 });
}

export const roomViews: Record<string, View> = {
  ...Object.fromEntries([1, 2, 3, 4, 1000].map((room) => [`room-${room}`, inRoom(room)])),
  fight: inRoom(1, fight),
  'kill-target': afterEvents(1, 200, [
    coins(2500, 3, 3),
    [EXPLOSION, HIT_POSITION, true, 1, 2],
    [BURST, HIT_POSITION, true, 1, 2],
  ]),
  'kill-boss': afterEvents(1, 1000, [coins(21_500, 4, 4), [BOSS_BLAST, HIT_POSITION, 401]]),
  'plate-gold': afterEvents(1, 600, [plate(2, 2500)]),
  'plate-boss': afterEvents(1, 600, [plate(12, 21_500)]),
  'plate-tickets': afterEvents(2, 2600, [plate(1, 0, 120)]),
  bets: inRoom(1, (page) => sendEvents(page, [[DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE]])),
  bankrupt: inRoom(1, async (page) => {
    await runCommandFor(page, 'luck', { bulletproof: true });
    await runCommandFor(page, 'account', { set: { user: { gold: 15 } } });
    await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE);
    await callHandler(page, KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE, 'onClickHandler', 'close');
    await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_ROOM_BANKRUPT);
  }),
  'skill-rage': afterEvents(2, 700, [[RAGE, 5]]),
  'skill-rage-vip': afterEvents(2, 700, [[RAGE, 6]]),
  'skill-storm': afterEvents(2, 800, [
    [KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_FROZENMASK],
  ]),
  'skill-missiles': afterEvents(2, 2400, [[MISSILES, 10]]),
  'skill-plate': afterEvents(2, 600, [plate(20, 100_123_456)]),
  'skill-window': inRoom(2, (page) => callHandler(page, MAIN, 'HandleClickShowBulletSkillPanel')),
  'skill-window-empty': inRoom(2, async (page) => {
    await runCommandFor(page, 'push', { id: 120010, fields: { item_info: { item_id: 12, item_count: 7 } } });
    await callHandler(page, MAIN, 'HandleClickShowBulletSkillPanel');
  }),
  'guide-rage': inRoom(1, (page) => sendEvents(page, [[SKILL_GUIDE, 3]])),
  'guide-bet': inRoom(1, (page) => sendEvents(page, [[BET_GUIDE]])),
  'guide-lottery': inRoom(1, (page) =>
    sendEvents(page, [
      [KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE, [1, 6.66]],
    ]),
  ),
  talk: inRoom(2, talk),
  'room-menu': inRoom(1, (page) => callHandler(page, MAIN, 'OnClickShowMenu')),
  'room-leave': inRoom(1, (page) => callHandler(page, MAIN, 'OnClickLeaveRoom')),
  overtaken: inRoom(1, (page) =>
    sendEvents(page, [
      [KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_RANKCHANGE, OVERTAKEN],
    ]),
  ),
  'ranking-room': inRoom(1, (page) =>
    sendEvents(page, [[KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK]]),
  ),
  'other-rooms': inRoom(1, (page) => openPanel(page, KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM)),
  book: inRoom(1, openBook),
  'book-treasure': inRoom(1000, async (page) => {
    await closeRules(page);
    await openBook(page);
  }),
  'treasure-clock': inRoom(1000, closeRules),
  'treasure-settled': inRoom(1000, endTreasureRun),
  'treasure-lost': inRoom(1000, endTreasureRun, LOST),
  'draw-ready': inRoom(1, undefined, WINNING),
  wheel: inRoom(1, openWheel, WINNING),
  'wheel-turning': inRoom(
    1,
    async (page) => {
      await openWheel(page);
      await callHandler(page, WHEEL, 'onClickHandler', 'draw');
      await page.waitForTimeout(1000);
    },
    WINNING,
  ),
  'wheel-help': inRoom(1, async (page) => {
    await openWheel(page);
    await callHandler(page, WHEEL, 'onClickHandler', 'help');
  }),
  unlock: inRoom(1, undefined, UNLOCKING),
  'unlock-list': inRoom(1, (page) => callHandler(page, MAIN, 'OnClickHandle', 'bg'), UNLOCKING),
  boss: afterEvents(1, 900, [[KyEventType.EVENT_UI_SHOW_VIEW, BOSS]]),
  'boss-light': afterEvents(1, 300, [[DuDoreingEvent.EVENT_SHOW_ROOM_FRAME_LIGHT, 5]]),
  'room-loading': {
    path: '/',
    hold: /fishing_room_bg_1\.webp/,
    reach: (page) => enterRoom(page, 1, 0, KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING),
  },
};
