import { storage } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** Accounts of the internal network are kept apart from the players' own. */
const storedKey = (key: string) => (KyAppDefine.bInnerNet ? `LOCAL_${key}` : key);

/** Texts that must be at hand before any account is: they lie on the device under plain keys. */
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
