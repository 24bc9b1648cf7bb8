/*
 * Drives the effect manager through game events, steps the engine by hand, and checks visible
 * texts, pool counts, sounds and logged errors. `beforeEach` builds a new scene, game and manager
 * for each test, with stubs for sounds, templates and the plane. The tests then send events,
 * advance the time with `after` and compare what `seen` and `countOf` return. The template record
 * and the plane's position are shared by all tests and aren't rebuilt.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import bossShine from '../../../resources/EffectRes/FightPlane_Boss_Bomb/FightPlane_Boss_Bomb.ts';
import bossBomb from '../../../resources/EffectRes/FightPlane_Boss_Bomb/FightPlane_Boss_Bomb_Plane.ts';
import impact from '../../../resources/EffectRes/FightPlane_Missile/FightPlaneBullet/FightPlane_Missile/FightPlane_Missile_Bomb.ts';
import explosion from '../../../resources/prefab/AnimationNode/Boss_Explosion.ts';
import plate from '../../../resources/prefab/FishingEffect/fish_gold_dish_effect.ts';
import missile from '../../../resources/prefab/FishingEffect/fishing_room_bullet_skill_eff.ts';
import amount from '../../../resources/prefab/FishingEffect/fishing_signNum_node.ts';
import ticketPlate from '../../../resources/prefab/FishingEffect/room_get_lottery_node.ts';
import roomLayers from '../../../resources/prefab/FishingRoom/fishing_roomRootNode_panel.ts';
import dropLayer from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_roomDropStageView_panel.ts';
import { Label, type Template, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent as send } from '../core/sendEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openGame } from '../messages/testBench.ts';
import { DuDoreStageEffectManager } from './DuDoreStageEffectManager.ts';
import { dropCoins } from './rewardEvents.ts';

const {
  EVENT_ROOM_EFFECT_FISH_DEAD_BOOM: EXPLOSION,
  EVENT_ROOM_EFFECT_GOLD_BOOM: BURST,
  EVENT_ROOM_EFFECT_BOSS_BOOM: BOSS,
  EVENT_UI_GAME_EFFCT_GOLD_DISH: PLATE,
  EVENT_UI_GAME_EFFCT_ITEM_DROP_EFF: ITEMS,
  EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM: LEAVE,
  EVENT_ROOM_EFFECT_BULLET_SKILL_BOOM: MISSILES,
} = DuDoreingEvent;
const PLACE = { x: 200, y: 1100 };
const PLANE = { x: 360, y: 300 };

/**
 * Looked up by name on each call of the stub below, so a test can delete an entry to act as if
 * that template weren't loaded. It must put the entry back, because later tests use the same
 * record.
 */
const templates: Record<string, Template> = {
  fishing_signNum_node: amount,
  Boss_Explosion: explosion,
  fishing_room_boss_bomb_eff: bossBomb,
  fishing_room_boss_shine_eff: bossShine,
  fish_gold_dish_effect: plate,
  room_get_lottery_node: ticketPlate,
  fishing_room_bullet_skill_eff: missile,
  fishing_room_bullet_Bomb_eff: impact,
};
const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
let game: ReturnType<typeof openGame>;
let effects: DuDoreStageEffectManager;
let sounds: string[];

const showPlate = (nDishType: number, nGold: number, nTickets: number, fishPos = PLACE) =>
  send(PLATE, { nDishType, nGold, nTickets, fishPos, fDelay: 2 });
const dropItems = (nItemType: number, nItemCount: number, nIcons?: number) =>
  send(ITEMS, { nItemType, nItemCount, nIcons, nSeatID: 0, startPos: PLACE });
/** Lets the game run for some seconds, and returns the texts that are visible then. */
const after = (seconds: number) => {
  // A frame of 1/64 second has an exact binary value, so the sum of many frames doesn't drift.
  // Times are rounded to whole frames: 0.05 seconds gives 3 frames, or about 0.047 seconds.
  for (let frame = Math.round(seconds * 64); frame > 0; frame--) world.step(1 / 64);
  return seen();
};
const seen = () => {
  const texts: string[] = [];
  const collect = (node: typeof world.root) => {
    // Returning here also skips the children, so a text counts as visible only if none of its
    // ancestors is hidden.
    if (!node.active || node.opacity === 0 || node.scale === 0) return;
    const label = node.getComponent(Label);
    if (label) texts.push(label.text);
    for (const child of node.children) collect(child);
  };
  collect(world.root);
  return texts;
};
/** Returns how many effects of a kind are running, and how many wait to be reused. */
const countOf = (kind: keyof DuDoreStageEffectManager['pools']) => {
  const { living, free } = effects.pools[kind];
  return [living.size(), free.size()];
};
const coins = (gold: number, rows: number, columns: number, delay = 0) =>
  dropCoins(0, gold, [1, rows, columns], PLACE, delay);

