import { storage } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyDataBasicModule } from './KyDataBasicModule.ts';
import { KyModNamS } from './KyModNamS.ts';

export type LocalValue = string | number | boolean | null | readonly unknown[];

/**
 * Values by key: marks of this run, and settings that outlive it. The device keeps texts only, so after a restart
 * 1 reads "1" and false reads "false". A value in memory wins over the device's.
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
      KyGameUtils.FishWarn('Ky', `The device does not store ${key}; it lasts for this run`);
    }
  }

  /** Null when nothing is set; asked again, a key that the device lacks reads as the empty text. */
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

  /** The platforms read some of these keys straight from the device. */
  #storedKey(strKey: string, bRelateUserID: boolean) {
    const key = `${this.strAuthor}_Global_${strKey}`;
    if (!bRelateUserID) return key;
    return key + (this.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData)?.UserID() ?? 0);
  }
}
