/*
 * Checks how the hall's top bar, reward display and main panel react to logins, server messages,
 * events and taps. Before each test a new simulated game is opened, and small stubs take the place
 * of the audio, UI, resource and table modules. A test builds a panel from its prefab template
 * under one shared node in the middle of the screen, sends events or calls its click handlers, and
 * moves time on in steps of 0.02 seconds. Results are read from the panel's nodes and from the
 * lists that the simulated game keeps of events, commands and toasts.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import rewardsTemplate from '../../../resources/prefab/FishingCommon/fishing_comon_getReward_panel.ts';
import mainTemplate from '../../../resources/prefab/FishingWorld/fishing_worldMain_panel.ts';
import barTemplate from '../../../resources/prefab/FishingWorld/THallInfoTopNode.ts';
import dropTemplate from '../../../resources/prefab/FishingWorld/TWorldDropNode.ts';
import {
  type ComponentClass,
  files,
  SceneNode,
  setHost,
  type Template,
  touches,
  world,
} from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { emActivityType } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';
import { Fish } from '../core/Fish.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIFishingCommonRewradLogic } from '../widgets/KyUIFishingCommonRewradLogic.ts';
import { DuDoreingWorldMainPanelLogic } from './DuDoreingWorldMainPanelLogic.ts';
import { THallInfoTopNodeLogic } from './THallInfoTopNodeLogic.ts';
import { TWorldDropItemLogic } from './TWorldDropItemLogic.ts';

const { GOLD, GOLD_1, DIAMOND, TICKET, TELEPHONE_BILL, VIOLENT_SKLL, DRAGON } = ITEM_ID;
const { nPropFishMissionActive: POINTS } = DuDoreingItem;
const { EVENT_MONEY_DATA_CAHNGE, EVENT_UI_SHOW_VIEW, EVENT_UI_REMOVE_VIEW } = KyEventType;
const { EVENT_WORLD_SHOW_ITEM_DROP_ITEM, EVENT_HANDLE_REFRESH_USER_RELIEF_TIME } = DuDoreingEvent;
const SCREEN = { width: 1000, height: 1334 };

let game: ReturnType<typeof openGame>;
let middle: SceneNode;
/**
 * Kept outside the table stub so that a test can set the flag and then see whether the panel has
 * cleared it. It keeps its value from one test to the next.
 */
let wasKickedOut = false;

beforeEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  world.root.setSize(SCREEN.width, SCREEN.height);
  KyAppDefine.fixResolutionSize = SCREEN;
  game = openGame();
  // pictures never finish loading
  files.fetch = () => new Promise(() => {});
  // These getters build new objects at each call, so whatever a panel puts into mapUILogic is gone
  // at the next call. CanShowUI answers true, so no panel is refused here.
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => ({ PlayEffect() {}, PlayBtnClickEffect() {}, StopMusic() {}, PlayMusic() {} }),
    GetUIComponent: () => ({ mapUILogic: new Map(), CanShowUI: () => true }),
    GetResourceComponent: () => ({ ReleasePrefabModuleByUIID() {} }),
  });
  // The room is looked up in game at the time of the call, so a test moves the player simply by
  // setting game.room.
  const table = {
    GetCurrentRoomType: () => game.room,
    IsKickOutToLobby: () => wasKickedOut,
    SetKickOutToLobby: (wasKicked: boolean) => {
      wasKickedOut = wasKicked;
    },
  };
  Object.assign(Fish.GetCurrentGameRoot(), { GetFishingTableLogicModule: () => table });
  // Panels have their origin in the centre of the screen, here at (500, 667), so positions inside
  // them can be negative.
  middle = world.root.addChild(new SceneNode('panels'));
  middle.setPosition(SCREEN.width / 2, SCREEN.height / 2);
});

/**
 * InitUIData comes before the first frame, so the panel has its data when it is first updated.
 * pass(0) still runs one frame, so the caller gets a panel that has been updated once.
 */
