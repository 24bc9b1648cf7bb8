import { expect, it } from 'vitest';
import { Fish } from '../core/Fish.ts';
import type { DuDoreingRootLogic } from '../flow/DuDoreingRootLogic.ts';
import { openGame } from '../messages/testBench.ts';
import { FrameSync } from './FrameSync.ts';

const SYNC = 120028;
const LEAVE = 110001;
const OFFSET = 10_000;

it.each([
  [10, []],
  [-10, []],
  [11, ['slower', 11, 0.05]],
  [199, ['slower', 199, 0.05]],
  [-11, ['slower', 311, (0.05 * -11) / 311]],
  [-200, ['slower', 500, -0.02]],
  [-201, ['at once', 201]],
  [-6000, ['at once', 6000]],
  [-6001, []],
  [-4_000_000_000, []],
])('adjusts the speed or skips frames if it is %i frames ahead of the server', (ahead, expected) => {
  const game = openGame();
  const did: unknown[] = [];
  Fish.SetCurrentGameRoot({
    fFrameDelta: 0.05,
    GetFishScriptManager: () => ({ CurrentRunningFrames: () => OFFSET + ahead }),
    SetSynFramesInfo: (...values: number[]) => did.push('slower', ...values),
    UpdateFishModuleTimes: (steps: number) => did.push('at once', steps),
  } as unknown as DuDoreingRootLogic);
  new FrameSync().ProcessSynTollgateFrames(SYNC, { ret: null, time_offset: OFFSET, xjdb_play_second: 0 });
  expect([did, game.boxes]).toEqual([expected, []]);
});

it('leaves the room if it is far ahead, and asks for the server’s frame every 301 steps once the room has started', () => {
  const game = openGame();
  const sync = new FrameSync();
  const root = Fish.GetCurrentGameRoot();
  Object.assign(root, { GetFishScriptManager: () => ({ CurrentRunningFrames: () => 200 }) });
  sync.ProcessSynTollgateFrames(SYNC, { ret: null, time_offset: 0, xjdb_play_second: 0 });
  expect(game.boxes).toEqual(['您的操作过于频繁，即将回到大厅']);
  game.confirm();
  expect(game.sent.splice(0)).toEqual([LEAVE]);

  const step = (times: number) => {
    for (let i = 0; i < times; i++) sync.OnUpdate();
    return game.sent.length;
  };
  expect(step(1000)).toBe(0);
  game.server.SetFishingServerRoomLogicInitOver();
  expect([step(300), step(1), step(300), step(1)]).toEqual([0, 1, 1, 2]);
});
