import type { FishTable } from '../targets/SingleFishInfo.ts';
import type { ExchangeRow } from './TDicExChangeVo.ts';
import type { ItemRow } from './TDicItemVo.ts';
import type { RoomRow } from './TDicRoomVo.ts';
import type { ShopRow } from './TDicShopVo.ts';
import type { SkillRow } from './TDicSkillVo.ts';
import type { VipRow } from './TDicVipVo.ts';
import type { ItemCount } from './tableValues.ts';

/** A text that is shown in a window. Its lines are separated by "\r\n". */
export interface Notice {
  title: string;
  text: string;
}

export interface MissionRow {
  id: number;
  name: string;
  desc: string;
  /** A value of `MissionClass`. */
  tasktype: number;
  /** Target types or item ids that the mission counts. Without this list, all of them count. */
  target?: number[];
  count: number;
  points: number;
  /** A value of `MissionSkipType`. */
  skiptype: number;
  order: number;
}

/** The daily or the weekly missions, and the reward boxes that players open with points from these missions. */
export interface MissionPeriod {
  task: MissionRow[];
  reward: { points: number; rewards: ItemCount[] }[];
}

/** Made-up news for the marquee: a player has got a prize in the exchange. A higher weight makes it more frequent. */
export interface ExchangeNews {
  weight: number;
  items: string;
}
export interface RoomNews {
  weight: number;
  roomType: number;
  /** The player's bet. */
  multiple: number;
  /** Kind of the destroyed target: 1 for a ticket target, 2 for a boss. */
  killType: number;
  killObj: string;
  reward: string;
}

/** Contents of the tables, by file name. */
export interface Tables {
  Item: { Items: ItemRow[] };
  exchange: { exchange: ExchangeRow[] };
  shop: { products: ShopRow[] };
  Vip: { vip: VipRow[] };
  room: { ROOMCONFIG: RoomRow[]; BET_INDEX_VALUE: Record<string, number> };
  skill: { skills: SkillRow[] };
  invitationCoinReawrd: {
    invitationReawrd: ItemCount[];
    invitationCoinReawrd: { vipLevel: number; rewards: ItemCount[] }[];
  };
  tips: { tips: string[] };
  task: { day_task: MissionPeriod; week_task: MissionPeriod };
  /** Only the values that the code uses. */
  global_define: {
    private_bullet_limit: number;
    star_warhead_price: number;
    galaxy_adventure_rule: string;
    wechat_authorize_rewards: ItemCount[];
    lottery_dialog: string[];
    newplayer_lottery_dialog: string[];
  };
  notify: { exchange: ExchangeNews[]; room: RoomNews[]; nickname: string[] };
  notice: { notice: (Notice & { id: number; label: string; level: number })[] };
  inform: {
    give_vip_switch: number;
    give_fire_count: number;
    /** Ids of gift packs offered to players who run out of gold in a room. See `BankruptGifts`. */
    skint_package_order: number[];
    skint_package_index: number[];
    starusers_type_num: number[];
    starusers_richman_select: number;
  };
  player_init: { item: { Item_id: string; Item_count: string }[] };
  text: { text: Notice[] };
  fish: FishTable;
  daily_sign: { sign_reward: { rewards: ItemCount[] }[] };
}
