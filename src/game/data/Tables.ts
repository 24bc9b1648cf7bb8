import type { FishTable } from '../targets/SingleFishInfo.ts';
import type { ExchangeRow } from './TDicExChangeVo.ts';
import type { ItemRow } from './TDicItemVo.ts';
import type { RoomRow } from './TDicRoomVo.ts';
import type { ShopRow } from './TDicShopVo.ts';
import type { SkillRow } from './TDicSkillVo.ts';
import type { VipRow } from './TDicVipVo.ts';
import type { ItemCount } from './tableValues.ts';

/** A text for a window; its lines are parted by "\r\n". */
export interface Notice {
  title: string;
  text: string;
}

export interface MissionRow {
  id: number;
  name: string;
  desc: string;
  /** What counts: a `MissionClass`. */
  tasktype: number;
  /** Target types or items that count; without it all do. */
  target?: number[];
  count: number;
  points: number;
  /** Where "go" leads: a `MissionSkipType`. */
  skiptype: number;
  order: number;
}

/** The missions of a day or a week, and the boxes that their points open. */
export interface MissionPeriod {
  task: MissionRow[];
  reward: { points: number; rewards: ItemCount[] }[];
}

/** Something that a made-up player is said to have won. The more weight, the more often. */
export interface ExchangeNews {
  weight: number;
  items: string;
}
export interface RoomNews {
  weight: number;
  roomType: number;
  /** The bet. */
  multiple: number;
  /** 1 a ticket target, 2 a boss. */
  killType: number;
  killObj: string;
  reward: string;
}

/** What each table holds, by the name of its file. */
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
  /** There are more, which nobody asks for. */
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
    /** Shop products: which gift each bankruptcy in a room offers first, and the order in which others follow. */
    skint_package_order: number[];
    skint_package_index: number[];
    starusers_type_num: number[];
    starusers_richman_select: number;
  };
  player_init: { item: { Item_id: string; Item_count: string }[] };
  text: { text: Notice[] };
  /** For the data of the targets. */
  fish: FishTable;
  daily_sign: { sign_reward: { rewards: ItemCount[] }[] };
}
