/*
 * Checks the controls shown over a room: their entrance, the menu, the question before leaving,
 * the banner for a new leader, the ranking window and the buttons that depend on the platform.
 * Each test gets a fresh game and opens the panel for the room it needs. It then sends events or
 * server messages and looks at the view, the requests sent and the panels asked for. World,
 * edition and host settings are shared by the tests, so a test that changes them has to restore
 * them.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import rankChange from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_room_rankchange_panel.ts';
import mainPanel from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_roomMain_panel.ts';
import { type Frame, SceneNode, setHost, touches, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky, type ShowMessageBox } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { emYundingZhengBaRankType } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { openGame } from '../messages/testBench.ts';
import { remotePictures } from '../widgets/remotePictures.ts';
import { KyUIFishingRoomMainView } from './KyUIFishingRoomMainView.ts';

const { EVENT_ENTER_ROOM_ANIMATION_BEGIN: BEGIN, EVENT_ENTER_ROOM_ANIMATION_END: END } = DuDoreingEvent;
/**
 * The command for entering is also the one for leaving, with enter set to false. The other two are
 * touch phases.
 */
const [ENTER_ROOM, TOUCH_BEGAN, TOUCH_ENDED] = [110001, 1, 3];

let game: ReturnType<typeof openGame>;
let view: KyUIFishingRoomMainView;
const menu = () => view.menuBgNode;
const isMenuOpen = () => menu().menuBgLayout.active;

/**
 * Rounds up to whole frames: 2.9 seconds are 185.6 frames, so 186 run. The checks therefore keep
 * some distance from the moments they test.
 */
const step = (seconds: number) => {
  for (let frame = 0; frame < seconds * 64; frame++) world.step(1 / 64);
};

/**
 * Replaces the shared view, so menu() and isMenuOpen() refer to the panel opened last.
 */
function open(room: number) {
  game.room = room;
  view = world.root.addChild(mainPanel.build()).getComponent(KyUIFishingRoomMainView) as typeof view;
}

beforeEach(() => {
  // There is no view before the first test.
  view?.node.detach();
  KyAppDefine.fixResolutionSize = KyAppDefine.designResolutionSize;
  game = openGame();
  const audio = { PlayBtnClickEffect() {} };
  // Gives the panel just the parts of the world that it asks for here, with no prefabs and no open
  // windows.
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => audio,
    GetResourceComponent: () => ({ GetPrefabByName: () => null }),
    GetUIComponent: () => ({ CanShowUI: () => true, HasPopUp: () => false }),
  });
});

it('starts the game when its controls have slid in after 3.4 seconds, and closes its menu 2 seconds later', () => {
  open(1);
  const begun = game.hear(END);
  const corners = [
    view.animationNodeLeftDown,
    view.animationNodeRightDown,
    view.animationNodeRightTop,
    view.animationNodeLeftTop,
  ];
  const places = () => corners.map((corner) => corner.x);
  game.events.SendEvent(BEGIN);
  // The controls still wait outside the screen after 2.9 seconds. The game hasn't begun at about
  // 3.36 seconds but has at about 3.47, which encloses 3.4. The menu is then checked at about 5.28
  // and 5.69 seconds, on either side of 3.4 + 2 = 5.4.
  step(2.9);
  expect(places()).toEqual([-200, 600, 200, -500]);
  step(0.45);
  expect(begun).toHaveLength(0);
  step(0.1);
  expect([begun.length, ...places()]).toEqual([1, 0, 0, 0, 0]);
  step(1.8);
  expect(isMenuOpen()).toBe(true);
  step(0.4);
  expect(isMenuOpen()).toBe(false);
});

it('leaves the menu open in the timed room until a tap beside it, and later closes it by itself', () => {
  open(1000);
  step(10);
  // Takes a position within the view and converts it, because touch events carry world
  // coordinates. The short wait lets the menu react before its state is read.
  const touch = (phase: number, x: number, y: number) => {
    const { EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT } = DuDoreingEvent;
    game.events.SendEvent(EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, phase, view.node.toWorld({ x, y }));
    step(0.2);
    return isMenuOpen();
  };
  // a tap on the menu leaves it open; a tap beside the menu closes it, but only when the finger is lifted
  expect([touch(TOUCH_ENDED, -330, 300), touch(TOUCH_BEGAN, 0, 0), touch(TOUCH_ENDED, 0, 0)]).toEqual([
    true,
    true,
    false,
  ]);
  expect(touch(TOUCH_ENDED, 0, 0)).toBe(false);
  // Once opened by hand, the menu closes by itself after 2 seconds, here too: it is open at 1.9
  // and closed at 2.2.
  menu().OnClickShowMenu();
  step(1.9);
  expect(isMenuOpen()).toBe(true);
  step(0.3);
  expect(isMenuOpen()).toBe(false);
});