function open<Logic extends KyUILogic>(template: Template, Kind: ComponentClass<Logic>, data?: unknown) {
  const panel = middle.addChild(template.build()).getComponent(Kind) as Logic;
  panel.InitUIData(data);
  pass(0);
  return panel;
}

/**
 * The loop includes its end, which makes one frame more than the seconds ask for: pass(0) runs 1
 * frame, and pass(0.2) runs 11, that is 0.22 seconds. World and events advance together in each
 * frame.
 */
function pass(seconds: number) {
  for (let i = 0; i <= seconds * 50; i++) {
    world.step(0.02);
    game.events.OnUpdate(0.02);
  }
}

describe('the top bar', () => {
  // The drop node is opened beside the bar but not returned, since the tests reach it through
  // events.
  const openBar = () => {
    open(dropTemplate, TWorldDropItemLogic);
    return open(barTemplate, THallInfoTopNodeLogic);
  };
  const textsOf = ({ coinlabel, diamondlabel, ticketlabel }: THallInfoTopNodeLogic) =>
    [coinlabel, diamondlabel, ticketlabel].map(({ text }) => text);

  it('shows gold, diamonds and a third currency that other panels choose', () => {
    game.login({ player_item_info: { items: [{ item_id: TELEPHONE_BILL, count: 12345 }] } });
    const bar = openBar();
    // The login above names neither gold nor diamonds, so 5000 and 10 are the simulated player's
    // defaults.
    expect(textsOf(bar)).toEqual(['5000', '10', '0']);
    // The label is read right after the event without a frame in between, so the bar has to change
    // it while the event is being sent. The 12345 of the phone bill appear as 1.2, in units of ten
    // thousand with one decimal, and an item that the player doesn't have appears as 0.
    const third = [TELEPHONE_BILL, DRAGON].map((item) => {
      game.events.SendEvent(KyEventType.EVENT_TOP_PROPERTY_CAHNGE, item);
      return bar.ticketlabel.text;
    });
    expect(third).toEqual(['1.2', '0']);
  });

  it('stays hidden until the player has taken the welcome gift, even after a reconnect', () => {
    game.login();
    const bar = openBar();
    // From here on the bar has to hide the 5000 gold that the player already owns. The reconnect
    // must not reveal it; the first change of money does.
    game.events.SendEvent(DuDoreingEvent.EVENT_IN_FISTR_GIFT_SHOW_NO_MONEY);
    game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    expect([textsOf(bar), bar.bgNode.active]).toEqual([['0', '0', '0'], false]);
    game.events.SendEvent(EVENT_MONEY_DATA_CAHNGE, GOLD);
    expect([textsOf(bar)[0], bar.bgNode.active]).toEqual(['5000', true]);
    // Once the gift has been taken, a reconnect shows the new amount at once, without a change of
    // money being sent.
    game.login({ user_info: { gold: 7 } });
    game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    expect(textsOf(bar)[0]).toBe('7');
  });

  // The last column is the time in seconds from the event to the landing. Tickets take a shorter
  // time than the others.
  it.each([
    ['gold', GOLD, 'coinNode', 2.1],
    ['the other gold', GOLD_1, 'coinNode', 2.1],
    ['diamonds', DIAMOND, 'diamondNode', 2.1],
    ['tickets', TICKET, 'lotteryNode', 1.81],
  ] as const)('flies %s exactly to its counter', (_name, item, counter, seconds) => {
    const bar = openBar();
    const landed = vi.fn();
    game.events.SendEvent(EVENT_WORLD_SHOW_ITEM_DROP_ITEM, item, { x: 400, y: 300 }, landed);
    // The two waits enclose the landing. For tickets 1.75 seconds make 88 frames, or 1.76 seconds,
    // which is before 1.81; the 6 frames of the next wait lead to 1.88, which is after it.
    pass(seconds - 0.06);
    expect(landed).not.toHaveBeenCalled();
    const { x, y } = bar[counter].toWorld({ x: 0, y: 0 });
    const moving: string[] = [];
    // The positions are taken inside the callback, because a node that is reused may have moved on
    // or be hidden one frame later. The mock was handed over with the event, so giving it a body
    // now still works. Offsets from the counter are rounded to whole units, and a negative zero
    // also prints as 0.
    landed.mockImplementation(() =>
      middle.forEach((node) => {
        const at = node.toWorld({ x: 0, y: 0 });
        if (['sprite', 'item'].includes(node.name))
          moving.push(`${Math.round(at.x - x)} ${Math.round(at.y - y)}`);
      }),
    );
    pass(0.1);
    expect(landed).toHaveBeenCalledTimes(1);
    expect(moving).toContain('0 0');
  });

  it('reuses its nodes for every flight, and adds none for items without a counter', () => {
    openBar();
    // Counts what forEach visits from the shared parent, so new nodes of the bar and of the drop
    // node both show up.
    const count = () => {
      let nodes = 0;
      middle.forEach(() => {
        nodes++;
      });
      return nodes;
    };
    const fly = (item: number) => {
      game.events.SendEvent(EVENT_WORLD_SHOW_ITEM_DROP_ITEM, item, { x: 0, y: 0 });
      // Three seconds outlast the longest flight in the table above, 2.1 seconds, so its nodes are
      // free again before the next one starts.
      pass(3);
      return count();
    };
    // The first two flights may create nodes, so the count after the second is the measure. The 75
    // flights that follow must end each round with the same number.
    const nodes = [GOLD, POINTS].map(fly)[1];
    for (let i = 0; i < 15; i++)
      expect([GOLD, DIAMOND, TICKET, POINTS, VIOLENT_SKLL].map(fly)[4]).toBe(nodes);
  });
});