beforeEach(() => {
  world.root.destroyAllChildren();
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
  KyAppDefine.bEffectOpen = true;
  game = openGame();
  sounds = [];
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => ({ PlayEffect: (name: string) => sounds.push(name) }),
    GetResourceComponent: () => ({
      GetPrefabByName: (name: string) => templates[name] ?? null,
      ReleasePrefabModuleByUIID() {},
    }),
  });
  Object.assign(Fish.GetCurrentGameRoot(), {
    RegisterModule() {},
    RemoveModule() {},
    GetFishGunManager: () => ({ GetMainPlayerScreenGunPos: () => PLANE }),
  });
  effects = new DuDoreStageEffectManager();
  effects.onLoad();
  game.login({ player_item_info: { items: [] } });
  game.room = 1;
  for (const layer of [roomLayers, dropLayer]) world.root.addChild(layer.build());
  send(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, 1, 0, 7);
  send(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, 0, true);
  // Errors logged during the setup must not count, because the tests compare exact numbers.
  errors.mockClear();
});

it('shows the gold at the destroyed target, and again at the counter when the last coin has landed', () => {
  coins(1500, 2, 2, 0.5);
  expect([after(0.05), after(0.1), after(0.5)]).toEqual([[], ['+1500'], []]);
  // the last coin starts now, and lands about two seconds later
  expect([after(1.9), after(0.1), after(0.8)]).toEqual([[], ['+1500'], []]);
  expect([countOf('coinFlights'), countOf('amounts')]).toEqual([
    [0, 3],
    [0, 1],
  ]);
  expect(sounds).toEqual(['zaderuve_add_gold', 'zaderuve_add_gold']);
});

it('shows only the latest amount at the counter', () => {
  for (const amount of [80, 100]) {
    // At the second call, the first amount is still visible and hasn't been given back, so a
    // second one is built. That is why two are free at the end.
    effects.ShowMainPlayerAddCoin(amount, 0);
    expect(after(0.2)).toEqual([`+${amount}`]);
  }
  // Each amount is visible for 0.8 seconds. The second one appeared 0.2 seconds ago, so it disappears in 0.6 seconds.
  expect([after(0.5), after(0.2), countOf('amounts')]).toEqual([['+100'], [], [0, 2]]);
});

// With effects on, the number is rows times columns, but at most 16: 5 * 4 = 20 gives 16. With
// effects off, it is half the product, rounded up and taken before that limit: 3 * 1 gives 2, and
// 5 * 4 gives 10.
it.each([
  [2, 1, 1, 2],
  [3, 1, 2, 3],
  [4, 4, 8, 16],
  [5, 4, 10, 16],
])(
  'for %i rows and %i columns, shows %i coins if effects are off, and %i otherwise',
  (rows, columns, few, many) => {
    const flying = (effectOpen: boolean) => {
      KyAppDefine.bEffectOpen = effectOpen;
      coins(10, rows, columns);
      const [flight] = [effects.pools.coinFlights.living.first?.element];
      const count = flight?.sprGoldArr.filter(({ active }) => active).length;
      // Lets this flight land, so that the next call finds its own flight as the first living one.
      after(4);
      return count;
    };
    expect([flying(false), flying(true), countOf('coinFlights')]).toEqual([few, many, [0, 3]]);
  },
);

