import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { platform } from './NetworkPlatform.ts';

/** Payments that were made and not yet confirmed. They outlive the run: a player who has paid must get his goods. */
export const PendingOrders = {
  /** One id is stored as it is, several as a JSON list. */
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