describe('the reward display', () => {
  // The amounts are the positions counted from 1, so three items get 1, 2 and 3.
  const gifts = (...items: number[]) => ({
    rewardTypeArr: items,
    rewardNumArr: items.map((_id, i) => i + 1),
  });
  // Gives the number of visible prizes in each row, with 0 for a hidden row, then the scale of the
  // first row and the height of the title.
  const pageOf = ({ rows, titleLayout }: KyUIFishingCommonRewradLogic) => [
    ...rows.map((row) => (row.active ? row.children.filter(({ active }) => active).length : 0)),
    rows[0].scale,
    titleLayout.y,
  ];

  // A row holds four prizes, and from four on the rows shrink to 0.9. One row puts the title at
  // 130; ten prizes fill 4, 4 and 2 places, and the two further rows raise it by 100 each to 330.
  it.each([
    [0, [0, 0, 0, 1, 30]],
    [3, [3, 0, 0, 1, 130]],
    [4, [4, 0, 0, 0.9, 130]],
    [10, [4, 4, 2, 0.9, 330]],
  ])('lays out %i prizes', (count, page) => {
    const record = gifts(...Array(count).fill(GOLD));
    expect(pageOf(open(rewardsTemplate, KyUIFishingCommonRewradLogic, record))).toEqual(page);
  });

  it('shows several pages, flies gold and diamonds only in the hall, and reports every item at the end', () => {
    // hear returns a list that goes on growing with the arguments of each such event, so it is
    // requested before the panel opens and read later.
    const flown = game.hear(EVENT_WORLD_SHOW_ITEM_DROP_ITEM);
    const told = game.hear(EVENT_MONEY_DATA_CAHNGE);
    const removed = game.hear(EVENT_UI_REMOVE_VIEW);
    // These are eleven items, one more than a page holds, so the ticket is left for the second
    // page.
    const record = gifts(GOLD, TELEPHONE_BILL, DIAMOND, ...Array(7).fill(VIOLENT_SKLL), TICKET);
    const panel = open(rewardsTemplate, KyUIFishingCommonRewradLogic, record);
    // While a page is left, this click turns the page instead of closing the panel, so nothing has
    // been removed yet. Of the first ten items just the gold and the diamonds fly.
    panel.OnClickRemoveView();
    expect([flown.map(([item]) => item), pageOf(panel)]).toEqual([
      [GOLD, DIAMOND],
      [1, 0, 0, 1, 130],
    ]);
    // The panel must not take the items out of the caller's array while it turns pages; the last
    // check of this test reads that array again.
    expect([removed, record.rewardTypeArr.length]).toEqual([[], 11]);
    // Outside the hall the second click starts no flight, so the count stays at 2, and the panel
    // then asks for its removal.
    game.room = 1;
    panel.OnClickRemoveView();
    pass(0.2);
    expect([flown.length, removed]).toEqual([2, [[panel.UIID]]]);
    // Destroying the panel is what the last check depends on: by then the items of both pages must
    // have been reported in their order, repeated ones included.
    panel.node.destroy();
    pass(0);
    expect(told.map(([item]) => item)).toEqual(record.rewardTypeArr);
  });

  it('ignores the second tap of the double tap that opened it', () => {
    const removed = game.hear(EVENT_UI_REMOVE_VIEW);
    const panel = open(rewardsTemplate, KyUIFishingCommonRewradLogic, gifts(GOLD));
    // The taps come about 0.14 and 0.68 seconds after the opening, and just the later one may
    // close the panel. The wait after each tap leaves time for closing, and splice empties the
    // list so that each call returns its own events.
    const closedAfter = (seconds: number) => {
      pass(seconds);
      touches.down(1, 100, 100);
      touches.up(1, 100, 100);
      pass(0.3);
      return removed.splice(0);
    };
    expect([closedAfter(0.1), closedAfter(0.2)]).toEqual([[], [[panel.UIID]]]);
  });

  it('reports the items that it showed when new ones arrive while it is open', () => {
    const told = game.hear(EVENT_MONEY_DATA_CAHNGE);
    // The second InitUIData replaces the gold before anyone has closed the panel. The gold must be
    // reported at that moment, while the diamonds are still on show and not reported.
    open(rewardsTemplate, KyUIFishingCommonRewradLogic, gifts(GOLD)).InitUIData(gifts(DIAMOND));
    expect(told.map(([item]) => item)).toEqual([GOLD]);
  });

  it('opens the guide after a tap, but not after a reconnect', () => {
    const told = game.hear(EVENT_MONEY_DATA_CAHNGE);
    const shown = game.hear(EVENT_UI_SHOW_VIEW);
    const record = { ...gifts(TELEPHONE_BILL), showGuide: true };
    const panel = open(rewardsTemplate, KyUIFishingCommonRewradLogic, record);
    // After a reconnect the panel has to drop both its report and the guide, so destroying it
    // leaves the two lists empty. That is why shown[0] further down can come from the second panel
    // alone.
    game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    panel.node.destroy();
    pass(0);
    expect([told, shown]).toEqual([[], []]);
    open(rewardsTemplate, KyUIFishingCommonRewradLogic, record).OnClickRemoveView();
    expect(shown[0]).toEqual([
      KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE,
      [emGameGuideType.guideTypeLottery, 0],
    ]);
  });
});

