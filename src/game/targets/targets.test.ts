/*
 * Runs the managers of targets and waves inside an opened app and checks which targets fly, where
 * they are, and which events they send. Time passes only when a test steps it by hand, so
 * positions and frame numbers can be compared exactly. The expected targets come from the wave
 * tables through `flyingTargets` and `pointsLeft`, not from the managers under test. One game is
 * shared by all tests, so each test enters a room first and leaves it afterwards, which keeps
 * targets and waves from reaching the next test.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import debugPanel from '../../../resources/prefab/FishingRoom/fishing_debug_frame_panel.ts';
import { SceneNode, world } from '../../engine/index.ts';
import type { EventHandler, EventId, HeardValues } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent as Event } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import type { DuDoreingRootLogic } from '../flow/DuDoreingRootLogic.ts';
import { openApp } from '../flow/testBench.ts';
import { ProcessRoomRecoveryFish } from '../messages/roomResults.ts';
import { KyUIFishingDebugFrameView } from '../room/KyUIFishingDebugFrameView.ts';
import type { DuDoreManager } from './DuDoreManager.ts';
import type { DuDoreScriptManager } from './DuDoreScriptManager.ts';
import { DuDoreScriptsDataModule } from './DuDoreScriptsDataModule.ts';
import { KyLotteryFish } from './KyLotteryFish.ts';
import { parseTargetId, targetIdOf } from './targetId.ts';
import { flyingTargets, pointsLeft } from './waveTargets.ts';

/**
 * Parent for the nodes of the targets. The listener added in `beforeAll` puts them here, and
 * `leaveRoom` destroys them.
 */
const layer = world.root.addChild(new SceneNode('layer'));
let game: Awaited<ReturnType<typeof openApp>>;
let root: DuDoreingRootLogic;
let targets: DuDoreManager;
let waves: DuDoreScriptManager;
let tables: DuDoreScriptsDataModule;

beforeAll(async () => {
  game = await openApp();
  game.tablesArrive();
  await game.step(5);
  root = Fish.GetCurrentGameRoot();
  targets = root.GetFishManager();
  waves = root.GetFishScriptManager();
  tables = new DuDoreScriptsDataModule();
  Ky.KyGameWorld.GetEventComponent().AddListener(
    (_event, node: SceneNode, nZOrder: number) => layer.addChild(node, nZOrder),
    Event.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE,
    'test',
    layer,
  );
});

/**
 * Turns a loader that reports through a callback into a promise. If the callback isn't called, the
 * test waits until it times out.
 */
const loaded = (load: (done: () => void) => void) => new Promise<void>(load);

/**
 * The tables are loaded one after another and must be complete before the managers start the room.
 * The room type is also set before that.
 */
async function enterRoom(room: number) {
  await loaded((done) => tables.LoadNormalTrackInfo(done));
  await loaded((done) => tables.LoadScriptInfo(done));
  await loaded((done) => tables.LoadFishLineupInfo(done));
  await loaded((done) => tables.LoadRandswatchInfo(room, done));
  root.GetFishingTableLogicModule().SetCurrentRoomType(room);
  targets.HandleStartRoomLogic();
  waves.HandleStartRoomLogic();
}

function leaveRoom() {
  targets.HandleMainPlayerLeaveRoom();
  waves.HandleMainPlayerLeaveRoom();
  layer.destroyAllChildren();
}

/**
 * `frame` counts as already played, so the first step plays the one after it: with 2000, that is
 * frame 2001. There is no lineup, so only the wave's own items appear.
 */
const startWave = (wave: number, frame = 0) =>
  game.send(Event.EVENT_FISH_LOGIC_INIT_TOLLGATE, {
    ...{ nTollgateID: wave, nRandSwatchID: wave, nLineupID: null, nRunningFrame: frame, nStatus: 0 },
  });

/**
 * One step is 0.05 seconds, which is one frame of a wave at 20 frames per second. Targets are
 * updated before the wave, so a target that the wave creates gets its first `OnUpdate` in the next
 * step. The scene isn't stepped here; tests that look at nodes call `world.step` themselves.
 */
function step(steps = 1) {
  for (let count = 0; count < steps; count++) {
    targets.OnUpdate(0.05);
    waves.OnUpdate(0.05);
  }
}

