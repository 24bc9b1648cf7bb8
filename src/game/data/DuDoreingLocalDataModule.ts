/*
 * Holds the settings of this device in fields and connects them to the local storage.
 * `ReadLocalData` copies stored switches into the fields, and getters such as `GetEnableSound`
 * return these copies, so they show the defaults until it has run. `GetEnableAddfriend` and
 * `GetEnableEffect` query the storage at each call instead. The level of detail lives only in
 * memory, and the volume setters only write to the storage.
 */
import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingLocalDataKey as Key } from '../core/DuDoreingLocalDataKey.ts';
import { Fish } from '../core/Fish.ts';

/** How many special effects the game shows, from 1 (all) to 10 (none). */
export enum levelOfDetail {
  EFFECT_LEVEL_1 = 1,
  EFFECT_LEVEL_3 = 3,
  EFFECT_LEVEL_5 = 5,
  EFFECT_LEVEL_6 = 6,
  EFFECT_LEVEL_10 = 10,
}

const { EFFECT_LEVEL_1, EFFECT_LEVEL_3, EFFECT_LEVEL_5, EFFECT_LEVEL_6, EFFECT_LEVEL_10 } = levelOfDetail;

/** Returns the value that the device has stored, or null if there is none. */
function stored(key: string): string | null {
  const value = Fish.GetLocalData().GetGlobalLocalData(key, true);
  return value === null || value === '' ? null : String(value);
}

/**
 * The fallback applies only if nothing is stored. A stored "0" gives 0, and text that doesn't
 * start with a number gives NaN.
 */
const numberAt = (key: string, otherwise: number) => {
  const text = stored(key);
  return text === null ? otherwise : Number.parseInt(text, 10);
};

/** The player's settings on this device. Switches are 1 or 0. */
export class DuDoreingLocalDataModule extends KyDataBasicModule {
  static override readonly className: string = 'DuDoreingLocalDataModule';

  nEnableSound = 1;
  nEnableEffect = 1;
  nEnableAddFriend = 1;
  nEnablePetTips = 1;
  nEnableShake = 1;
  /**
   * Numbers by default, but strings after a read: "1|0|2|0" becomes ['1', '0', '2', '0']. Convert
   * an entry before comparing it strictly.
   */
  nEnableRoomStoryArr: (number | string)[] = [0, 0, 0, 0];
  /**
   * Until `SetLevelOfDetail` is called, this counts as no effects, and the quality stays 0.
   */
  nLevelOfDetail: number = EFFECT_LEVEL_10;
  nQualityLevel = 0;

  /** Reads the stored settings. */
  ReadLocalData() {
    this.nEnableSound = numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_SOUND, this.nEnableSound);
    // Without a stored effects switch, the fields below keep their current values, even if their
    // own keys are stored. Sound is read before this check and doesn't depend on it.
    if (stored(Key.FISHING_LOCAL_DATA_KEY_ENABLE_EFFECT) === null) return;
    this.nEnableEffect = numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_EFFECT, this.nEnableEffect);
    this.nEnableAddFriend = numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_ADDFRIEND, this.nEnableAddFriend);
    this.nEnableShake = numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_Shake, this.nEnableShake);
    this.nEnablePetTips = numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_SHOWPETTIPS, this.nEnablePetTips);
    this.nEnableRoomStoryArr =
      stored(Key.FISHING_LOCAL_DATA_KEY_STORY_ROOM)?.split('|') ?? this.nEnableRoomStoryArr;
  }

  GetEnableSound() {
    return this.nEnableSound;
  }

  GetEnableShowPetTips() {
    return this.nEnablePetTips;
  }

  /**
   * Can differ from `nEnableAddFriend`, which stays at 1 if `ReadLocalData` returns early while a
   * 0 is stored.
   */
  GetEnableAddfriend() {
    return numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_ADDFRIEND, 1);
  }

  /** Returns 1 if special effects are on, and 0 if they are off. */
  GetEnableEffect() {
    return numberAt(Key.FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE, Number(KyAppDefine.bEffectOpen));
  }

  // level of detail

  SetLevelOfDetail(nLevel: number) {
    // A level outside 1 to 10 becomes 1, which means all effects, and not the nearest limit: 11
    // gives 1, not 10.
    const isLevel = nLevel >= EFFECT_LEVEL_1 && nLevel <= EFFECT_LEVEL_10;
    this.nLevelOfDetail = isLevel ? nLevel : EFFECT_LEVEL_1;
    this.nQualityLevel = this.nLevelOfDetail <= EFFECT_LEVEL_5 ? 2 : 1;
  }

  GetEnableEffct() {
    return Number(this.IsOpenEffectLevel());
  }

  /**
   * True for levels 1 to 6, so it also covers level 6, for which the quality is already 1.
   */
  IsOpenEffectLevel() {
    return this.nLevelOfDetail <= EFFECT_LEVEL_6;
  }

  IsAllSpecialEff() {
    return this.nLevelOfDetail <= EFFECT_LEVEL_3;
  }

  IsLessSpecialEff() {
    return this.nLevelOfDetail === EFFECT_LEVEL_5;
  }

  IsNoSpecialEff() {
    return this.nLevelOfDetail === EFFECT_LEVEL_10;
  }

  // volumes; nothing reads them yet

  SetMusicVolumn(nVolume: number) {
    Fish.GetLocalData().SetGlobalLocalData(Key.FISHING_LOCAL_DATA_KEY_MUSIC_VOLUMN, nVolume, true);
  }

  SetEffectVolumn(nVolume: number) {
    Fish.GetLocalData().SetGlobalLocalData(Key.FISHING_LOCAL_DATA_KEY_EFFECT_VOLUMN, nVolume, true);
  }
}
