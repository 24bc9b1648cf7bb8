import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { openRooms } from '../cannon/testBench.ts';
import { DuDoreingEvent as Event } from '../core/DuDoreingEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { ItemDrop, RewardPlate } from '../effects/rewardEvents.ts';
import { parseTargetId } from '../targets/targetId.ts';

const [GOLD, DIAMONDS, TICKETS, MISSILE, SCORE, RAGE] = [5, 2, 4, 12, 42, 901];

let game: Awaited<ReturnType<typeof openRooms>>;
/** Names and values of all sent events, in order. */
let raised: unknown[][];

beforeAll(async () => {
  game = await openRooms();
  const events = Ky.KyGameWorld.GetEventComponent();
  const { SendEvent } = events;
  vi.spyOn(events, 'SendEvent').mockImplementation((...sent) => {
    const [event, ...values] = sent;
    if (Event[event]) raised.push([Event[event].replace('EVENT_', ''), ...values]);
    SendEvent.apply(events, sent);
  });
});
beforeEach(async () => {
  raised = [];
  await game.enter(1);
  raised = [];
});
afterEach(() => game.leave());

const owned = (item: number) => TPlayerInfo.getInstance().getCacheItemById(item)?.count ?? 0;

function hit(fish_id: string, items: [item: number, count: number][], gold = 5100) {
  const drops = { items: items.map(([item_id, count]) => ({ item_id, count })) };
  game.receive(120007, 'PBCsRoomPlayerHitBroadMsg', { uid: 7, bullet_id: 3, fish_id, gold, drops });
}

it('updates the gold after a shot, and tells the bullet whether the shot was accepted', () => {
  game.receive(120005, 'PBCsRoomPlayerBulletBroadMsg', { uid: 7, bullet_id: 3, count: 10, gold: 4990 });
  game.receive(120004, 'PBCsRoomPlayerBulletReqMsg', { bullet_id: 4 });
  expect(owned(GOLD)).toBe(4990);
  expect(raised).toEqual([
    ['MISSION_PROGRESS_CHANGE', 1, null, 10],
    ['FISH_LOGIC_MAINPLAYER_SHOTSUCCESS', 3, 0],
    ['FISH_LOGIC_MAINPLAYER_SHOTSUCCESS', 4, 7],
  ]);
});

it('starts guides only if no panel covers the room, and the one to higher bets only with enough gold', () => {
  const isCovered = vi.spyOn(Ky.KyGameWorld.GetUIComponent(), 'HasPopUp').mockReturnValue(true);
  const shoot = (shots: number, gold = 4990) => {
    for (let shot = 0; shot < shots; shot++) {
      game.receive(120005, 'PBCsRoomPlayerBulletBroadMsg', { uid: 7, bullet_id: 3, count: 10, gold });
    }
    return raised.splice(0).filter(([name]) => String(name).startsWith('GUIDE_START')).length;
  };
  expect(shoot(90)).toBe(0);
  isCovered.mockReturnValue(false);
  expect([shoot(1), shoot(1)]).toEqual([1, 0]);
  expect([shoot(1000), shoot(1, 50_000), shoot(1000, 50_000)]).toEqual([1, 1, 0]);
});

/** Where the target is destroyed. */
const HERE = { x: 0, y: 0 };
const items = (nItemType: number, nItemCount: number, nIcons?: number): ItemDrop => ({
  ...{ nItemType, nItemCount, nIcons, nSeatID: 0, startPos: HERE },
});
const coins = (
  count: number,
  [nEffectType, nGoldRowNum, nGoldColNum]: number[],
  startPos = HERE,
  fDelay = 0.5,
) => ({
  ...items(GOLD, count),
  ...{ startPos, nEffectType, nGoldRowNum, nGoldColNum, fDelay, nInstanceID: expect.any(Number) },
});
const plate = (
  nDishType: number,
  nGold: number,
  nTickets: number,
  fishPos = HERE,
  fDelay = 2,
): RewardPlate => ({
  ...{ nDishType, nGold, nTickets, fishPos, fDelay },
});

it.each([
  [
    'a small target',
    101,
    [
      [GOLD, 20],
      [SCORE, 3],
    ],
    [
      ['ROOM_GOLDITEMDROP_EFFECT', coins(20, [1, 2, 1])],
      ['ROOM_EFFECT_FISH_DEAD_BOOM', HERE, true, 1, 0],
      ['ROOM_EFFECT_GOLD_BOOM', HERE, true, 1, 0],
    ],
  ],
  [
    'a boss',
    401,
    [
      [GOLD, 2000],
      [MISSILE, 1],
    ],
    [
      ['UI_GAME_EFFCT_ITEM_DROP_EFF', items(MISSILE, 1)],
      ['ROOM_GOLDITEMDROP_EFFECT', coins(2000, [2, 4, 4])],
      ['ROOM_EFFECT_BOSS_BOOM', HERE, 401],
      ['SHOW_ROOM_BG_SPEED_UP', 1, 1],
      ['UI_ROOMBGUI_BG_SHANKE'],
      ['UI_GAME_EFFCT_GOLD_DISH', plate(12, 2000, 0)],
    ],
  ],
  [
    'tickets',
    515,
    [
      [TICKETS, 100],
      [TICKETS, 5],
    ],
    [
      ['UI_GAME_EFFCT_ITEM_DROP_EFF', items(TICKETS, 100, 8)],
      ['UI_GAME_EFFCT_ITEM_DROP_EFF', items(TICKETS, 5, 8)],
      ['ROOM_EFFECT_FISH_DEAD_BOOM', HERE, true, 1, 1],
      ['ROOM_EFFECT_GOLD_BOOM', HERE, true, 1, 1],
      ['UI_ROOMBGUI_BG_SHANKE'],
      ['UI_GAME_EFFCT_GOLD_DISH', plate(1, 0, 105)],
    ],
  ],
])('shows the effects and drops of %s', (_name, type, items, expected) => {
  const fish = game.sendTarget('1_900', type);
  game.play(2);
  Object.assign(HERE, fish.GetFishScreenPos());
  raised = [];
  hit('1_900', items as [number, number][]);
  expect(game.targets.GetFishByMainIDAndSubID(parseTargetId('1_900'))).toBeNull();
  // The next target reuses the object of the destroyed one. The effects must still be those of the destroyed target.
  game.sendTarget('1_901', type);
  const shown = raised.filter(([name]) => expected.some((event) => event[0] === name));
  expect(shown).toEqual(expected);
  expect(raised).toContainEqual(['MISSION_PROGRESS_CHANGE', 3, type, 1]);
  // items other than gold are added when their icons reach the counter
  expect([owned(GOLD), owned(TICKETS), owned(MISSILE)]).toEqual([type === 515 ? 5000 : 5100, 0, 0]);
});

