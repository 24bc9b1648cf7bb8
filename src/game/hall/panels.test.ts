/*
 * Checks the hall's smaller panels: daily sign-in, announcements, settings, list of rooms, welcome
 * gift and marquee. Each test gets a new simulated game, puts player data or table stubs in place
 * and opens one panel from its template. It then acts through click handlers, touches, events or
 * server messages, and steps the world by hand where something moves. Lists from game.hear show
 * which events were sent and in what order, so they are requested before the action that they
 * watch.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import settingsTemplate from '../../../resources/prefab/FishingCommon/fishing_commonSetting_panel.ts';
import marqueeTemplate from '../../../resources/prefab/FishingCommon/marqueeNode.ts';
import roomsTemplate from '../../../resources/prefab/FishingWorld/fishing_room_choose_panel.ts';
import cellTemplate from '../../../resources/prefab/FishingWorld/TAnnouncementCell.ts';
import boardTemplate from '../../../resources/prefab/FishingWorld/TAnnouncementNode.ts';
import signTemplate from '../../../resources/prefab/FishingWorld/world_daily_sign_panel.ts';
import giftTemplate from '../../../resources/prefab/FishingWorld/zaderuve_begin_gift.ts';
import { Label, setHost, touches, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { THallServerResponder } from '../messages/THallServerResponder.ts';
import { DuDoreingCommonSettingPanelLogic } from '../widgets/DuDoreingCommonSettingPanelLogic.ts';
import { openPanel, openPanelGame } from '../widgets/testBench.ts';
import { KyUIFishingWorldChooseRoomLogic } from './KyUIFishingWorldChooseRoomLogic.ts';
import { KyUIZaderuveWorldFirstGiftLogic } from './KyUIZaderuveWorldFirstGiftLogic.ts';
import { TAnnouncementNodeLogic } from './TAnnouncementNodeLogic.ts';
import { TMarqueeComponentLogic } from './TMarqueeComponentLogic.ts';
import { WorldDailySignLogic } from './WorldDailySignLogic.ts';

const DAY = 86_400;
let game: ReturnType<typeof openPanelGame>;

beforeEach(() => {
  game = openPanelGame(cellTemplate);
});

describe('the daily sign-in', () => {
  // The player's data must be there before the panel opens, since its first state is computed from
  // them.
  const sign = (daily_sign_day: number, daily_sign_time: number) => {
    game.login({ user_info: { daily_sign_day, daily_sign_time } });
    return openPanel(signTemplate, WorldDailySignLogic, true);
  };
  // Gives the number of marks, the place and width of the light or null if it is off, and then the
  // button's state and caption.
  const stateOf = ({ gotMarkArr, canGetLight: light, signBtn }: WorldDailySignLogic) => [
    gotMarkArr.filter(({ active }) => active).length,
    light.active ? [light.x, light.y, light.width] : null,
    signBtn.interactable,
    signBtn.caption.text,
  ];
  // Midnight in China's time zone, in seconds. The table below tests both sides of it.
  const today = Date.parse('2024-03-20T00:00:00+08:00') / 1000;

  // The count of days goes on over the weeks, while the panel shows one week. 13 days, the last
  // one yesterday, give 13 - 7 = 6 marks and light the wide seventh field. After 7 days the full
  // week stays on show until midnight, and a sign-in one second before midnight already makes it
  // start again with 0 marks.
  it.each([
    [0, 0, 0, [-231, 1.5, 214]],
    [6, today - 1, 6, [158, -224, 380]],
    [7, today, 7, null],
    [7, today - 1, 0, [-231, 1.5, 214]],
    [13, today - DAY, 6, [158, -224, 380]],
    [14, today + 60, 7, null],
  ])('after %i days, the last at %i, shows %i marks', (days, time, marks, light) => {
    const panel = sign(days, time);
    const isOpen = light !== null;
    expect(stateOf(panel)).toEqual([marks, light, isOpen, isOpen ? '签到领奖' : '已签到']);
    // The stored day is reduced to the current week as well, so 13 becomes 6 and 14 becomes 7.
    expect(TPlayerInfo.getInstance().getPlayerVo().daily_sign_day).toBe(marks);
  });

  it('adds the reward when the server confirms it, even if the panel is closed', () => {
    // Takes the server's messages independently of the panel. This is why the second answer still
    // adds its items after the panel is destroyed.
    const responder = new THallServerResponder();
    const panel = sign(6, today - DAY);
    const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    panel.HandleClickSign();
    // taps are blocked until the response arrives, because the server would refuse a second request
    expect(game.masks.size).toBe(1);
    const items = [
      { item_id: 5, item_count: 2500 },
      { item_id: 901, item_count: 2 },
    ];
    game.receive(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, 'PBCsGameDailySignResMsg', { items });
    expect([game.masks.size, ...stateOf(panel)]).toEqual([0, 7, null, false, '已签到']);
    // The player starts with 5000 gold and none of item 901, so the first answer leads to 7500 and
    // 2, the second to 10000 and 4.
    const counts = () => [5, 901].map((id) => TPlayerInfo.getInstance().getCacheItemById(id)?.count);
    expect([counts(), shown]).toEqual([
      [7500, 2],
      [[10001, { rewardTypeArr: [5, 901], rewardNumArr: [2500, 2] }]],
    ]);
    panel.node.destroy();
    game.receive(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, 'PBCsGameDailySignResMsg', { items });
    expect(counts()).toEqual([10_000, 4]);
    // Otherwise this responder would go on listening during the tests that follow.
    responder.removeListeners();
  });

  it('lets the hall look for the next welcome window only after it has closed', () => {
    const asked = game.hear(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    const removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
    const panel = sign(0, 0);
    panel.HandleClickClose();
    // Nothing may be asked yet, as the closing animation still runs; the next window would open on
    // top of this one.
    expect(asked).toEqual([]);
    // Steps until the removal is reported, for at most 20 frames or 0.4 seconds, so the test
    // doesn't depend on the animation's exact length.
    for (let i = 0; i < 20 && removed.length === 0; i++) world.step(0.02);
    expect([asked, removed]).toEqual([[[]], [[12]]]);
  });
});

describe('the announcements', () => {
  const news = (id: number, level: number, text?: string) =>
    ({ id, level, atype: 1, title: `<color=#ff0000>${id}</color>`, text }) as PBSysAnnouncementItem;
  // The board reads the announcements when it opens, so they are stored first. The frame
  // afterwards comes before sizes and positions are read.
  const show = (announcements: PBSysAnnouncementItem[], data: unknown = false) => {
    TPlayerInfo.getInstance().m_webAnnouncementsArr = announcements;
    const board = openPanel(boardTemplate, TAnnouncementNodeLogic, data);
    world.step(0);
    return board;
  };

  it('lists the server’s announcements by level, then those of the tables, and opens the first', () => {
    // A row takes 20 Chinese characters or 40 Latin ones. So 25 give rows of 20 and 5, and 45 give
    // 40 and 5. A line feed without a carriage return starts no new row, which leaves the last row
    // with 3 characters.
    const long = `${'长'.repeat(25)}\r\n${'a'.repeat(45)}\r\nx\ny`;
    const { cellArr, contentNode } = show([news(1, 3), news(2, 9, long)]);
    const standing = TDicDatdaManager.getInstance().noticeDicObject?.notice.map(({ title }) => title) ?? [];
    const titles = cellArr.map(({ titleLabel }) => titleLabel.text.replace(/<.*?>/g, ''));
    // Level 9 comes before level 3 although it was given second, and the notices of the tables
    // follow in their own order.
    expect(titles).toEqual(['2', '1', ...standing]);
    expect(cellArr.map(({ node }) => node.height)).toEqual([290, 96, ...standing.map(() => 96)]);
    // The open cell takes 290, and each closed one 96 and a gap of 12. With no notices in the
    // tables this would be 290 + 108 = 398.
    expect(contentNode.height).toBe(290 + (1 + standing.length) * (96 + 12));
    const rows = cellArr[0].tableView.itemData as string[];
    expect(rows.map((row) => row.length)).toEqual([20, 5, 40, 5, 3]);
    // a cell without text doesn't open
    cellArr[1].OnTouchCell();
    expect([cellArr[1].node.height, cellArr[1].moreShowNode.active]).toEqual([96, false]);
  });

  it('opens an announcement with a tap, but not with a drag', () => {
    world.root.setSize(750, 1334);
    // there are more announcements than fit into the window, so the list scrolls
    const [, cell] = show([1, 2, 3, 4].map((id) => news(id, 1, 'text'))).cellArr;
    // The point lies 48 below the cell's origin, half the height of a closed cell. The second cell
    // is used because the first opens by itself.
    const { x, y } = cell.node.toWorld({ x: 0, y: -48 });
    // A finger that moves 20 scrolls the list, and the cell stays closed at 96. A movement of 4
    // still counts as a tap and opens it to 290.
    const heights = [20, 4].map((way) => {
      touches.down(1, x, y);
      touches.move(1, x, y + way);
      touches.up(1, x, y + way);
      return cell.node.height;
    });
    expect(heights).toEqual([96, 290]);
  });

  it('can’t be closed during maintenance, and closes when it is over', () => {
    const removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
    // The value true opens the board for maintenance, without either of its buttons.
    const board = show([], true);
    const tell = (isOver: boolean) =>
      game.events.SendEvent(DuDoreingEvent.EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE, isOver);
    expect([board.closeBtn.active, board.okBtn.active]).toEqual([false, false]);
    tell(true);
    expect(removed.splice(0)).toEqual([[board.UIID]]);
    // Given false, the same board is an ordinary one, and the end of maintenance must no longer
    // close it. The list was emptied by splice, so it would show a new removal.
    board.InitUIData(false);
    tell(true);
    expect(removed).toEqual([]);
  });

  it('lets the hall look for the next welcome window only once', () => {
    const asked = game.hear(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    // The second value makes the board ask for the next window when it closes. The plain false
    // given afterwards must not cancel this, and the second closing must not ask again.
    const board = show([], [false, true]);
    board.InitUIData(false);
    for (const _button of ['cross', 'ok']) board.onClickHandler(null, 'close');
    expect(asked).toEqual([[]]);
  });
});

it('the settings change the sound at once', () => {
  const audio = Ky.KyGameWorld.GetAudioComponent();
  const calls: string[] = [];
  // Notes each call with its arguments in one common list, so the order of stopping and playing
  // can be checked too.
  const note = (name: 'StopMusic' | 'PlayMusic') =>
    vi
      .spyOn(audio, name)
      .mockImplementation((...values: unknown[]) => void calls.push([name, ...values].join(' ')) as never);
  note('StopMusic');
  note('PlayMusic');
  const panel = openPanel(settingsTemplate, DuDoreingCommonSettingPanelLogic);
  // The knob stands at 46 when the music is on and at -56 when it is off.
  expect([panel.labelVersion.text, panel.musicChooseBgSpr.node.x]).toEqual(['<b>版本号:1.8.0.4</b>', 46]);
  panel.OnClickMusicBtn();
  expect([calls, audio.fMusicVolume, panel.musicChooseBgSpr.node.x]).toEqual([['StopMusic'], 0, -56]);
  panel.OnClickSoundBtn();
  expect([audio.fEffectVolume, audio.GetSoundEffectCanPlay(), audio.GetMusicCanPlay()]).toEqual([
    0,
    false,
    false,
  ]);
  // Switching the music on again restores the volume to 1 and starts the lobby's piece. In the
  // list this comes after a further stop.
  panel.OnClickMusicBtn();
  expect([calls, audio.fMusicVolume]).toEqual([['StopMusic', 'StopMusic', 'PlayMusic zaderuve_lobby'], 1]);
});

describe('the list of rooms', () => {
  const texts = (labels: readonly { text: string }[]) => labels.map(({ text }) => text);
  // The two ways into a room leave different traces: CheckAndEnterRoom an array of its arguments,
  // EnterNextRoomFromRoom just the number.
  let entered: unknown[];
  let isLoading: boolean;

  beforeEach(() => {
    entered = [];
    isLoading = false;
    const tableLogic = {
      GetCurrentRoomType: () => game.room,
      // Room -1 is the hall. It counts as open only when it has finished loading as well, which
      // isLoading controls.
      IsHallOpen: () => game.room === -1 && !isLoading,
      CheckAndEnterRoom: (...values: unknown[]) => entered.push(values),
      EnterNextRoomFromRoom: (room: number) => entered.push(room),
    };
    Object.assign(Fish.GetCurrentGameRoot(), { GetFishingTableLogicModule: () => tableLogic });
  });

  it('shows the requirements, and slides the rooms in from outside of the screen', () => {
    // The server gives limits for two of the four rooms, and the others keep those of the tables.
    // 10000 is written out, while 10001 is rounded up to the next ten thousand and reads 2万.
    const room_items = [
      { room_type: 1, min_golds: 10_000 },
      { room_type: 2, min_golds: 10_001 },
    ];
    game.login({ config_info: { room_items } });
    // The rooms start one screen width to the right, hence at 1000, and have arrived at 0 after 25
    // frames, or half a second.
    KyAppDefine.fixResolutionSize = { width: 1000, height: 1334 };
    const hidden = game.hear(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW);
    const panel = openPanel(roomsTemplate, KyUIFishingWorldChooseRoomLogic);
    const gold = ['携带10000金币以上', '携带2万金币以上', '携带15万金币以上', '携带20万金币以上'];
    expect(texts(panel.goldLimited)).toEqual(gold);
    expect(texts(panel.betLimited)).toEqual(['10-100', '100-900', '1,000-9,000', '10,000-100,000']);
    expect([hidden, panel.viewBg.active]).toEqual([[[5]], false]);
    const places = () => panel.roomNodeArr.map(({ x }) => x);
    expect(places()).toEqual([1000, 1000, 1000, 1000]);
    for (let i = 0; i < 25; i++) world.step(0.02);
    expect(places()).toEqual([0, 0, 0, 0]);
  });

  it('enters a room from the hall or another room, and waits until the hall has loaded', () => {
    isLoading = true;
    const panel = openPanel(roomsTemplate, KyUIFishingWorldChooseRoomLogic);
    expect([panel.ViewType(), panel.viewBg.active]).toEqual([KyUIViewType.UI_VIEWTYPE_POPUP, true]);
    // The choice is made while the hall still loads, so it has to be remembered. An update in this
    // state must not enter the room.
    panel.OnClickEnterRoom(null, '3');
    panel.KyOnUpdate();
    expect(entered).toEqual([]);
    isLoading = false;
    // The first update after loading enters the room, and the second must not enter it again.
    for (let i = 0; i < 2; i++) panel.KyOnUpdate();
    // From inside a room the change happens at the click, by the other method and without an
    // update.
    game.room = 2;
    panel.OnClickEnterRoom(null, '3');
    expect(entered).toEqual([[3, 5], 3]);
  });
});

it('the welcome gift flies to the counters and leads into the first room only once', () => {
  const entered: number[] = [];
  const tableLogic = { CheckAndEnterRoom: (room: number) => entered.push(room) };
  Object.assign(Fish.GetCurrentGameRoot(), { GetFishingTableLogicModule: () => tableLogic });
  world.root.setSize(750, 1334);
  // Requested before the panel opens, because the panel sends this event while it opens.
  const hidden = game.hear(DuDoreingEvent.EVENT_IN_FISTR_GIFT_SHOW_NO_MONEY);
  const flights = game.hear(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM);
  const money = game.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE);
  const panel = openPanel(giftTemplate, KyUIZaderuveWorldFirstGiftLogic);
  expect([hidden, panel.itemArr.map((slot) => slot.find('label')?.getComponent(Label)?.text)]).toEqual([
    [[]],
    TDicDatdaManager.getInstance()
      .GetPlayerInitData()
      ?.item.map(({ Item_count }) => `${Item_count}`),
  ]);
  // One second for the panel's entrance before the first click.
  for (let i = 0; i < 50; i++) world.step(0.02);
  panel.OnClickEvent();
  // Both lists are complete directly after the click: the counters are told of the items without
  // waiting for the flights.
  expect([money, flights.map(([item]) => item)]).toEqual([
    [[5], [900], [902]],
    [5, 900, 902],
  ]);
  // The second click comes 1.98 seconds after the first, before the room is entered. It must not
  // lead to a second entry, so after 1.2 more seconds there is exactly one.
  for (let i = 0; i < 99; i++) world.step(0.02);
  panel.OnClickEvent();
  expect(entered).toEqual([]);
  for (let i = 0; i < 60; i++) world.step(0.02);
  expect(entered).toEqual([1]);
});

describe('the marquee', () => {
  const tell = (content: string) =>
    game.receive(ZbNetCommond.CS_MSG_GAME_PMD_MSG, 'PBCsGamePmdBroadMsg', { content });
  // The marquee has its own clock in KyOnUpdate, so it is moved on together with the world, 0.1
  // seconds at a time.
  const pass = (panel: TMarqueeComponentLogic, seconds: number) => {
    for (let i = 0; i < 10 * seconds; i++) {
      world.step(0.1);
      panel.KyOnUpdate(0.1);
    }
  };

  it('welcomes the player, then shows the server’s messages in order, five seconds apart', () => {
    const panel = openPanel(marqueeTemplate, TMarqueeComponentLogic);
    expect([panel.richLabel.text, panel.layerNode.width]).toEqual([
      '欢迎来到云霄猎影,游戏内禁止赌博,文明游戏，祝游戏愉快',
      680,
    ]);
    // The empty message is dropped. Three texts remain, and the fourth round finds no message
    // waiting and shows one that the panel makes up.
    for (const line of ['一', '<color=#ff0000>二</color>', '', '三']) tell(line);
    const told = [];
    for (let line = 0; line < 4; line++) {
      // runTimes is the duration of the current text, so shortly after it the text has left on the
      // left side: the edge is at -340, half of 680, and the text's whole width lies beyond it.
      pass(panel, panel.runTimes + 0.2);
      expect([panel.layerNode.active, panel.richLabel.node.x]).toEqual([
        false,
        -340 - panel.richLabel.node.width,
      ]);
      // About 0.2 seconds of the pause are over already. With 4.6 more it lasts 4.8 and the bar is
      // still hidden; 0.4 later the five seconds have passed.
      pass(panel, 4.6);
      expect(panel.layerNode.active).toBe(false);
      pass(panel, 0.4);
      expect(panel.layerNode.active).toBe(true);
      told.push(panel.richLabel.text);
    }
    expect(told.slice(0, 3)).toEqual(['一', '<color=#ff0000>二</color>', '三']);
    expect(told[3]).toMatch(/^<color=#ffd200>.+<\/color>(在|成功兑换)/);
  });

  it.each([
    [0, /成功兑换<color=#ff2727>50元京东卡\*2<\/color>普天同庆$/],
    // even the highest random number selects a message
    [0.9999, /^<color=#ffd200>.+(获得|成功兑换)/],
    [0.4, /在<color=#27ff64>.+<\/color>房间用\d+炮倍(一举击落|轻松击败BOSS)<b>.+获得.+<\/b>$/],
  ])('makes up a message for the random number %s', (draw, line) => {
    const panel = openPanel(marqueeTemplate, TMarqueeComponentLogic);
    // The panel is open before the random number is fixed, so it is runMarquee that draws with it.
    // One number serves for each draw and thereby selects both the kind of message and its parts.
    setHost({ random: () => draw });
    panel.runMarquee();
    expect(panel.richLabel.text).toMatch(line);
  });

  it('is wider in a room, clips its text only on wider screens, and welcomes the player back after waiting messages', () => {
    const panel = openPanel(marqueeTemplate, TMarqueeComponentLogic);
    game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, 0, true);
    // A bar of 900 reaches beyond a screen of 750, whose edges cut the text off by themselves, so
    // the mask is off. The hall's 680 fit in and need it.
    expect([panel.layerNode.width, panel.maskNode.enabled]).toEqual([900, false]);
    // a message starts at the screen's edge
    panel.runMarquee();
    expect(panel.richLabel.node.x).toBe(375);
    tell('一');
    game.events.SendEvent(DuDoreingEvent.EVENT_UI_ENTER_LOBBY);
    // The two waiting messages are the server's and, behind it, the new welcome.
    expect([panel.layerNode.width, panel.maskNode.enabled, panel.serverMsgArr.length]).toEqual([
      680,
      true,
      2,
    ]);
    game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, 0, true);
    // the screen becomes wider
    panel.node.width = 1000;
    expect(panel.maskNode.enabled).toBe(true);
  });
});
