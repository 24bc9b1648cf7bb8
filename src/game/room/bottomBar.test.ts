import { beforeEach, expect, it, vi } from 'vitest';
import cellTemplate from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_room_change_bet_cell.ts';
import barTemplate from '../../../resources/prefab/FishingRoom/KyRoomSubPanel/roomUICenterDown.ts';
import { SceneNode, touches, world } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyAudioComponent } from '../../framework/sound/KyAudioComponent.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { field } from '../core/field.ts';
import { sendEvent as send } from '../core/sendEvent.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIRoomDownUILogic } from './KyUIRoomDownUILogic.ts';

const audio = new KyAudioComponent();
let game: ReturnType<typeof openGame>;
let bar: KyUIRoomDownUILogic;

const own = (item_id: number, count: number) => TPlayerInfo.getInstance().addItemToCache({ item_id, count });

/** Opens the bar of a room for a player whose highest bet is 50. */
function enter(room = 1, { width = 750, height = 1334 } = {}) {
  KyAppDefine.fixResolutionSize = { width, height };
  world.root.destroyAllChildren();
  game.room = room;
  // panels are positioned relative to the center of the screen
  const screen = world.root.addChild(new SceneNode('screen'));
  screen.setPosition(width / 2, height / 2);
  bar = screen.addChild(barTemplate.build()).getComponent(KyUIRoomDownUILogic) as KyUIRoomDownUILogic;
  send(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, 2, 0, 7);
  send(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, 0, true);
  world.step(0);
}

beforeEach(() => {
  game = openGame();
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => audio,
    GetResourceComponent: () => ({
      GetPrefabByName: () => cellTemplate,
      ReleasePrefabModuleByUIID() {},
    }),
  });
  Object.assign(Fish.GetCurrentGameRoot(), { GetFishShotManagerCtrl: () => ({ bSuspendAutoShoot: false }) });
  game.login();
  enter();
});

const bets = () =>
  bar.changeBetValueBtnArr
    .filter(({ node }) => node.active)
    .map(({ betValueLabel, chooseMark }) => betValueLabel.text + (chooseMark.active ? '!' : ''));

it('shows the unlocked bets, and marks the one that the server has confirmed', () => {
  expect([bets(), bar.changeBetNode.active]).toEqual([['10', '20', '50'], false]);
  bar.OnShowBetChangeUI();
  bar.changeBetValueBtnArr[1].button.click();
  expect([game.sent, game.lastSent('PBCsRoomPlayerChangePaoReqMsg')?.pao]).toEqual([[120003], 20]);
  world.step(0.2);
  expect([bets(), bar.changeBetNode.active]).toEqual([['10', '20', '50'], false]);
  send(DuDoreingEvent.EVENT_DATA_FSIHING_GUNINDEX_CHANGE, 0, 2, null, 20);
  expect([bets(), bar.gunBetLabel.text]).toEqual([['10', '20!', '50'], '20']);
  send(DuDoreingEvent.EVENT_ROOM_MAX_GUN_INDEX_CHANGE, 3, 100);
  expect(bets()).toEqual(['10', '20!', '50', '100']);
  // enters the room again, as after a reconnect
  send(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, 0, true);
  expect(bets()).toEqual(['10', '20', '50']);
  enter(1000);
  expect(bets()).toEqual(['1000']);
});

it('closes the list of bets when a touch beside it ends', () => {
  bar.OnShowBetChangeUI();
  world.step(0);
  const touch = (phase: number, x: number, y: number) => {
    send(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, phase, { x, y });
    world.step(0.2);
    return bar.changeBetNode.active;
  };
  expect([touch(3, 375, 100), touch(3, 280, 300), touch(1, 200, 500), touch(3, 375, 330)]).toEqual([
    true,
    true,
    true,
    false,
  ]);
  expect(touch(3, 375, 330)).toBe(false);
});