/** Calls `look` for each flying target. Returns the results by the ids of the targets. */
function living<Value>(look: (fish: ReturnType<typeof find>) => Value) {
  const found: Record<string, Value> = {};
  targets.GetLivingFish().each((fish) => {
    found[fish.strFishID] = look(fish);
  });
  return found;
}

/**
 * Throws instead of returning null, so that a test fails with the missing id and not at some later
 * access.
 */
function find(id: string) {
  const fish = targets.GetFishByMainIDAndSubID(parseTargetId(id));
  if (!fish) throw new Error(`there is no ${id}`);
  return fish;
}

/** Returns the targets that should be flying, with the number of points left on their tracks. */
const foreseen = (wave: number, frame: number) =>
  flyingTargets(tables, wave, frame).map((target) => ({ target, left: pointsLeft(target, frame) }));

// Each row holds a room and the number of frames for which each of its waves is played. 6000
// frames are 300 seconds.
describe.each([
  [1, 6000],
  [2, 6000],
  [3, 6000],
  [4, 6000],
  [1000, 3600],
])('room %i', (room, length) => {
  beforeEach(() => enterRoom(room));
  afterEach(leaveRoom);

  it('shows the same targets as the server, at the same positions', () => {
    const ids = [...tables.mapRandSwatchInfo.keys()];
    ids.forEach((wave, place) => {
      startWave(wave);
      for (let frame = 1; frame <= length; frame++) {
        step();
        // compares only every 100th frame, to save time
        if (frame % 100 > 0) continue;
        // Targets of the previous wave keep flying after the next one has started. Their time runs
        // on: at frame 100 of the second wave, the first is at 100 + 6000 = 6100. Targets from two
        // waves ago aren't expected, so the comparison fails if one is still there.
        const last = place === 0 ? [] : foreseen(ids[place - 1], frame + length);
        const expected = [...last, ...foreseen(wave, frame)].map(({ target, left }) => [
          targetIdOf(target),
          left,
        ]);
        // Comparing the points left also checks the position on the track. The order of the
        // targets doesn't matter, because both sides are records with ids as keys, and ids of
        // different waves start with different numbers.
        const left = living((fish) => fish.nLifeTimeFrames - fish.fishTrack.getTrackIndex());
        expect(left).toEqual(Object.fromEntries(expected));
      }
    });
  });
});