it('shows an explosion for every target, and a burst of coins for larger ones', () => {
  // Kinds 0 and 1 get no burst and log nothing, while 2 and 12 get one. Kind 20 below gets no
  // burst either, but logs an error.
  for (const kind of [0, 1, 2, 12]) {
    send(EXPLOSION, PLACE, true, 1, kind);
    send(BURST, PLACE, true, 1, kind);
  }
  expect([countOf('explosions'), countOf('coinBursts'), errors.mock.calls]).toEqual([[4, 0], [2, 0], []]);
  after(1.1);
  expect(countOf('coinBursts')).toEqual([2, 0]);
  after(0.2);
  expect([countOf('explosions'), countOf('coinBursts')]).toEqual([
    [0, 4],
    [0, 2],
  ]);
  send(BURST, PLACE, true, 1, 20);
  expect([countOf('coinBursts')[0], errors.mock.calls.length]).toEqual([0, 1]);
  send(BURST, PLACE, true, 1, 2);
  expect(countOf('coinBursts')).toEqual([1, 1]);
});

it('shows the explosion of a boss at its position, and a light over the whole field', () => {
  // Replaces the result for one call only, so it must come right before the event. The second boss
  // is looked up in the real data.
  vi.spyOn(Ky.KyGameWorld.GetDataComponent(), 'GetDataModule').mockReturnValueOnce({
    GetSingleFishInfo: () => ({ strFishFrameName: 'fishing_fish_401_' }),
  } as never);
  send(BOSS, PLACE, 401);
  const bomb = effects.pools.bossBombs.living.first?.element;
  const shine = effects.pools.bossShines.living.first?.element;
  expect(bomb?.node.position).toEqual(PLACE);
  expect(shine?.dynamicNodeArr[0].position).toEqual({ x: -175, y: 275 });
  // for a boss that isn't in the tables, only the light is shown
  send(BOSS, PLACE, 999);
  expect([countOf('bossBombs'), countOf('bossShines')]).toEqual([
    [1, 1],
    [2, 0],
  ]);
  after(3);
  expect([countOf('bossBombs'), countOf('bossShines')]).toEqual([
    [0, 2],
    [0, 2],
  ]);
});

it('shows the gold of large targets on a plate', () => {
  showPlate(2, 900, 0);
  showPlate(14, 50_000, 0, { x: 500, y: 700 });
  // None of these shows a plate or logs an error: kind 0 has none, kind 2 needs gold, and kind 1
  // needs tickets, even if gold is given.
  for (const [kind, gold, tickets] of [
    [0, 10, 10],
    [2, 0, 10],
    [1, 10, 0],
  ]) {
    showPlate(kind, gold, tickets);
  }
  expect([after(1.9), after(0.5), after(1.9)]).toEqual([[], ['900', '50000'], ['900', '50000']]);
  after(0.3);
  expect([seen(), countOf('plates'), errors.mock.calls]).toEqual([[], [0, 2], []]);
  showPlate(7, 900, 0);
  expect([countOf('plates')[0], errors.mock.calls.length]).toEqual([0, 1]);
});

// The plate's center keeps 202 from the left edge and also from the right one: 750 - 202 = 548.
// Near the plane, only y changes: it becomes 300 + 186 = 486 above the plane, or 1000 - 314 = 686
// below it.
it.each([
  ['at the target', { x: 300, y: 800 }, 2, { x: 300, y: 800 }],
  ['entirely on the screen at the left edge', { x: -80, y: 800 }, 2, { x: 202, y: 800 }],
  [
    'entirely on the screen in the upper right corner, with the boss on top',
    { x: 800, y: 1400 },
    12,
    { x: 548, y: 1110 },
  ],
  ['above the plane', { x: 300, y: 290 }, 2, { x: 300, y: 486 }],
  ['below a plane that is high on the screen', { x: 300, y: 960 }, 12, { x: 300, y: 686 }, 1000],
])('shows a plate %s', (_, kill, kind, place, planeY = 300) => {
  PLANE.y = planeY;
  showPlate(kind, 900, 0, kill);
  after(2.5);
  const [plate] = [effects.pools.plates.living.first?.element.node];
  expect({ x: plate?.x, y: plate?.y }).toEqual(place);
});

it('counts the tickets of the latest target, also on slow devices', () => {
  // Undefined while no text is visible. `Number` then gives NaN, which fails both kinds of
  // comparison, so they also prove that the plate is there.
  const number = () => seen()[0];
  showPlate(1, 0, 100);
  after(1);
  // Each plate appears two seconds after its target was destroyed. The second target must not delay the first plate.
  showPlate(1, 0, 40);
  after(1.1);
  expect(Number(number())).toBeLessThan(10);
  after(0.8);
  expect(Number(number())).toBeGreaterThan(10);
  after(0.2);
  expect(Number(number())).toBeLessThan(10);
  // Long frames of 0.1 seconds act as a slow device. They add 2.5 seconds, which is past the 2.22
  // seconds after which the final number is set.
  for (let frame = 0; frame < 25; frame++) world.step(0.1);
  expect(number()).toBe('40');
  expect(after(1.2)).toEqual([]);
});