it.each([
  [750, 1334],
  [750, 1624],
  [1000, 1334],
])('has its icons and bets where effects and guides expect them, on %i x %i', (width, height) => {
  enter(1, { width, height });
  send(DuDoreingEvent.EVENT_ROOM_MAX_GUN_INDEX_CHANGE, 3, 100);
  bar.OnShowBetChangeUI();
  world.step(0);
  const icon = (name: string) => {
    const found = bar.moveNode.children.find((node) => node.find(name)) as SceneNode;
    return field.fromScreen(found.toWorld({ x: 0, y: 0 }));
  };
  expect([icon('icon-coin'), icon('icon-ticket')]).toEqual([
    { x: 47, y: 31 },
    { x: 565, y: 31 },
  ]);
  const hundred = bar.changeBetValueBtnArr[3].node;
  expect(hundred.toWorld({ x: 0, y: 0 })).toEqual({ x: width / 2, y: 120 });
});

it('offers relief gold to players who can’t afford a shot, until they can', () => {
  const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  const strip = bar.bankruptStrip.node;
  const bankrupt = (times: number) => {
    game.server.SetUserLeftReliefTimes(times);
    send(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT);
  };
  own(ITEM_ID.GOLD, 3);
  bar.OnShowBetChangeUI();
  bankrupt(2);
  expect([strip.active, bar.changeBetNode.active]).toEqual([true, false]);
  expect(shown.splice(0)).toEqual([[KyUIIDDefine.FISHING_UITYPE_ROOM_BANKRUPT, 2]]);
  bar.OnClickRelief();
  expect(shown.splice(0)).toHaveLength(1);
  own(ITEM_ID.GOLD, 9);
  expect(strip.active).toBe(true);
  own(ITEM_ID.GOLD, 10);
  expect([strip.active, bar.playerMoneyLabel.text]).toEqual([false, '10']);
  // the player can afford a shot now, so the game offers no relief gold
  bankrupt(2);
  expect([strip.active, shown]).toEqual([false, []]);
  own(ITEM_ID.GOLD, 9);
  bankrupt(0);
  bar.OnClickRelief();
  expect([strip.active, shown, game.toasts]).toEqual([true, [], ['今日救济金次数已用完！']]);
  // on the next day, the client asks the server how often the player can get relief gold
  vi.spyOn(KyTimeUtil, 'GetFormatYearMontyDayString').mockReturnValueOnce('tomorrow');
  bar.OnClickRelief();
  expect([game.sent, shown]).toEqual([[110022], []]);
});

it('shows new players for three seconds how many more tickets they need', () => {
  const hint = () =>
    bar.nodeZadEruveTips.active ? (/>(\d+)</.exec(bar.getRewardText.text)?.[1] ?? '') : null;
  const after = (seconds: number) => {
    for (let frame = 0; frame < seconds * 16; frame++) world.step(1 / 16);
    return hint();
  };
  expect(hint()).toBeNull();
  own(ITEM_ID.TICKET, 9990);
  const [price] = TDicDatdaManager.getInstance().getDicExchangeVoById(102)?.need_items ?? [];
  const missing = (tickets: number) => `${price.item_count - tickets}`;
  expect([hint(), after(2)]).toEqual([missing(9990), missing(9990)]);
  own(ITEM_ID.TICKET, 9995);
  expect([after(2.5), after(1)]).toEqual([missing(9995), null]);
  own(ITEM_ID.TICKET, 10_000);
  expect(hint()).toBeNull();
  TPlayerInfo.getInstance().getPlayerVo().addHistoryTotalLiquan(10_001);
  own(ITEM_ID.TICKET, 20);
  expect([hint(), bar.playerLotteryLabel.text]).toEqual([null, '20']);
});

it('switches automatic fire with every tap, even if they follow quickly', () => {
  const changes = game.hear(DuDoreingEvent.EVENT_CHANGE_AUTO_SHOT_FLAG);
  const { x, y } = bar.btnAddGunBetValue.node.toWorld({ x: 0, y: 0 });
  for (const finger of [1, 2]) {
    touches.down(finger, x, y);
    touches.up(finger, x, y);
  }
  send(DuDoreingEvent.EVENT_GUIDE_SETAUTOSHOT_GUIDE, false);
  expect(changes).toEqual([[true], [false], [true]]);
});

it('is hidden while the player flies in', () => {
  const places = () => [bar.moveNode.y, bar.sideNode.x];
  send(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN);
  expect(places()).toEqual([-200, -200]);
  send(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
  world.step(0.5);
  expect(places()).toEqual([0, 0]);
});
