import { host } from './host.ts';

/** Texts that the device refused to store. They are kept until the game is closed. */
const unsaved = new Map<string, string>();

export const storage = {
  get(key: string): string | null {
    const held = unsaved.get(key);
    if (held !== undefined) return held;
    try {
      return host.storage()?.getItem(key) ?? null;
    } catch {
      return null;
    }
  },

  /** Returns false if the device refuses to store the text. */
  set(key: string, text: string): boolean {
    try {
      const store = host.storage();
      if (!store) throw new Error('no storage');
      store.setItem(key, text);
      unsaved.delete(key);
      return true;
    } catch {
      unsaved.set(key, text);
      return false;
    }
  },

  remove(key: string) {
    unsaved.delete(key);
    try {
      host.storage()?.removeItem(key);
    } catch {
      // without a storage, there is nothing to remove
    }
  },
};