describe('in a room', () => {
  beforeEach(() => enterRoom(1));
  afterEach(leaveRoom);

  it('shows players who enter later every target at its current position', () => {
    startWave(2);
    step(2000);
    const before = living((fish) => fish.fishPos);
    // Builds the list of flying targets that a player gets on entering, from the tables instead of
    // from the targets that are flying here.
    const list = foreseen(2, 2000).map(({ target, left }) => ({
      fish_id: targetIdOf(target),
      fish_type: target.nFishType,
      track_id: target.nTrackID,
      left_offset: left,
    }));
    startWave(2, 2000);
    // The first target is reported dead before the list arrives, so the list must not bring it
    // back.
    targets.AddNotFindDeadFish(parseTargetId(list[0].fish_id));
    delete before[list[0].fish_id];
    // The last entry repeats the id of the second target with another track. It must be ignored,
    // or that target's position would differ from the one in `before`.
    ProcessRoomRecoveryFish([...list, { ...list[1], track_id: 7 }]);
    // Guards against a comparison of nearly empty records, which would prove little.
    expect(Object.keys(before).length).toBeGreaterThan(10);
    expect(living((fish) => fish.fishPos)).toEqual(before);
    step();
    expect(waves.CurrentRunningFrames()).toBe(2001);
  });

  /** Creates a target. Its track has 131 points and goes from left to right, unless another track is given. */
  function send(id: string, nFishType: number, nTrackID = 11) {
    targets.CreateSingleTrackFish({ ...parseTargetId(id), nFishType, nTrackID, nAppearFrame: 1 });
  }
  // The array is returned empty and fills as events arrive, so call this before the action and
  // read the array after it. Each entry holds the values of one event, without its id.
  function hear<Id extends EventId>(event: Id) {
    const heard: HeardValues<Id>[] = [];
    const note: EventHandler<Id> = (_event, ...values) => heard.push(values);
    Ky.KyGameWorld.GetEventComponent().AddListener(note, event, 'test', heard);
    return heard;
  }
  const ids = () => Object.keys(living(() => true));

  it('moves a target along its track, and lets it be hit only on the screen', () => {
    send('9_1', 101);
    const fish = find('9_1');
    const seen: number[] = [];
    for (let count = 1; !fish.IsFishLifeEnded(); count++) {
      step();
      world.step(0.05);
      // Collects the steps after which the target can be hit. The last entry plus 1 is therefore
      // the first step at which it can't be hit any more: 111 + 1 = 112.
      if (fish.IsFishCanBeShot()) seen.push(count);
      if (count < 131)
        expect([fish.x, fish.y, fish.nodeFish.angle]).toEqual([...Object.values(fish.fishPos), 90]);
    }
    // the target enters the screen at x = -90 and leaves it at 810; its status is checked every fourth step
    expect([seen[0], seen[seen.length - 1] + 1]).toEqual([24, 112]);
    expect([ids(), fish.active]).toEqual([[], false]);
    // The object of the finished target is used again for the new one, so nothing of the earlier
    // flight may remain. The new target starts off the screen and can't be hit yet.
    send('9_2', 205);
    expect(find('9_2')).toBe(fish);
    expect(fish.IsFishCanBeShot()).toBe(false);
  });

  it.each([60, 45, 30, 15])('moves targets evenly at %i frames per second', (rate) => {
    root.ReSetSysAdjustInfo();
    send('9_1', 201, 51);
    const fish = find('9_1');
    // Speeds in units per second. The first fifth of a second is left out of the check, which is
    // 12 frames at a rate of 60 and 3 at 15.
    const speeds: number[] = [];
    for (let frame = 0; frame < 3 * rate; frame++) {
      const before = fish.x;
      // Frames differ in length but keep the rate on average: 1.4 + 0.8 + 0.8 = 3. At a rate of
      // 60, they last about 23, 13 and 13 milliseconds.
      const dt = (frame % 3 === 0 ? 1.4 : 0.8) / rate;
      root.OnUpdate(dt);
      world.step(dt);
      // The target flies to the left, so x shrinks and this difference is positive.
      speeds.push((before - fish.x) / dt);
    }
    // a track's coordinates are whole numbers, so the speed varies a little
    for (const speed of speeds.slice(rate / 5)) expect(Math.abs(speed - 187)).toBeLessThan(15);
  });

  it.each([
    [101, 'DuDore', 90, 1],
    [206, 'KyChopperFish', 90, 1],
    [301, 'KyStandFish', 180, 1],
    [402, 'KyStandFish', 180, 1.43],
    [544, 'KyLotteryFish', 180, 1],
  ])('creates a target of type %i as %s with the angle %i', (type, className, angle, scale) => {
    send('9_1', type);
    step(2);
    const fish = find('9_1');
    expect((fish.constructor as typeof SceneNode).className).toBe(className);
    expect([fish.fTransAngle, fish.nodeFish.scale]).toEqual([angle, scale]);
    if (fish instanceof KyLotteryFish) expect(fish.labelScore.text).toBe('x100');
  });

  it('hides prize tickets from app store reviewers', () => {
    KyAppDefine.gameVerifyRelease = true;
    send('9_1', 500);
    // The flag is shared by the whole app. It is cleared before the check, because a failed
    // `expect` would end the test here and leave it set for later ones.
    KyAppDefine.gameVerifyRelease = false;
    expect(ids()).toEqual([]);
  });

  it('shows one speech bubble of a prize ticket at a time', () => {
    const talks = hear(Event.EVENT_UI_GAME_EFFCT_FISH_TALKING);
    send('9_1', 500);
    const fish = find('9_1') as KyLotteryFish;
    // The test doesn't fix which hit opens the bubble. It only needs 100 hits to be enough for
    // one, and no second one to open until the first has ended.
    for (let hit = 0; hit < 100; hit++) fish.BeShot();
    expect(talks).toEqual([[fish]]);
    fish.SetInTalking(false);
    for (let hit = 0; hit < 100; hit++) fish.BeShot();
    expect(talks.length).toBe(2);
  });

  it('lets one boss fly at a time, and opens the boss warning for each', () => {
    const [panels, speeds] = [hear(KyEventType.EVENT_UI_SHOW_VIEW), hear(Event.EVENT_SHOW_ROOM_BG_SPEED_UP)];
    send('9_1', 401);
    send('9_2', 411);
    // The last argument means that the game is catching up on missed steps. The warning waits until that is done.
    targets.OnUpdate(0.05, 0, true);
    expect([ids(), panels]).toEqual([['9_1'], []]);
    step();
    expect(panels).toEqual([[KyUIIDDefine.FISHING_UITYPE_BOSS_COMMING]]);
    // Together with the two updates above, this makes 131, the number of points on the track, so
    // the boss has reached its end.
    step(129);
    expect([ids(), speeds]).toEqual([[], [[1, 1]]]);
    send('9_3', 401);
    // The death frees the place at once, so the next boss can be created without a step in
    // between.
    find('9_3').FishDead();
    send('9_4', 402);
    step();
    // no warning for the third boss, because it was shot down at once
    expect([ids(), panels.length, speeds.length]).toEqual([['9_4'], 2, 1]);
  });

  it('shows the level label until ten steps after the last hit', () => {
    const [shown, returned] = [hear(Event.EVENT_SHOW_FISH_LV_LABEL), hear(Event.EVENT_REMOVE_FISH_LV_LABEL)];
    send('9_1', 201);
    const [fish, label] = [find('9_1'), new SceneNode('label')];
    // The second hit must restart the count. At the end of the loop, 5 + 9 = 14 steps have passed
    // since the first hit, but only 9 since the last, so the label is still shown.
    for (const steps of [5, 9]) {
      fish.BeShot();
      fish.SetLvNode(label);
      step(steps);
    }
    expect([shown, returned]).toEqual([[[fish]], []]);
    step();
    expect(returned).toEqual([[label]]);
    fish.BeShot();
    fish.SetLvNode(label);
    // A dying target returns its label immediately, without waiting for the ten steps.
    fish.FishDead();
    expect(returned).toEqual([[label], [label]]);
  });

  it('stops a frozen target until its last freeze ends', () => {
    const freeze = (id: string, bFrozen: boolean) => game.send(Event.EVENT_ROOM_FROZEN_FISHS, [id], bFrozen);
    send('9_1', 101);
    step();
    const at = () => find('9_1').fishTrack.getTrackIndex();
    // Freezes add up: two were started, so the target still stands at point 1 after the first one
    // ends. Once the second has ended, ten steps take it to point 11.
    const points = [true, true, false, false].map((bFrozen) => {
      freeze('9_1', bFrozen);
      step(10);
      return at();
    });
    expect(points).toEqual([1, 1, 1, 11]);

    // A target that dies while frozen must not pass the freeze on to the next one, which has to
    // move in its first step.
    freeze('9_1', true);
    find('9_1').FishDead();
    send('9_1', 101);
    step();
    expect(at()).toBe(1);
  });

  it('does not create a target that was already shot down, but creates it when the wave runs again', () => {
    startWave(1);
    // Both are reported dead before they appear. 2_2 belongs to another wave, so it must not block
    // 1_2, which has the same `nFishMainID`.
    for (const id of ['1_1', '2_2']) targets.AddNotFindDeadFish(parseTargetId(id));
    step(3);
    expect(ids()).toEqual(['1_2']);
    targets.ClearAllLivingFish();
    // this message is too late, so it must not remove the target 1_2 of the next wave
    targets.AddNotFindDeadFish(parseTargetId('1_2'));
    startWave(1);
    step(3);
    expect(ids()).toEqual(['1_1', '1_2']);
  });

  it('stops a frozen wave, then continues at the same step', () => {
    startWave(3);
    step(10);
    game.send(Event.EVENT_ROOM_LOGIC_SKILL_EFFECT_FREEZE, 0, 1, 40);
    step(40);
    expect(waves.CurrentRunningFrames()).toBe(10);
    // The 40 frozen steps leave the wave at frame 10, and the next one plays frame 11, so no frame
    // is skipped.
    step();
    expect(waves.CurrentRunningFrames()).toBe(11);
  });

  it('forgets the wave when the player leaves the room, even during the arrival', async () => {
    startWave(3, 500);
    game.send(Event.EVENT_ENTER_ROOM_ANIMATION_BEGIN);
    step(10);
    expect(waves.CurrentRunningFrames()).toBe(500);
    // Leaving during the arrival must end both the wave and the wait. In the next room, the frame
    // stays 0 until a wave starts, and that wave then runs at once.
    leaveRoom();
    await enterRoom(1000);
    step(10);
    expect(waves.CurrentRunningFrames()).toBe(0);
    startWave(1);
    step(10);
    expect([waves.CurrentRunningFrames(), ids().length]).toEqual([10, 2]);
  });

  // Bit 0 of `mask` stands for member 1, so 0b101 means members 1 and 3. A member's point is the
  // number of frames passed, minus its frame, plus 1: after 30 frames, member 2 is at 30 - 5 + 1 =
  // 26. Without a mask, the last row expects all members to start together at point 1.
  it.each([
    // the members appear at the frames 1, 5 and 28
    { late: 0, mask: undefined, there: {}, after: 28, later: { 1: 28, 2: 24, 3: 1 } },
    { late: 10, mask: 0b101, there: { 1: 10 }, after: 18, later: { 1: 28, 3: 1 } },
    { late: 30, mask: 0b011, there: { 1: 30, 2: 26 }, after: 1, later: { 1: 31, 2: 27 } },
    { late: 30, mask: undefined, there: { 1: 1, 2: 1, 3: 1 }, after: 1, later: { 1: 2, 2: 2, 3: 2 } },
  ])(
    'creates the members $there of a formation that is $late frames late',
    ({ late, mask, there, after, later }) => {
      const group = { nRandSwatchID: 9, nFishMainID: 7, nScriptID: 10102, nAppearFrame: 1 };
      targets.CreateFishGroup(group, late, mask);
      const members = () => {
        const points = living((fish) => fish.fishTrack.getTrackIndex());
        return Object.fromEntries(
          Object.entries(points).map(([id, point]) => [id.replace('9_7_', ''), point]),
        );
      };
      expect(members()).toEqual(there);
      step(after);
      expect(members()).toEqual(later);
      // Long enough for the members to finish their tracks. The formation must then leave the list
      // of living ones, and its object must be free for use again.
      step(300);
      expect([targets.lisLivingFishGroup.size(), targets.fishFactory.GetFreeFishGroupNum()]).toEqual([0, 1]);
    },
  );

  it('lets developers pause a wave, continue it, and start another one at any frame', () => {
    const panel = debugPanel.build().getComponent(KyUIFishingDebugFrameView) as KyUIFishingDebugFrameView;
    const run = (wave: string, frame: string, speed: string) => {
      panel.randSwatchEditBox.text = wave;
      panel.startFrameEditBox.text = frame;
      panel.fixSpeed.text = speed;
      panel.HandleClickChange();
      expect(living(() => true)).toEqual({});
      step(10);
      panel.KyOnUpdate();
      return [waves.curTollgate.nCurTollgateID, panel.currentFrameIndexLable.text];
    };
    startWave(1);
    step(20);
    panel.HandleClickStop();
    // a paused wave adds no targets, not even to formations that have already started
    const flying = Object.keys(living(() => true));
    step(100);
    expect(Object.keys(living(() => true))).toEqual(flying);
    panel.HandleClickStop();
    step(300);
    // Ten steps at speed 3 play 30 frames, so the wave gets from 100 to 130.
    expect(run('2', '100', '3')).toEqual([2, '130']);
    panel.HandleClickStop();
    step(10);
    expect(waves.CurrentRunningFrames()).toBe(130);
    panel.HandleClickStop();
    step();
    expect(waves.CurrentRunningFrames()).toBe(133);
    // The wave is paused once more, so the restart below must also end the pause. Otherwise the
    // frame would not reach 10.
    panel.HandleClickStop();
    // without a valid wave, frame or speed, the old wave restarts at normal speed
    expect(run('99', '', 'x')).toEqual([2, '10']);
  });
});
