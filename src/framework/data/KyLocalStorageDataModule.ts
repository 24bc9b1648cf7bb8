import { storage } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyDataBasicModule } from './KyDataBasicModule.ts';
import { KyModNamS } from './KyModNamS.ts';

export type LocalValue = string | number | boolean | null | readonly unknown[];

/**
 * Values by key, kept in memory and optionally saved on the device. The device saves only strings: after a restart, 1
 * is read as "1" and false as "false".
 */
export class KyLocalStorageDataModule extends KyDataBasicModule {
  static override readonly className: string = 'KyLocalStorageDataModule';

  readonly strAuthor = 'Ky';
  readonly mapGlobalData = new Map<string, LocalValue>();

  SetLocalData(strKey: string, value: LocalValue, bSaveToLocal = false, bRelateUserID = false) {
    const key = this.#storedKey(strKey, bRelateUserID);
    this.mapGlobalData.set(key, value);
    if (!bSaveToLocal) return;
    if (value === null) storage.remove(key);
    else if (!storage.set(key, String(value))) {
      KyGameUtils.FishWarn(
        'Ky',
        `The device could not save ${key}. The value is lost when the game is closed`,
      );
    }
  }

  /** Callers must accept both null and "" as "no value". */
  GetLocalData(strKey: string, bFetchFromLocal = false, bRelateUserID = false): LocalValue {
    const key = this.#storedKey(strKey, bRelateUserID);
    const held = this.mapGlobalData.get(key);
    if (held !== undefined) return held;
    if (!bFetchFromLocal) return null;
    const text = storage.get(key);
    this.mapGlobalData.set(key, text ?? '');
    return text;
  }

  SetGlobalLocalData(strKey: string, value: LocalValue, bSaveToLocal = false, bRelateUserID = false) {
    this.SetLocalData(strKey, value, bSaveToLocal, bRelateUserID);
  }

  GetGlobalLocalData(strKey: string, bFetchFromLocal = false, bRelateUserID = false) {
    return this.GetLocalData(strKey, bFetchFromLocal, bRelateUserID);
  }

  /** Don't change this format: the platform code reads some of these keys directly from the device. */
  #storedKey(strKey: string, bRelateUserID: boolean) {
    const key = `${this.strAuthor}_Global_${strKey}`;
    if (!bRelateUserID) return key;
    return key + (this.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData)?.UserID() ?? 0);
  }
}
