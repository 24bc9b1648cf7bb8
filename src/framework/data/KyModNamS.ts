/*
 * Ties the name of each data module to its type, so that `GetDataModule(KyModNamS.ServerData)`
 * returns a typed module without a cast. The names must equal those under which the modules
 * register, because the lookup compares whole strings. `as const` keeps them as literal types; as
 * plain strings they would select the overload that returns `object | null`. The imports are types
 * only, so they load no module at run time.
 */
import type { DuDoreingLocalDataModule } from '../../game/data/DuDoreingLocalDataModule.ts';
import type { KyMailSystemDataModule } from '../../game/data/KyMailSystemDataModule.ts';
import type { KyMainPlayerDataModule } from '../../game/data/KyMainPlayerDataModule.ts';
import type { KyServerDataModule } from '../../game/data/KyServerDataModule.ts';
import type { TActivityDataModule } from '../../game/data/TActivityDataModule.ts';
import type { DuDoreingFishDataModule } from '../../game/targets/DuDoreingFishDataModule.ts';
import type { DuDoreScriptsDataModule } from '../../game/targets/DuDoreScriptsDataModule.ts';
import type { KyLocalStorageDataModule } from './KyLocalStorageDataModule.ts';
import type { KyWorldConfDataModule } from './KyWorldConfDataModule.ts';

/** Names of the data modules in `KyDataComponent`. Those that are missing in `DataModules` aren't used yet. */
export const KyModNamS = {
  LocalStorageData: 'KyLocalStorageDataModule',
  WorldConfData: 'KyWorldConfDataModule',
  TablePlayerData: 'DuDoreingTablePlayerData',
  FishingLocalData: 'DuDoreingLocalDataModule',
  FishScriptsData: 'DuDoreScriptsDataModule',
  FishData: 'DuDoreingFishDataModule',
  ServerData: 'KyServerDataModule',
  MailSystemData: 'KyMailSystemDataModule',
  MainPlayerData: 'KyMainPlayerDataModule',
  RankConfigData: 'KyRankConfigDataModule',
  StoreData: 'KyStoreDataModule',
  ActivityData: 'TActivityDataModule',
} as const;

/** The type of each data module. It includes `null` if the module may not exist yet. Add new modules here. */
export interface DataModules {
  /**
   * The keys are the values of `KyModNamS`, not its property names. An entry without `null` lets
   * callers skip the check, so that module must be registered before its first lookup: at run time
   * `GetDataModule` still returns null for an unknown name.
   */
  KyLocalStorageDataModule: KyLocalStorageDataModule;
  KyWorldConfDataModule: KyWorldConfDataModule | null;
  DuDoreingLocalDataModule: DuDoreingLocalDataModule | null;
  DuDoreScriptsDataModule: DuDoreScriptsDataModule;
  DuDoreingFishDataModule: DuDoreingFishDataModule | null;
  /**
   * May be null before the player's module is registered. `KyLocalStorageDataModule` then uses 0
   * as the user id in its keys.
   */
  KyMainPlayerDataModule: KyMainPlayerDataModule | null;
  KyServerDataModule: KyServerDataModule;
  KyMailSystemDataModule: KyMailSystemDataModule | null;
  TActivityDataModule: TActivityDataModule | null;
}
