/*
 * Tests how the player's plane flies in, follows the finger, stays on the screen, banks and starts
 * a rage. The tests share one game, which is opened once; each test enters a room itself, and the
 * hook after it leaves that room. Touches go in as events and `play` runs the frames, after which
 * the tests read the plane's node or the pictures it asked for.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import blaze from '../../../resources/prefab/AnimationNode/PowerUp_Plane_Blue.ts';
import { world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { field } from '../core/field.ts';
import { openRooms } from './testBench.ts';

const [DOWN, MOVE, UP] = [1, 2, 3];
const TREASURE = 1000;

let game: Awaited<ReturnType<typeof openRooms>>;
beforeAll(async () => {
  game = await openRooms();
});
// The resolution is shared state that one test changes, so it is set back here before the next
// test enters a room.
afterEach(() => {
  game.leave();
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
});

const plane = () => {
  const { normalGun } = game.root.GetFishGunManager();
  if (!normalGun) throw new Error('there is no plane');
  return normalGun;
};
const place = () => [plane().node.x, plane().node.y];
const touch = (phase: number, x: number, y: number) =>
  game.send(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, phase, { x, y });

it('flies in from below, overshoots its position and returns; until then, touches do not move it', async () => {
  await game.enter(1);
  // The waits add up: the heights are taken after 0.1, 0.5, 1.4, 2 and 2.5 s.
  const heights = [0.1, 0.4, 0.9, 0.6, 0.5].map((seconds) => {
    game.play(seconds);
    return Math.round(plane().node.y);
  });
  touch(DOWN, 100, 100);
  touch(MOVE, 150, 100);
  expect(game.root.GetFishGunManager().GetMainPlayerScreenGunPos()).toEqual({ x: 360, y: 300 });
  expect(heights).toEqual([120, 600, 600, 450, 300]);
  expect([place().map(Math.round), plane().node.scale]).toEqual([[360, 300], 1]);
});

it('moves by as much as the finger, no matter where that is', async () => {
  await game.enter(TREASURE);
  touch(DOWN, 20, 900);
  expect(place()).toEqual([360, 300]);
  touch(MOVE, 60, 950);
  expect(place()).toEqual([400, 350]);
  // A MOVE event moves the plane at most 100 to the right and 100 up. Moves to the left or down have no limit. An UP
  // event moves the plane as far as the finger has moved, without a limit.
  touch(MOVE, 210, 990);
  expect(place()).toEqual([500, 390]);
  // Steps count from the finger's last position, even if the plane was held back: 60 - 210 = -150,
  // so the plane goes from 500 to 350.
  touch(MOVE, 60, 990);
  expect(place()).toEqual([350, 390]);
  touch(UP, 200, 990);
  expect(place()).toEqual([490, 390]);
});

it.each([
  [750, 1334],
  [750, 1624],
  [1000, 1334],
])('stays on a screen of %i by %i', async (width, height) => {
  KyAppDefine.fixResolutionSize = { width, height };
  world.root.setSize(width, height);
  await game.enter(TREASURE);
  // The plane keeps half of this width, 94, between its centre and the sides.
  plane().sprBarrel.node.setSize(188, 180);
  game.receive(120003, 'PBCsRoomPlayerChangePaoBroadMsg', { uid: 7, pao: 1000 });
  touch(DOWN, 0, 0);
  // Uses UP, because a MOVE to the right or up ends after 100 and would not reach those edges.
  touch(UP, -3000, -3000);
  expect(place()).toEqual([field.left + 94, 200]);
  touch(UP, 3000, 3000);
  expect(place()).toEqual([field.right - 94, height - 20]);
  KyAppDefine.fixResolutionSize = { width: 750, height: 1200 };
  world.root.setSize(750, 1200);
  // A smaller screen pulls the plane back in without a touch: 750 - 94 = 656 and 1200 - 20 = 1180.
  expect(place()).toEqual([656, 1180]);
});

it('banks while it moves sideways, and levels soon after or when the touch ends', async () => {
  const frames = vi.spyOn(KyAtlasCached, 'GetSpriteFrame');
  const shown = () => frames.mock.calls.findLast(([name]) => name.includes('self_zaderuve'))?.[0].at(-1);
  await game.enter(TREASURE);
  touch(DOWN, 0, 0);
  // Forgets the pictures requested on entering, so undefined below means that the first step
  // requested none. The steps are 3, 4, 1 and -4: 3 is too small to bank, 4 is enough.
  frames.mockClear();
  const seen = [3, 7, 8, 4].map((x) => {
    touch(MOVE, x, 0);
    return shown();
  });
  expect(seen).toEqual([undefined, 'R', 'R', 'L']);
  game.play(0.4);
  expect(shown()).toBe('L');
  game.play(0.2);
  expect(shown()).toBe('C');
  touch(MOVE, 20, 0);
  expect(shown()).toBe('R');
  touch(UP, 40, 0);
  expect(shown()).toBe('C');
});

it('starts a rage at its position, no matter how many shots were fired since the last one', async () => {
  await game.enter(TREASURE);
  // Only the next request gets this prefab; later ones get the plane's prefab from the test bench
  // again.
  vi.spyOn(Ky.KyGameWorld.GetResourceComponent(), 'GetPrefabByName').mockReturnValueOnce(blaze);
  plane().ShowGunSkillViolentEff(5);
  plane().violentEff?.HideEffect();
  for (let shots = 0; shots < 20; shots++) {
    plane().GunShoot();
    game.play(0.2);
  }
  plane().ShowGunSkillViolentEff(5);
  game.play(0.04);
  expect(plane().violentEff?.node.find('plane')?.y).toBeCloseTo(0);
});
