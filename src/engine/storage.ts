import { host } from './host.ts';

/**
 * Texts that outlive the run. Where the device refuses to store (private window, no room left) they last for
 * the run.
 */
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

  /** False when the device refused and the text only lasts for this run. */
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
      // nothing was stored there either
    }
  },
};
