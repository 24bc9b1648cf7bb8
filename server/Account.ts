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

/** The login type of a web page's players. */
export const GUEST = 1;

export type Mail = PBPlayerMailInfo;

/** A payment order that this server gave to the player. */
export interface Order {
  product_id: number;
  paid: boolean;
  /** In seconds. */
  time: number;
}

/**
 * What the server keeps of a player. A section for each subject; where the login answer carries the same thing, the
 * names are those of the message.
 */
export interface Account {
  uid: UserId;
  /** A hash of the code that opens the account: the code itself is like a password. */
  key: string;
  /** Kinds as in the login request: 1 guest, 4 and 11 WeChat, 16 Huawei. */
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
  /** Counts by item id; gold and diamonds stand in `user`. */
  items: Record<number, number>;
  /** The last run in each timed room. */
  xjdb_rooms: PBPlayerXjdbRoomItem[];
  /** Gold that the shots of the last run have cost and won. */
  run_shots: RunShots;
  /** How often it was taken on which day. */
  relief: { day: number; taken: number };
  /** By order id. */
  orders: Record<string, Order>;
  /** What he has bought, and when for the last time. */
  buy_items: Pick<PBPlayerBuyItem, 'product_id' | 'buy_time' | 'buy_count'>[];
  /** Fen paid on a day, and the rewards claimed for them. */
  recharge: { day: number } & PBPlayerActivityTotalRechargeData;
  mails: Mail[];
  /** No id is used twice, even when its mail is gone. */
  last_mail_id: number;
  /** How many of each prize he has taken on a day. */
  exchanged: { day: number; counts: Record<number, number> };
  /** The newest first. */
  exchange_records: PBExchangeRecord[];
  /** Where prizes go. Nobody but its owner gets to see it, and no log. */
  address: PBExchangeAddress | null;
  missions: Missions;
  invitation: Invitation;
  /** Gold spent on shots in all. */
  total_fire_gold: number;
  /** Of the present ranking periods and those before them. */
  scores: Score[];
  /** One for each room that has draws. */
  draws: PBPlayerCollectRoomDrawItem[];
}

/** Only what names the account; every section begins with its start values. */
export type AccountNames = Pick<Account, 'uid' | 'key' | 'login_type'>;

function ownedAtFirst() {
  const given = tables.GetPlayerInitData()?.item ?? [];
  const counts = given.map(({ Item_id, Item_count }) => [Number(Item_id), Number(Item_count)]);
  const { [ITEM_ID.GOLD]: gold = 0, [ITEM_ID.DIAMOND]: diamond = 0, ...items } = Object.fromEntries(counts);
  return { gold, diamond, items };
}

/**
 * A new account, or an older record completed: a section or a field of `user` that it lacks takes its start value.
 */
export function completeAccount(record: AccountNames & Partial<Account>): Account {
  const { gold, diamond, items } = ownedAtFirst();
  // blanks were taken once, and nothing can be sent there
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
      // Without "-" and "|": the client's login history uses both between names.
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
      // there is nothing to grant on a web page
      micro_wechat_auth: record.login_type === GUEST,
      invite_code: Number(record.uid).toString(36).toUpperCase(),
      draw_exchanged: false,
      real_name: '',
      total_hit_liquan: 0,
      ...record.user,
    },
  };
}
