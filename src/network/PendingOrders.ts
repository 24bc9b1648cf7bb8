import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { platform } from './NetworkPlatform.ts';

/** Ids of payments that the server hasn't confirmed yet. They are stored on the device. */
export const PendingOrders = {
  /** Returns the ids. A single id is stored as plain text, several ids are stored as a JSON list. */
  all(): string[] {
    const stored = platform.tGameData.getWXPayLocal();
    if (!stored) return [];
    return stored.startsWith('[') ? (KyGameUtils.JsonDecode<string[]>(stored) ?? []) : [stored];
  },

  add(orderId: string) {
    store([...PendingOrders.all().filter((known) => known !== orderId), orderId]);
  },

  remove(orderId: string) {
    store(PendingOrders.all().filter((known) => known !== orderId));
  },
};

function store(orderIds: string[]) {
  const [only = null, ...more] = orderIds;
  platform.tGameData.setWXPayLocal(more.length > 0 ? JSON.stringify(orderIds) : only);
}
