import { storage } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** Builds for the internal network have their own keys, so that they don't use the accounts of other builds. */
const storedKey = (key: string) => (KyAppDefine.bInnerNet ? `LOCAL_${key}` : key);

/** Stores texts on the device. */
export class DeviceStorage {
  Set(key: string, text: string) {
    storage.set(storedKey(key), text);
  }

  Get(key: string) {
    return storage.get(storedKey(key));
  }

  Remove(key: string) {
    storage.remove(storedKey(key));
  }
}