it('credits all items when they have landed, even if fewer icons fly', () => {
  const owned = () => [4, 901].map((id) => TPlayerInfo.getInstance().getCacheItemById(id)?.count ?? 0);
  dropItems(4, 15, 8);
  dropItems(901, 25);
  const icons = () =>
    [effects.pools.itemDrops.living.first, effects.pools.itemDrops.living.first?.next].map(
      (drop) => drop?.element.sprItemPicArr.filter(({ node }) => node.active).length,
    );
  // `getHistoryTotalLiquan` rises by the 15 of item 4 at once, while the owned counts wait for the
  // landing. For item 901, no `nIcons` is given, and only 10 icons fly for 25 items.
  expect([icons(), owned(), TPlayerInfo.getInstance().getPlayerVo().getHistoryTotalLiquan()]).toEqual([
    [8, 10],
    [0, 0],
    15,
  ]);
  after(1.9);
  expect(owned()).toEqual([0, 0]);
  after(0.2);
  expect([owned(), countOf('itemDrops')]).toEqual([
    [15, 25],
    [0, 2],
  ]);
});

// `hit` is the time when the last missile explodes. For 5 used missiles, three fly. The third
// starts after 1 + 2 * 0.2 = 1.4 seconds and rises from -200 to 700 at 1000 a second, so it
// arrives at 1.4 + 0.9 = 2.3.
it.each([
  [1, 1, 2.2],
  [5, 3, 2.3],
  [10, 5, 2.8],
  [51, 9, 3.6],
])('for %i used missiles, shows %i and calls back after the last explosion', (count, rockets, hit) => {
  const over = vi.fn();
  const shakes = game.hear(DuDoreingEvent.EVENT_UI_ROOMBGUI_BG_SHANKE);
  send(MISSILES, count, over);
  expect(countOf('missiles')).toEqual([rockets, 0]);
  after(hit - 0.05);
  expect(shakes).toHaveLength(rockets - 1);
  after(0.2);
  // The last missile has exploded, but `over` must wait until that explosion has ended.
  expect([shakes.length, over.mock.calls.length]).toEqual([rockets, 0]);
  after(2);
  expect([over.mock.calls.length, ...countOf('missiles')]).toEqual([1, 0, rockets]);
});

it('calls back at once if a template of the missiles is missing', () => {
  const over = vi.fn();
  delete templates.fishing_room_bullet_Bomb_eff;
  send(MISSILES, 9, over);
  expect(over).toHaveBeenCalledOnce();
  templates.fishing_room_bullet_Bomb_eff = impact;
});

it('shows all other effects if one template is missing', () => {
  delete templates.fishing_signNum_node;
  coins(10, 1, 2);
  expect([countOf('amounts'), countOf('coinFlights')]).toEqual([
    [0, 0],
    [1, 2],
  ]);
  // Leaving also empties the list of waiting effects, so both numbers drop to 0.
  send(LEAVE);
  expect(countOf('coinFlights')).toEqual([0, 0]);
  templates.fishing_signNum_node = amount;
});

it('removes all effects when the player leaves the room, but credits items that were still flying', () => {
  coins(10, 1, 2);
  dropItems(4, 50, 8);
  send(BURST, PLACE, true, 1, 2);
  showPlate(1, 0, 50);
  // Items that are credited because the player leaves must not send this event.
  const billed = game.hear(DuDoreingEvent.EVENT_ROOM_ITEMDROP_BILLING);
  after(0.5);
  send(LEAVE);
  game.room = -1;
  // `after(4)` runs before the values are compared, so late texts and events would be noticed. All
  // 50 of item 4 are credited, although only 8 icons flew.
  expect([after(4), billed, TPlayerInfo.getInstance().getTicketValue()]).toEqual([[], [], 50]);
  expect(
    Object.keys(effects.pools)
      .flatMap((kind) => countOf(kind as never))
      .filter((count) => count > 0),
  ).toEqual([]);
});
