import type { PBDrawConfigInfo, PBPlayerCollectRoomDrawItem } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Luck } from './Luck.ts';
import { tables } from './tables.ts';

/** Rooms with a prize wheel. Players get draws there by spending gold on shots. */
const rooms = [...tables.m_roomMap.values()].filter(({ draw }) => draw.length > 0);

export const drawConfigs: PBDrawConfigInfo[] = rooms.map(({ ROOM_TYPE, draw_fire_cost, draw }) => ({
  room_type: ROOM_TYPE,
  draw_cost_arr: draw_fire_cost,
  rand_item_arr: draw.map(({ value }) => ({ item_count: value })),
}));

/** Returns a new player's progress towards the next draw in each room. `draw_lv` is the number of that draw, from 1. */
export const noDraws = (): PBPlayerCollectRoomDrawItem[] =>
  rooms.map(({ ROOM_TYPE }) => ({ room_type: ROOM_TYPE, rewarded: true, draw_lv: 1, draw_cost: 0 }));

export const drawOf = ({ draws }: Account, room: number) => draws.find(({ room_type }) => room_type === room);

/** Returns the gold that a player must spend on shots for the next draw. 0 or less if the room has no draws left. */
function tierCost({ room_type, draw_lv }: PBPlayerCollectRoomDrawItem): number {
  const tiers = tables.getTDicRoomVoByRoomType(room_type)?.draw_fire_cost ?? [];
  return (tiers[draw_lv - 1] ?? 0) - (tiers[draw_lv - 2] ?? 0);
}

/** Counts a shot towards the player's next draw. In each room, players can have only one unused draw. */
export function collectShot(account: Account, room: number, bet: number) {
  const record = drawOf(account, room);
  const cost = record ? tierCost(record) : 0;
  if (!record || cost <= 0) return;
  record.draw_cost += bet;
  if (record.rewarded && record.draw_cost >= cost) {
    record.draw_cost -= cost;
    record.draw_lv++;
    record.rewarded = false;
  }
  if (!record.rewarded) record.draw_cost = Math.min(record.draw_cost, Math.max(tierCost(record) - 1, 0));
}

/** Draws one of a room's prizes. Those with a higher rate come up more often. */
export function drawPrize(room: number, luck: Luck) {
  const prizes = tables.getTDicRoomVoByRoomType(room)?.draw ?? [];
  const reward_index = luck.spinWheel(prizes.map(({ rate }) => rate));
  const { item_id, value } = prizes[reward_index];
  return { reward_index, prize: { item_id, item_count: value } };
}