// In the last column, true means that both buttons leave the room. The first button then also
// opens the choice of rooms, while the second goes without it. In the other cases the second
// button just closes the question and sends nothing.
it.each([
  ['room 1', 1, 'MAIN', '不再玩一会儿吗？\n下一炮可能就是爆机?', '退出房间', '返回大厅', true],
  ['room 1 of the other edition', 1, 'JIFEN', '是否立即结束游戏并结算能量', '立即结算', '取消', false],
  ['the timed room', 1000, 'MAIN', '退出房间后，\n剩余时长将会为您保留。', '返回大厅', '继续游戏', false],
])('asks before the player leaves %s', (_case, room, edition, question, yes, no, bothLeave) => {
  KyAppDefine.GameAppName = edition;
  open(room);
  const opened = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  const ask = vi.fn<ShowMessageBox>();
  Ky.KyUIWorldShowCommonPopBox = ask;
  menu().OnClickLeaveRoom();
  // Skips the fourth argument; the labels of the two buttons come after it.
  const [text, confirm, cancel, , ...labels] = ask.mock.calls[0];
  expect([text, labels, game.sent]).toEqual([question, [yes, no], []]);
  if (typeof cancel === 'function') cancel();
  expect([game.sent.splice(0), opened]).toEqual([bothLeave ? [ENTER_ROOM] : [], []]);
  confirm?.();
  expect(game.lastSent('PbCsGameEnterRoomReqMsg')).toMatchObject({ room_type: room, enter: false });
  expect(opened.map(([panel]) => panel)).toEqual(
    bothLeave ? [KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM] : [],
  );
  // The edition is global and isn't reset before each test.
  KyAppDefine.GameAppName = 'MAIN';
});

it('shows the picture of each new leader, and slides in only for leaders with a picture', async () => {
  vi.spyOn(remotePictures, 'hold').mockImplementation(async (name) => {
    // This picture never arrives, which shows what the banner does in the meantime.
    if (name === 'late') await new Promise(() => {});
    return { name } as Frame;
  });
  open(1);
  const { roomRank: banner } = view;
  const lead = async (uid: number, headurl: string) => {
    game.tell(ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, {
      rank_arr: [{ rtype: emYundingZhengBaRankType.day, last: false, arr: [{ uid, headurl }] }],
    });
    // Lets a picture that is ready reach the banner before the banner is read.
    await Promise.resolve();
    const seen = [banner.bShowingRoomRank, banner.nodeRoomRankPlayerAvt.sprite.frame?.name];
    // Hidden after each reading, so that true in the next result means the banner has slid in
    // again.
    banner.HideRoomRankNode();
    return seen;
  };
  expect(await lead(1, 'first')).toEqual([true, 'first']);
  // The same leader again brings no banner. For leader 2 the banner slides in at once, but without
  // the picture of leader 1, which would be wrong. Leader 4 has no picture, so the old one goes
  // and the banner stays away.
  expect(await lead(1, 'first')).toEqual([false, 'first']);
  expect(await lead(2, 'late')).toEqual([true, undefined]);
  expect(await lead(3, 'third')).toEqual([true, 'third']);
  expect(await lead(4, '')).toEqual([false, undefined]);
});

it('announces a better place in the ranking, unless a window is open', () => {
  open(1);
  const opened = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  const panels = { CanShowUI: () => true, HasPopUp: () => false };
  Object.assign(Ky.KyGameWorld, { GetUIComponent: () => panels });
  const arr = [1, 2, 3, 4].map((ranking) => ({ ranking }));
  const place = (ranking: number) => {
    game.tell(ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, {
      rank_arr: [{ rtype: emYundingZhengBaRankType.day, last: false, arr, self_rank_item: { ranking } }],
    });
    return opened.splice(0).map(([panel]) => panel);
  };
  expect(place(4)).toEqual([]);
  panels.HasPopUp = () => true;
  // The better place is not used up while a window is open: the same place 2 is announced as soon
  // as the window has gone.
  expect(place(2)).toEqual([]);
  panels.HasPopUp = () => false;
  expect(place(2)).toEqual([KyUIIDDefine.FISHING_UITYPE_ROOM_RANKCHANGE]);
});

it('passes touches beside the ranking cards to the fight', () => {
  // Added before the panel, so it lies beneath it and hears only what the panel lets through. The
  // touch at 87 hits a card and stops there; the one at -300 reaches the field.
  const field = world.root.addChild(new SceneNode('field'));
  field.setSize(2000, 2000);
  const heard: number[] = [];
  field.on('touchstart', ({ y }: { y: number }) => heard.push(y));
  const panel = world.root.addChild(rankChange.build());
  step(1);
  for (const y of [87, -300]) {
    touches.down(1, 0, y);
    touches.lose(1);
  }
  expect(heard).toEqual([-300]);
  field.destroy();
  panel.destroy();
});

it('offers no purchases on Apple devices, and no missiles to reviewers', () => {
  // Opens a new panel for each check, so that the changed setting is in place when the panel is
  // built.
  const shown = () => {
    open(1);
    return [view.shopBtnNode, view.giftBtnNode, view.daoDanSkillBtnNode].map((node) => node.active);
  };
  expect(shown()).toEqual([true, true, true]);
  setHost({ system: 'ios' });
  expect(shown()).toEqual([false, false, true]);
  setHost({ system: 'other' });
  KyAppDefine.gameVerifyRelease = true;
  expect(shown()).toEqual([true, true, false]);
  KyAppDefine.gameVerifyRelease = false;
});
