import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import guide from '../../../resources/prefab/FishingCommon/fishing_common_guideNode.ts';
import missiles from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_room_bullet_skill_use.ts';
import rules from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_treasure_explane_panel.ts';
import rank from '../../../resources/prefab/FishingWorld/THegemonyRankNode.ts';
import { type Point, type Template, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { DuDoreingNormalGun } from './DuDoreingNormalGun.ts';
import { openRooms } from './testBench.ts';

const BET = 120003;
const [DOWN, UP] = [1, 3];
const TREASURE = 1000;
const FLIGHT = 3.4;

let game: Awaited<ReturnType<typeof openRooms>>;
let toasts: string[];

beforeAll(async () => {
  game = await openRooms();
});
beforeEach(() => {
  toasts = [];
  Ky.KyUIWorldShowCommonTips = (text) => toasts.push(text);
});
afterEach(() => {
  game.leave();
  game.asked();
});

const answerBet = (pao: number) => game.receive(BET, 'PBCsRoomPlayerChangePaoBroadMsg', { uid: 7, pao });
const touch = (phase: number) =>
  game.send(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, phase, { x: 300, y: 300 });
const setGold = (count: number) => TPlayerInfo.getInstance().addItemToCache({ item_id: 5, count });
const suspend = (flag: boolean) => game.send(DuDoreingEvent.EVENT_CHANGE_AUTO_SHOT_FLAG, flag);
const answerHit = (bullet_id: number) =>
  game.receive(120007, 'PBCsRoomPlayerHitBroadMsg', { uid: 7, bullet_id, fish_id: '1_900', gold: 9 });
/** Fires a bullet that hits at once. */
function fireAt(nShotID: number, startPos: Point) {
  const shot = { nShotID, startPos, nShotSkinType: 1, nRageSkinType: null };
  game.send(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_CREATE_SHOT, shot);
  game.root.GetFishShotManager().OnUpdate(0.05);
}
/** Removes all bullets from the air. */
function clearAir() {
  const shots = game.root.GetFishShotManager();
  shots.shots.living.each(({ nShotID }) => shots.HandleMainPlayerShotNetStatus(0, nShotID, 7));
}
/** Returns the requests that were sent since the last call of this function, for example "bet 10" or "shot". */
const asked = () =>
  game.asked().map(([id, request]) => (id === BET ? `bet ${(request as { pao: number }).pao}` : 'shot'));
const shotsIn = (seconds: number) => {
  game.asked();
  let shots = 0;
  for (let part = 0; part < seconds * 10; part++) {
    game.play(0.1);
    shots += asked().length;
    clearAir();
  }
  return shots;
};

async function enter(room = 1, gold = 5000) {
  await game.enter(room, gold);
  const lowest = room === 1 ? 10 : 1000;
  expect(asked()).toEqual([`bet ${lowest}`]);
  game.play(1);
  answerBet(lowest);
}

async function fly() {
  await enter();
  game.play(FLIGHT);
  game.send(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
}

it('starts firing when the plane has flown in and the server has confirmed the bet', async () => {
  await enter();
  expect(shotsIn(2.4)).toBe(0);
  game.send(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
  expect(shotsIn(10)).toBe(50);
});

it('starts firing at once in the timed room, even if the player left the last room while flying in', async () => {
  await enter();
  game.leave();
  await enter(TREASURE, 50_000);
  expect(shotsIn(1)).toBe(5);
});

describe('in a room', () => {
  beforeEach(fly);

  it('fires at once at a tap and goes on while the finger stays, but never faster', () => {
    suspend(true);
    expect(shotsIn(1)).toBe(0);
    touch(DOWN);
    expect(asked()).toEqual(['shot']);
    expect(shotsIn(2)).toBe(10);
    suspend(false);
    expect(shotsIn(2)).toBe(10);
    touch(UP);
    suspend(true);
    expect(shotsIn(1)).toBe(0);
  });

  it('keeps at most twenty bullets in the air', () => {
    game.play(6);
    expect(game.asked()).toHaveLength(20);
    expect(game.root.GetFishShotManager().GetMainPlayerShotCounts()).toBe(20);
    expect(new Set(toasts)).toEqual(new Set(['子弹数量已达到上限']));
  });

  it('does not fire while there is any reason against it or while the bet changes', () => {
    const forbid = (reason: string, add: boolean) =>
      game.send(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT, reason, add);
    forbid('a', true);
    forbid('b', true);
    forbid('a', false);
    expect(shotsIn(1)).toBe(0);
    forbid('b', false);
    expect(shotsIn(1)).toBe(5);
    // the bet of 100 is only requested if the player has at least 50,000 gold
    for (const gold of [49_999, 50_000]) {
      setGold(gold);
      game.root.GetFishingTableLogicModule().ChangeMainPlayerGunCanUseMax();
    }
    expect(asked()).toEqual(['bet 100']);
    expect(shotsIn(1)).toBe(0);
    // the plane fires again after any response, even if the response contains a bet that no room has
    answerBet(11);
    answerBet(11);
    expect(shotsIn(1)).toBe(5);
  });

  it.each<[string, Template]>([
    ['a window', missiles],
    ['the rules', rules],
    ['a guide', guide],
    ['a full-screen panel', rank],
  ])('does not fire while %s covers the room, even if a finger stays down', (_name, template) => {
    const panel = template.build();
    const shown = Ky.KyGameWorld.GetUIComponent().mapCurrentShowUILogic;
    touch(DOWN);
    shown.set(KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING, world.root.addChild(panel));
    expect(shotsIn(1)).toBe(0);
    shown.clear();
    panel.detach();
    suspend(true);
    expect(shotsIn(1)).toBe(5);
    touch(UP);
    expect(shotsIn(1)).toBe(0);
  });

  it('stops firing when the player asks to leave, and goes on if the server refuses', () => {
    Ky.KyUIWorldShowCommonPopBox = () => {};
    KyNetFishingSender.SendLeaveGameReq();
    expect(shotsIn(1)).toBe(0);
    game.receive(110001, 'PbCsGameEnterRoomResMsg', { ret: { err_code: 1 }, enter: false });
    expect(shotsIn(1)).toBe(5);
  });

  it('lowers the bet when the gold no longer covers it', () => {
    answerBet(50);
    setGold(50);
    game.play(0.2);
    expect(asked()).toEqual(['shot']);
    setGold(49);
    game.play(1);
    // the plane fires once more before the server responds
    expect(asked()).toEqual(['bet 20', 'shot']);
    answerBet(20);
    game.play(0.2);
    expect(asked()).toEqual(['shot']);
  });

  it('offers relief when the gold has run out and the last bullet is gone', () => {
    const told: string[] = [];
    for (const event of ['EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON', 'EVENT_ROOM_SHOW_BANKRUPT'] as const) {
      game.hear(DuDoreingEvent[event]).push = () => told.push(event);
    }
    const panels = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    game.play(0.3);
    setGold(9);
    game.play(1);
    expect(told).toEqual([]);
    clearAir();
    game.play(1);
    const relief = (left_count: number) =>
      game.receive(110022, 'PbCsGameDoleLeftCountResMsg', { left_count });
    expect(told).toEqual(['EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON']);
    relief(2);
    expect(told.splice(0)).toHaveLength(2);
    // automatic fire stays off until the player switches it on, but a touch fires
    setGold(5000);
    expect(shotsIn(1)).toBe(0);
    touch(DOWN);
    expect(shotsIn(1)).toBe(5);
    touch(UP);

    setGold(9);
    game.server.SetUserLeftReliefTimes(0);
    touch(DOWN);
    game.play(1);
    expect([told.length, panels]).toEqual([2, [[KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP]]]);
    // nothing is for sale on iOS
    vi.spyOn(TGameData.getInstance(), 'isIos').mockReturnValueOnce(true).mockReturnValueOnce(true);
    touch(DOWN);
    game.play(1);
    expect([toasts, panels.length]).toEqual([['今日救济金次数已用完！'], 1]);
  });

  it.each<[string, (bullet_id: number) => void, number]>([
    ['until the server has answered', (bullet_id) => answerHit(bullet_id), 0],
    [
      'until the server has refused the bullet',
      (id) => game.root.GetFishShotManager().HandleMainPlayerShotNetStatus(0, id, 7),
      0,
    ],
    ['but not forever', () => {}, 2],
  ])('does not offer relief while the last hit may still win gold, %s', (_case, answer, wait) => {
    const broke = game.hear(DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON);
    suspend(true);
    const target = game.sendTarget('1_900', 101);
    game.play(2);
    fireAt(900, target.GetFishScreenPos());
    setGold(9);
    suspend(false);
    game.play(0.9);
    expect([game.root.GetFishShotManager().GetMainPlayerShotCounts(), broke]).toEqual([0, []]);
    answer(900);
    game.play(wait + 0.3);
    expect(broke).toHaveLength(1);
  });

  it('charges nothing and plays no effects if a bullet cannot be made', () => {
    const sound = vi.spyOn(Ky.KyGameWorld.GetAudioComponent(), 'PlayEffect');
    const recoil = vi.spyOn(DuDoreingNormalGun.prototype, 'GunShoot');
    game.send(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT);
    expect([shotsIn(1), sound.mock.calls.length, recoil.mock.calls.length]).toEqual([0, 0, 0]);
  });
});