describe('the main panel', () => {
  // The login comes first, so the panel finds the player's data when it opens. user_info stands
  // after the spread and therefore wins over one in more.
  const openMain = (user_info = {}, more = {}) => {
    game.login({ ...more, user_info });
    return open(mainTemplate, DuDoreingWorldMainPanelLogic);
  };

  it('shows a name with markup as it was typed', () => {
    const { nickName } = openMain({ nick_name: '<b>A&B</b>' });
    // The outer b tags are the panel's own, and the typed ones are escaped, so the rich text shows
    // them as letters.
    expect(nickName.text).toBe('<b>&lt;b&gt;A&amp;B&lt;/b&gt;</b>');
  });

  it('hides behind full-screen panels, and returns when they close', () => {
    const panel = openMain();
    const parts = () =>
      [panel.playerInfoNode, panel.selfZaderuveNode, panel.node].map(({ active }) => active);
    const { FISHING_UITYPE_COMMON_BAG, FISHING_WORLD_ACTIVE_MISSION, FISHING_UITYPE_COMMON_SETTING } =
      KyUIIDDefine;
    // The settings don't cover the whole screen, so closing them must not bring the parts back;
    // closing the bag must. The panel's own node stays active throughout.
    game.events.SendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, 'hideActiveView');
    game.events.SendEvent(EVENT_UI_REMOVE_VIEW, FISHING_UITYPE_COMMON_SETTING);
    expect(parts()).toEqual([false, false, true]);
    game.events.SendEvent(EVENT_UI_REMOVE_VIEW, FISHING_UITYPE_COMMON_BAG);
    expect(parts()).toEqual([true, true, true]);
    game.events.SendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW_2, 'hideActiveView');
    // Set while the parts are hidden, so the return to the hall finds the flag, shows one toast
    // and clears it.
    wasKickedOut = true;
    game.events.SendEvent(EVENT_UI_REMOVE_VIEW, FISHING_WORLD_ACTIVE_MISSION);
    expect([parts(), game.toasts, wasKickedOut]).toEqual([
      [true, true, true],
      ['长时间未操作，已帮您返回大厅！'],
      false,
    ]);
  });

  it('gives relief gold to players who are short of gold, until the daily limit is reached', () => {
    const { CS_MSG_GAME_DOLE_LEFT_COUNT, CS_MSG_GAME_TAKE_DOLE } = ZbNetCommond;
    const panel = openMain({ gold: 1000 });
    // Both lists are emptied in place, because the game goes on writing to the same arrays. The
    // result is the red dot after the click, followed by what this click has sent and shown.
    const press = () => {
      game.sent.length = 0;
      game.toasts.length = 0;
      panel.OnClickGetRelife();
      return [panel.redPoints.relifeBtnRedPoint.active, ...game.sent, ...game.toasts];
    };
    // Exactly 1000 gold is already too much; 999 is few enough. With 999 the first press asks the
    // server how many times are left, as the panel doesn't know it yet.
    expect(press()).toEqual([false, '金币数量大于1000，无法领取救济金！']);
    game.login({ user_info: { gold: 999 } });
    expect(press()).toEqual([false, CS_MSG_GAME_DOLE_LEFT_COUNT]);
    Fish.GetServerData().SetUserLeftReliefTimes(1);
    game.events.SendEvent(EVENT_HANDLE_REFRESH_USER_RELIEF_TIME, 1);
    // The second press follows without a frame in between and must send nothing, or the relief
    // would be requested twice. Half a second later a press counts again.
    expect([press(), press()]).toEqual([[true, CS_MSG_GAME_TAKE_DOLE], [true]]);
    pass(0.5);
    Fish.GetServerData().SetUserLeftReliefTimes(0);
    game.events.SendEvent(EVENT_MONEY_DATA_CAHNGE, GOLD);
    expect(press()).toEqual([false, '今日救济金已领完！']);
  });

  it('shows a red dot until the player has signed in, and again after a reconnect on the next day', () => {
    // The time 1 lies far in the past, so the player hasn't signed in today. The dot of the menu
    // goes on and off together with that of the sign-in.
    const panel = openMain({ daily_sign_time: 1 });
    const points = () =>
      [panel.redPoints.dailySignRedPoint, panel.redPoints.moreMenuRedPoint].map(({ active }) => active);
    expect(points()).toEqual([true, true]);
    game.tell(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, {});
    expect(points()).toEqual([false, false]);
    game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
    expect(points()).toEqual([true, true]);
  });

  it('shows a red dot for the activity once a day, and while a reached level is unclaimed', () => {
    const panel = openMain();
    const now = Date.parse('2024-03-20T10:00:00+08:00') / 1000;
    // The activity runs from nine seconds before 10:00 to five seconds after it, which lets the
    // end of this test pass its end by moving the clock six seconds.
    const config_info = {
      atype: emActivityType.TotalRecharge,
      begin_time: now - 9,
      end_time: now + 5,
      total_recharge_data: { levels: [{ money: 600 }, { money: 3000 }] },
    };
    // reward_states holds the levels that were claimed, named by their money, so (3000, 600) means
    // that both levels are reached and the first is claimed.
    const recharge = (money: number, ...reward_states: number[]) => {
      const player_info = { total_recharge_data: { money, reward_states } };
      game.tell(ZbNetCommond.CS_MSG_GAME_ACTIVITY_START_BROAD, {
        activities: [{ config_info, player_info }],
      });
      return panel.redPoints.nodeActivityRedPoint.active;
    };
    expect(recharge(0)).toBe(true);
    panel.onClickActivity();
    // After the click the dot depends on the levels alone: nothing reached gives false, 600
    // reached gives true, 600 claimed gives false, and 3000 reached with just 600 claimed gives
    // true again.
    const seen = [recharge(0), recharge(600), recharge(600, 600), recharge(3000, 600)];
    expect(seen).toEqual([false, true, false, true]);
    // The last state had a level to claim, so the dot can go out only because the activity has
    // ended.
    game.setClock('2024-03-20T10:00:06');
    pass(1.1);
    expect(panel.redPoints.nodeActivityRedPoint.active).toBe(false);
  });

  it('shows a red dot for invitations while a reached level is not rewarded yet', () => {
    const panel = openMain();
    // Without a second argument share_data is null, as for a friend who has brought no reward yet.
    // The dot is read directly after the setter, so the panel has to react to it at once.
    const invite = (levels: number[], rewarded?: number) => {
      const vip_lv_info = levels.map((vip_lv) => ({ vip_lv, reach_time: 0 }));
      const share_data = rewarded === undefined ? null : { reward_vip_level: rewarded };
      Fish.GetServerData().SetMySonUserInfoArr([{ uid: 8, vip_lv_info, share_data }] as never);
      return panel.redPoints.inviteRedPoint.active;
    };
    // Levels up to the rewarded one no longer count: 2 of 2 gives no dot, 3 after 2 does. Level 99
    // alone gives none either.
    expect([invite([1, 2, 3]), invite([1, 2], 2), invite([1, 2, 3], 2), invite([99])]).toEqual([
      true,
      false,
      true,
      false,
    ]);
  });

  it('offers the first purchase until it is made, and nothing to buy on an iPhone', () => {
    const panel = openMain();
    const gifts = ({ firstChargeBtn, specialChargeBtn }: typeof panel) =>
      [firstChargeBtn, specialChargeBtn].map(({ active }) => active);
    expect(gifts(panel)).toEqual([true, false]);
    const buy_info = { buy_items: [{ product_id: 1, buy_count: 1 }] };
    // The login just replaces the data; the purchase message after it makes the open panel read
    // them.
    game.login({ buy_info, user_info: { vip_level: 2 } });
    game.tell(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, {});
    expect([gifts(panel), panel.vipLabel.text, panel.vipSprite.node.active]).toEqual([
      [false, true],
      '2',
      true,
    ]);
    // The host changes before the second panel opens. Although buy_info holds a purchase, neither
    // button may appear there, not even after the purchase message, and the shop answers with a
    // toast.
    setHost({ system: 'ios' });
    const other = openMain({}, { buy_info });
    other.onClickBottomHandler(null as never, 'shop');
    game.tell(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, {});
    expect([gifts(other), game.toasts]).toEqual([[false, false], ['暂未开启、敬请期待']]);
  });
});
