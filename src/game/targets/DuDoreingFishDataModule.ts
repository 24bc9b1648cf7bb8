/*
 * Loads the fish table from the common JSON file, keeps it as a map by type, and looks up one type
 * at a time. Loading starts in `onLoad` and ends in a callback; until then each lookup logs an
 * error and returns undefined.
 */
import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { Tables } from '../data/Tables.ts';
import { type FishTable, readFishTable, type SingleFishInfo } from './SingleFishInfo.ts';

/** The fish table: the values of all types of targets. */
export class DuDoreingFishDataModule extends KyDataBasicModule {
  static override readonly className: string = 'DuDoreingFishDataModule';

  /** Empty until the table is loaded. */
  mapFishInfo = new Map<number, SingleFishInfo>();

  override onLoad() {
    super.onLoad();
    this.LoadFishProfileInfo();
  }

  LoadFishProfileInfo() {
    // A filled map is kept, so a repeated call doesn't load the table again.
    if (this.mapFishInfo.size > 0) return;
    Ky.KyGameWorld.GetResourceComponent().LoadJson<Tables>('config/dicJson', ({ fish }) =>
      this.LoadCallBack(fish),
    );
  }

  LoadCallBack(table: FishTable) {
    this.mapFishInfo = readFishTable(table);
  }

  GetSingleFishInfo(nFishType: number) {
    const fishInfo = this.mapFishInfo.get(nFishType);
    if (!fishInfo) KyGameUtils.FishError('Ky', `GetSingleFishInfo error nFishType : ${nFishType}`);
    return fishInfo;
  }

  override onDestroy() {
    super.onDestroy();
    this.mapFishInfo.clear();
  }
}

/**
 * Returns undefined if the module is missing or the type is unknown. `InitFishInfo` then keeps the
 * values that the target had before.
 */
export const fishInfoOf = (nFishType: number) =>
  Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.FishData)?.GetSingleFishInfo(nFishType);
