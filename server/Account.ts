import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type {
  PBExchangeAddress,
  PBExchangeRecord,
  PBPlayerActivityTotalRechargeData,
  PBPlayerBuyItem,
  PBPlayerCollectRoomDrawItem,
  PBPlayerMailInfo,
  PBPlayerXjdbRoomItem,
  PBUserInfo,
  UserId,
} from '../src/network/schema/World.ts';
import { noDraws } from './draws.ts';
import { type Invitation, notInvited } from './invitations.ts';
import { type Missions, noProgress } from './missions.ts';
import type { RunShots } from './prizes.ts';
import type { Score } from './rankings.ts';
import { tables } from './tables.ts';

export const GUEST = 1;

export type Mail = PBPlayerMailInfo;

export interface Order {
  product_id: number;
  paid: boolean;
  /** Time of the order, in seconds since 1970. */
  time: number;
}

/** Everything that the server stores about a player. Many fields have the same names as in the login response. */
export interface Account {
  uid: UserId;
  /** Hash of the player's login code. The code itself isn't stored, because it works like a password. */
  key: string;
  /** Kind of login: 1 is a guest, 4 is WeChat in the mini-game, 11 is WeChat in the phone app, 16 is Huawei. */
  login_type: number;
  user: Pick<
    PBUserInfo,
    | 'nick_name'
    | 'head_image'
    | 'gold'
    | 'diamond'
    | 'vip_level'
    | 'vip_exp'
    | 'pay_pao2'
    | 'guide_data'
    | 'b_first_login'
    | 'daily_sign_time'
    | 'daily_sign_day'
    | 'micro_wechat_auth'
    | 'invite_code'
    | 'draw_exchanged'
    | 'real_name'
    | 'total_hit_liquan'
  >;
  /** Counts by item id. Gold and diamonds are in `user`. */
  items: Record<number, number>;
  /** The player's last treasure run, which is a round in the timed room. Empty if there was none. */
  xjdb_rooms: PBPlayerXjdbRoomItem[];
  run_shots: RunShots;
  /** How often the player took relief gold on the day `day`. */
  relief: { day: number; taken: number };
  orders: Record<string, Order>;
  buy_items: Pick<PBPlayerBuyItem, 'product_id' | 'buy_time' | 'buy_count'>[];
  /** Payments of one day, in fen, and the rewards claimed for them. */
  recharge: { day: number } & PBPlayerActivityTotalRechargeData;
  mails: Mail[];
  /** Id of the newest mail. Ids aren't reused when mails are deleted. */
  last_mail_id: number;
  /** How many of each prize the player got in the exchange on `day`. The keys of `counts` are exchange ids. */
  exchanged: { day: number; counts: Record<number, number> };
  /** The player's latest exchanges, newest first. */
  exchange_records: PBExchangeRecord[];
  /** Delivery address for prizes. Never show it to other players or write it to a log. */
  address: PBExchangeAddress | null;
  missions: Missions;
  invitation: Invitation;
  total_fire_gold: number;
  scores: Score[];
  /** Progress towards the next draw, for each room with a prize wheel. */
  draws: PBPlayerCollectRoomDrawItem[];
}

/** The fields that a new account needs. All others get start values. */
export type AccountNames = Pick<Account, 'uid' | 'key' | 'login_type'>;

function ownedAtFirst() {
  const given = tables.GetPlayerInitData()?.item ?? [];
  const counts = given.map(({ Item_id, Item_count }) => [Number(Item_id), Number(Item_count)]);
  const { [ITEM_ID.GOLD]: gold = 0, [ITEM_ID.DIAMOND]: diamond = 0, ...items } = Object.fromEntries(counts);
  return { gold, diamond, items };
}

/** Adds start values for all fields that are missing in a record, including those of `user`. */
export function completeAccount(record: AccountNames & Partial<Account>): Account {
  const { gold, diamond, items } = ownedAtFirst();
  // removes blank addresses, which older versions accepted
  const address = record.address?.address.trim() ? record.address : null;
  return {
    items,
    xjdb_rooms: [],
    run_shots: { cost: 0, won: 0 },
    relief: { day: 0, taken: 0 },
    orders: {},
    buy_items: [],
    recharge: { day: 0, money: 0, reward_states: [] },
    mails: [],
    last_mail_id: 0,
    exchanged: { day: 0, counts: {} },
    exchange_records: [],
    missions: { day: noProgress(0), week: noProgress(0), online_since: 0 },
    invitation: notInvited(),
    total_fire_gold: 0,
    scores: [],
    draws: noDraws(),
    ...record,
    address,
    user: {
      nick_name: `游客${record.uid}`,
      head_image: '',
      gold,
      diamond,
      vip_level: 0,
      vip_exp: 0,
      pay_pao2: 100,
      guide_data: '',
      b_first_login: true,
      daily_sign_time: 0,
      daily_sign_day: 0,
      // true for guests, so that the game doesn't ask them for a WeChat profile
      micro_wechat_auth: record.login_type === GUEST,
      invite_code: Number(record.uid).toString(36).toUpperCase(),
      draw_exchanged: false,
      real_name: '',
      total_hit_liquan: 0,
      ...record.user,
    },
  };
}
