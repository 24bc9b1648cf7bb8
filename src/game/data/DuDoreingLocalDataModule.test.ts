/*
 * Checks the local settings against values written straight into storage: which switches
 * `ReadLocalData` takes over, which getter reads the stored value itself, and how levels of detail
 * are limited. A new module before each test starts with the default fields.
 */
import { beforeEach, expect, it } from 'vitest';
import { storage } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { openGame } from '../messages/testBench.ts';
import { DuDoreingLocalDataModule } from './DuDoreingLocalDataModule.ts';

let settings: DuDoreingLocalDataModule;
beforeEach(() => {
  openGame();
  settings = new DuDoreingLocalDataModule();
});

const store = (key: string, text: string) => storage.set(`Ky_Global_FISHING_LOCAL_DATA_KEY_${key}`, text);

it('reads the other switches only if the switch for effects was stored', () => {
  store('ENABLE_SOUND', '0');
  store('ENABLE_ADDFRIEND', '0');
  store('STORY_ROOM', '1|0|2|0');
  settings.ReadLocalData();
  expect([settings.nEnableSound, settings.nEnableAddFriend, settings.GetEnableAddfriend()]).toEqual([
    0, 1, 0,
  ]);

  // The values stored above are still there after this call. That is why the switch for friends
  // now reads as 0 and the story array is filled, although only the effects switch is added here.
  openGame();
  store('ENABLE_EFFECT', '0');
  settings.ReadLocalData();
  expect([settings.nEnableEffect, settings.nEnableAddFriend, settings.nEnableShake]).toEqual([0, 0, 1]);
  expect(settings.nEnableRoomStoryArr).toEqual(['1', '0', '2', '0']);
});

it('follows the switch of the settings panel after it was used', () => {
  expect(settings.GetEnableEffect()).toBe(Number(KyAppDefine.bEffectOpen));
  openGame();
  store('ENABLE_SHAKE', '0');
  expect(settings.GetEnableEffect()).toBe(0);
});

// 0 and 11 lie just outside the range and become 1. 5 and 6 lie on both sides of the quality
// boundary.
it.each([
  [0, 1, 2],
  [11, 1, 2],
  [5, 5, 2],
  [6, 6, 1],
])('level of detail %i counts as %i, with quality %i', (level, taken, quality) => {
  settings.SetLevelOfDetail(level);
  expect([settings.nLevelOfDetail, settings.nQualityLevel, settings.GetEnableEffct()]).toEqual([
    taken,
    quality,
    1,
  ]);
});
