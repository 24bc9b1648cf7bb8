import { afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { SceneNode, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import type { DuDoreingRootLogic } from '../core/DuDoreingRootLogic.ts';
import { Fish } from '../core/Fish.ts';
import { openApp, silenceLog } from '../core/testBench.ts';
import type { DuDoreManager } from './DuDoreManager.ts';
import type { DuDoreScriptManager } from './DuDoreScriptManager.ts';
import { DuDoreScriptsDataModule } from './DuDoreScriptsDataModule.ts';
import { targetIdOf } from './targetId.ts';
import { flyingTargets, pointsLeft } from './waveTargets.ts';

silenceLog();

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
    DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE,
    'test',
    layer,
  );
});

const loaded = (load: (done: () => void) => void) => new Promise<void>(load);

async function enterRoom(room: number) {
  await loaded((done) => tables.LoadNormalTrackInfo(done));
  await loaded((done) => tables.LoadScriptInfo(done));
  await loaded((done) => tables.LoadFishLineupInfo(done));
  await loaded((done) => tables.LoadRandswatchInfo(room, done));
  root.GetFishingTableLogicModule().SetCurrentRoomType(room);
  targets.SetModuleEnable(true);
  waves.SetModuleEnable(true);
}

function leaveRoom() {
  targets.HandleMainPlayerLeaveRoom();
  waves.HandleMainPlayerLeaveRoom();
}

const startWave = (wave: number, frame = 0) =>
  game.send(DuDoreingEvent.EVENT_FISH_LOGIC_INIT_TOLLGATE, wave, wave, null, frame, frame, 0, 1);

function step(steps = 1) {
  for (let count = 0; count < steps; count++) {
    targets.OnUpdate(0.05);
    waves.OnUpdate(0.05);
  }
}

/** Ids of the living targets, with the points that they have left. */
function living() {
  const found: Record<string, number> = {};
  targets.GetLivingFish().each((fish) => {
    found[fish.strFishID] = fish.nLifeTimeFrames - fish.fishTrack.getTrackIndex();
  });
  return found;
}

describe.each([
  [1, 6000],
  [2, 6000],
  [3, 6000],
  [4, 6000],
  [1000, 3600],
])('room %i', (room, length) => {
  beforeEach(() => enterRoom(room));
  afterEach(leaveRoom);

  it('shows all that its waves bring, exactly where the server has it', () => {
    const ids = [...tables.mapRandSwatchInfo.keys()];
    ids.forEach((wave, place) => {
      startWave(wave);
      for (let frame = 1; frame <= length; frame++) {
        step();
        // every target flies for longer than that
        if (frame % 100 > 0) continue;
        const expected = [
          ...flyingTargets(tables, wave, frame).map((target) => [
            targetIdOf(target),
            pointsLeft(target, frame),
          ]),
          ...(place === 0 ? [] : flyingTargets(tables, ids[place - 1], frame + length)).map((target) => [
            targetIdOf(target),
            pointsLeft(target, frame + length),
          ]),
        ];
        expect(living()).toEqual(Object.fromEntries(expected));
      }
    });
  });
});
