import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { Ky } from '../framework/Ky.ts';

const KEY = 'TotalTryCountChange';

const memory = () => Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.LocalStorageData);

/** Returns the counter that limits login attempts. Each login request and each timeout adds 1. */
export const loginTryTotal = () => Number(memory()?.GetGlobalLocalData(KEY) ?? 0);

export function setLoginTryTotal(total: number) {
  memory()?.SetGlobalLocalData(KEY, total);
}