it.each([
  ['that has not appeared yet', '1_1', () => {}],
  ['that does not exist', '1_999', () => {}],
  ['in a room that was left', '1_1', () => game.leave()],
])('adds the drops of a target at once if it cannot be shown: one %s', (_case, id, before) => {
  before();
  raised = [];
  const { total_hit_liquan } = TPlayerInfo.getInstance().getPlayerVo();
  hit(id, [
    [GOLD, 100],
    [TICKETS, 50],
    [SCORE, 3],
  ]);
  expect([owned(GOLD), owned(TICKETS), owned(SCORE)]).toEqual([5100, 50, 0]);
  expect(TPlayerInfo.getInstance().getPlayerVo().total_hit_liquan).toBe(total_hit_liquan + 50);
  expect(raised.filter(([name]) => String(name).includes('EFF'))).toEqual([]);
});

const use = (item_id: number, item_count: number, drops?: { items: { item_id: number; count: number }[] }) =>
  game.receive(120010, 'PBCsRoomPlayerUseItemBroadMsg', {
    item_info: { uid: 7, item_id, item_count, drops },
  });

it('starts a skill a second after showing its name, but not after the player has left the room', () => {
  const start = vi.spyOn(game.root.skillManager, 'addUseSkill');
  const player = TPlayerInfo.getInstance();
  player.addItemToCache({ item_id: RAGE, count: 3 });
  player.addItemToCache({ item_id: DIAMONDS, count: 100 });
  use(RAGE, 1);
  expect([owned(RAGE), owned(DIAMONDS), start.mock.calls.length]).toEqual([2, 100, 0]);
  game.play(1.1);
  expect(start).toHaveBeenCalledOnce();
  // players without rage items pay diamonds; at a high VIP level, the rage skill is free
  player.addItemToCache({ item_id: RAGE, count: 0 });
  use(RAGE, 0);
  player.getPlayerVo().vip_level = 6;
  player.addItemToCache({ item_id: RAGE, count: 2 });
  use(RAGE, 0);
  expect([owned(DIAMONDS), owned(RAGE)]).toEqual([95, 2]);
  expect(raised.filter(([name]) => name === 'MISSION_PROGRESS_CHANGE')).toEqual([
    ['MISSION_PROGRESS_CHANGE', 9, RAGE, 1],
    ['MISSION_PROGRESS_CHANGE', 9, RAGE, 0],
    ['MISSION_PROGRESS_CHANGE', 9, DIAMONDS, 5],
    ['MISSION_PROGRESS_CHANGE', 9, RAGE, 1],
  ]);
  game.leave();
  // the response arrives after the player has left the room
  use(RAGE, 1);
  game.play(2);
  expect([owned(RAGE), start.mock.calls.length]).toEqual([1, 1]);
  player.getPlayerVo().vip_level = 0;
});

it('adds the gold from missiles and other items', () => {
  const panels = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  const drops = { items: [{ item_id: GOLD, count: 300 }] };
  use(MISSILE, 2, drops);
  const [, count, over] = raised.find(([name]) => name === 'ROOM_EFFECT_BULLET_SKILL_BOOM') ?? [];
  expect([count, owned(GOLD), panels]).toEqual([2, 5300, []]);
  raised = [];
  (over as () => void)();
  expect(raised).toEqual([['UI_GAME_EFFCT_GOLD_DISH', plate(20, 300, 0, { x: 360, y: 800 }, 0)]]);
  use(300, 1, drops);
  expect([owned(GOLD), panels]).toEqual([5600, [[10001, { rewardTypeArr: [GOLD], rewardNumArr: [300] }]]]);
  game.leave();
  raised = [];
  use(MISSILE, 2, drops);
  expect([owned(GOLD), raised.filter(([name]) => String(name).includes('EFF'))]).toEqual([5900, []]);
});

it('lets relief gold fly to the counter in a room', () => {
  game.receive(110023, 'PbCsGameTakeDoleResMsg', { item_id: 1, item_count: 5000, left_count: 2 });
  game.receive(110023, 'PbCsGameTakeDoleResMsg', { item_id: TICKETS, item_count: 8, left_count: 1 });
  expect([owned(GOLD), owned(TICKETS)]).toEqual([10_000, 8]);
  const flights = raised.filter(([name]) => name === 'ROOM_GOLDITEMDROP_EFFECT');
  expect(flights).toEqual([['ROOM_GOLDITEMDROP_EFFECT', coins(5000, [1, 2, 5], { x: 350, y: 700 }, 0)]]);
});
