import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { failures } from '../../engine/index.ts';
import type { SentEvent } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyShotManager } from '../cannon/KyShotManager.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import type { DuDoreingRootLogic } from './DuDoreingRootLogic.ts';
import { openApp } from './testBench.ts';

const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

let game: Awaited<ReturnType<typeof openApp>>;
let root: DuDoreingRootLogic;
beforeAll(async () => {
  game = await openApp();
  await game.step();
  root = Fish.GetCurrentGameRoot();
});

describe('the steps of the game', () => {
  /** A letter for each event: S is a step, C a step to catch up, T a hit test, and a dot the end of a frame. */
  let happened = '';
  const lengths: number[] = [];

  beforeAll(() => {
    root.RegisterModule('test', {
      OnUpdate(length, _clock, flag) {
        happened += flag ? 'C' : 'S';
        lengths.push(length);
      },
    });
    vi.spyOn(root.fishShotManager, 'OnUpdate').mockImplementation(() => {
      happened += 'T';
      return true;
    });
  });

  beforeEach(() => {
    KyShotManager.CHECK_STEP = 0;
    root.ReSetSysAdjustInfo();
    happened = '';
    lengths.length = 0;
  });

  function run(frames: number, dt: number) {
    for (let frame = 0; frame < frames; frame++) {
      root.OnUpdate(dt);
      happened += '.';
    }
    return happened;
  }

  it.each([
    [64, '...S.T..S.T..S.T..S.'],
    [32, '.S.T.S.TS.T.S.T.S.TS.'],
    // below 20 frames a second, some frames need several steps
    [16, 'S.TS.TS.TS.TSS.TS.'],
    [8, 'S.TSSS.TSSS.'],
  ])('run 20 times a second, each followed by a hit test, at %i frames a second', (rate, expected) => {
    expect(run(rate, 1 / rate).slice(0, expected.length)).toBe(expected);
  });

  it('are made up one by one after a long frame, or dropped if the timing is reset', () => {
    expect(run(1, 0.21) + run(3, 0)).toBe('S.S.TS.TS.TS.');
    run(1, 0.21);
    root.ReSetSysAdjustInfo();
    happened = '';
    expect(run(4, 0.015)).toBe('T...S.');
  });

  it('catch up with the server at once, without moving the bullets', () => {
    const frameWork = vi.spyOn(root.fishShotManager, 'updateLivingShotMove');
    root.UpdateFishModuleTimes(250);
    expect([happened, frameWork.mock.calls.length]).toEqual(['C'.repeat(250), 0]);
    expect(run(2, 0.01)).toBe(`${'C'.repeat(250)}T..`);
  });

  it('are longer for a while so that the server can catch up', () => {
    root.SetSynFramesInfo(20, 0.05);
    run(90, 0.0251);
    expect(lengths.slice(0, 22)).toEqual([...Array(20).fill(0.1), 0.05, 0.05]);
  });

  it('update each module once, in the order of registration', () => {
    errors.mockClear();
    const order: string[] = [];
    for (const [name, module] of root.mapModule) {
      vi.spyOn(module, 'OnUpdate').mockImplementationOnce(() => order.push(name));
    }
    root.RegisterModule('DuDoreManager', { OnUpdate: () => order.push('another') });
    expect(errors).toHaveBeenCalledOnce();
    run(1, 0.06);
    expect(order).toEqual([
      'DuDoreingTableLogicManager',
      'DuDoreStageEffectManager',
      'netFishingManager',
      'DuDoreManager',
      'DuDoreScriptManager',
      'test',
    ]);
  });

  it('update the other modules if one fails', () => {
    const report = vi.spyOn(failures, 'report').mockImplementation(() => {});
    vi.spyOn(root.fishManager, 'OnUpdate').mockImplementationOnce(() => {
      throw new Error('broken');
    });
    expect(run(3, 0.05)).toBe('S.TS.TS.');
    expect(report).toHaveBeenCalledOnce();
    report.mockRestore();
  });
});

describe('welcome windows', () => {
  const { FISHING_UITYPE_WORLD_FIRSTCHARGE: A, FISHING_UITYPE_WORLD_RANK_START: B } = KyUIIDDefine;
  const { FISHING_UITYPE_VIP_INFO: C, FISHING_UITYPE_COMMON_SHOP: D } = KyUIIDDefine;
  const { EVENT_UI_ADD_POPUIID: ADD, EVENT_UI_ADD_POPUIID_FORWARD: ADD_FIRST } = DuDoreingEvent;
  const { EVENT_UI_REMOVE_VIEW: REMOVE, EVENT_UI_HIDE_VIEW: HIDE } = KyEventType;
  const { EVENT_SCENE_EXITWORLD: LEAVE_HALL, EVENT_RESET_POPVIEW: LEAVE_GAME } = DuDoreingEvent;

  const letters = new Map([A, B, C, D].map((panel, place) => [KyUIIDDefine[panel], 'ABCD'[place]]));

  beforeAll(() => {
    vi.spyOn(Ky.KyGameWorld.GetUIComponent(), 'CanShowUI').mockImplementation((panel) => panel !== D);
  });

  /** Sends the events one after the other, and returns the panels that opened after each. */
  async function after(...events: SentEvent[]) {
    const shown: string[] = [];
    game.taken(game.shown);
    for (const event of events) {
      game.send.apply(null, event);
      await game.step(8);
      const came = game.taken(game.shown).map((name) => letters.get(name));
      shown.push(came.join('') || '-');
    }
    return shown.join(' ');
  }

  it.each<[string, SentEvent[], string]>([
    [
      'open one after the other',
      [
        [ADD, A],
        [ADD, B],
        [HIDE, C],
        [REMOVE, A],
        [HIDE, B],
      ],
      'A - - B -',
    ],
    [
      'can be added at the front of the queue',
      [
        [ADD, A],
        [ADD, B],
        [ADD_FIRST, C],
        [REMOVE, A],
        [REMOVE, C],
      ],
      'A - - C B',
    ],
    [
      'are dropped when the player leaves the hall',
      [[ADD, A], [ADD, B], [LEAVE_HALL], [REMOVE, A]],
      'A - - -',
    ],
    [
      'wait for a window that is still open after the player has left the hall',
      [[ADD, A], [LEAVE_HALL], [ADD, B], [REMOVE, A]],
      'A - - B',
    ],
    [
      "don't wait for a window that can't open",
      [
        [ADD, D],
        [ADD, A],
      ],
      'D A',
    ],
    [
      'start again after the player has left the game',
      [[ADD, A], [ADD, B], [LEAVE_GAME], [ADD, C]],
      'A - - C',
    ],
  ])('%s', async (_name, events, expected) => {
    game.send(LEAVE_GAME);
    expect(await after(...events)).toBe(expected);
  });

  it('wait while the player has a full-screen panel open', async () => {
    game.send(LEAVE_GAME);
    const isOpen = vi.spyOn(Ky.KyGameWorld.GetUIComponent(), 'IsOpen').mockReturnValue(true);
    expect(await after([ADD, A])).toBe('-');
    isOpen.mockRestore();
    expect(await after([REMOVE, D])).toBe('A');
  });

  it('are queued only once', async () => {
    game.send(LEAVE_GAME);
    errors.mockClear();
    game.send(ADD, A);
    game.send(ADD, A);
    expect(errors).toHaveBeenCalledOnce();
    expect(await after([REMOVE, C], [REMOVE, A])).toBe('A -');
  });
});
