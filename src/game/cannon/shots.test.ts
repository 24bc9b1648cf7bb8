import { afterEach, beforeAll, beforeEach, expect, it, test } from 'vitest';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { field } from '../core/field.ts';
import type { DuDore } from '../targets/DuDore.ts';
import type { KyShotManager } from './KyShotManager.ts';
import { openRooms } from './testBench.ts';

const HIT = 120006;
const STEP = 0.05;

let game: Awaited<ReturnType<typeof openRooms>>;
let shots: KyShotManager;

beforeAll(async () => {
  game = await openRooms();
  shots = game.root.GetFishShotManager();
});
beforeEach(() => game.enter(1));
afterEach(() => game.leave());

function fire(id: number, x: number, y: number, skin = 1, rage: number | null = null) {
  const shot = { nShotID: id, startPos: { x, y }, nShotSkinType: skin, nRageSkinType: rage };
  game.send(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_CREATE_SHOT, shot);
  return shots.GetShotByShotID(id);
}
/** Returns the bullet and the target of each hit that was reported since the last call of this function. */
const hits = () =>
  game.asked().flatMap(([id, request]) => {
    const { bullet_id, fish_id } = request as { bullet_id: number; fish_id: string };
    return id === HIT ? [`${bullet_id} ${fish_id}`] : [];
  });

it('turns bullets beyond the top and the bottom without moving them back to the edge', () => {
  KyAppDefine.fixResolutionSize = { width: 1000, height: 1624 };
  // near the left edge of a screen that is wider than 750 design units
  const shot = fire(1, field.left + 10, 1600);
  const path: number[] = [];
  for (let tenth = 0; tenth < 46; tenth++) {
    shots.updateLivingShotMove(0.1);
    path.push(shot?.y ?? 0);
  }
  expect(path.slice(0, 3)).toEqual([1680, 1600, 1520]);
  expect(Math.min(...path)).toBe(-80);
  expect(path.slice(-3)).toEqual([1600, 1680, 1600]);
  expect(shot?.x).toBe(field.left + 10);
  // even in a very long frame, bullets move for only half a second
  shots.updateLivingShotMove(600);
  expect(shot?.y).toBe(1200);
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
});

test.each([
  // a box of 90 by 75 design units, which reaches 37 down and 38 up from the target's position
  ['box', 101, [-45, -37], true],
  ['box', 101, [45, 38], true],
  ['box', 101, [46, 0], false],
  ['box', 101, [0, -38], false],
  // a circle with a radius of 42: bullets have a radius of 20, so they hit it at distances below 62
  ['circle', 104, [61, 0], true],
  ['circle', 104, [62, 0], false],
  ['circle', 104, [-43, -43], true],
])('a %s of type %i is hit at %j: %s', (_shape, type, [x, y], isHit) => {
  const fish = game.sendTarget('1_900', type);
  game.play(2);
  const { x: fishX, y: fishY } = fish.GetFishScreenPos();
  fire(1, fishX + x, fishY + y);
  shots.OnUpdate(STEP);
  expect(hits()).toEqual(isHit ? ['1 1_900'] : []);
});

it('lets each bullet that touches a target hit once, and reports the hits in order', () => {
  const first = game.sendTarget('1_900', 101);
  const second = game.sendTarget('1_901', 101);
  game.play(2);
  expect(first.GetFishScreenPos()).toEqual(second.GetFishScreenPos());
  const { x, y } = first.GetFishScreenPos();
  for (const id of [1, 2, 3]) fire(id, x, y);
  fire(4, 20, 20);
  shots.OnUpdate(STEP);
  expect(hits()).toEqual(['1 1_900', '2 1_900', '3 1_900']);
  expect([shots.GetMainPlayerShotCounts(), first.fBeShotColorTime > 0]).toEqual([1, true]);
  // the server refuses bullet 2, which is already gone
  shots.HandleMainPlayerShotNetStatus(0, 2, 7);
  // the server accepts bullet 4, so it keeps flying
  shots.HandleMainPlayerShotNetStatus(0, 4, 0);
  expect(shots.GetMainPlayerShotCounts()).toBe(1);
  // now the server refuses bullet 4 after all, so it disappears
  shots.HandleMainPlayerShotNetStatus(0, 4, 7);
  expect([shots.GetMainPlayerShotCounts(), shots.nets.living.size()]).toEqual([0, 0]);
});

it('ignores targets outside the screen', () => {
  const fish: DuDore = game.sendTarget('1_900', 101);
  game.play(0.5);
  const { x, y } = fish.GetFishScreenPos();
  fire(1, x, y);
  shots.OnUpdate(STEP);
  expect(hits()).toEqual([]);
});

it('skips every second test for hits if effects are switched off', () => {
  const fish = game.sendTarget('1_900', 101);
  game.play(2);
  const { x, y } = fish.GetFishScreenPos();
  KyAppDefine.bEffectOpen = false;
  shots.shotCollisionInterval.nTempFramesCnt = 0;
  const found = [1, 2, 3, 4].map((id) => {
    fire(id, x, y);
    shots.OnUpdate(STEP);
    return hits().length;
  });
  KyAppDefine.bEffectOpen = true;
  expect(found).toEqual([0, 2, 0, 2]);
});

it('reuses bullets, and destroys them when the player leaves', () => {
  const first = fire(1, 100, 100);
  shots.HandleMainPlayerShotNetStatus(0, 1, 7);
  expect(first?.active).toBe(false);
  expect([fire(2, 200, 200), first?.active, first?.x, first?.angle]).toEqual([first, true, 200, 0]);
  game.leave();
  expect([first?.isValid, shots.GetMainPlayerShotCounts(), shots.shots.free.size()]).toEqual([false, 0, 0]);
});
