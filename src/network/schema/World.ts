// Generated from World.proto by `npm run content`. Edit that file, not this one.
// biome-ignore-all format: one line for each class

/** A number up to 9007199254740991, or a larger one as a string of digits. 0 is no player. */
export type UserId = number | string;

/**
 * Responses carry this as `ret`, and that field can be null. A missing `ret` counts as success for
 * the login, so check for null before reading the code. The codes are listed in `emResponseCode`,
 * for example 102 for `CODE_GOLD_NOT_ENOUGH`.
 */
export interface PBResult {
  /** 0 for success. */
  err_code: number;
  err_msg: string;
}

/** An item and a count. */
export interface PBGetItemInfo {
  item_id: number;
  /**
   * What is counted depends on the message around it. In `update_items` of
   * PbCsGameExchangeByLotteryResMsg it is the player's new count, so adding it to the old count
   * would be wrong.
   */
  item_count: number;
}

/**
 * Wraps a list in a class of its own, so that a field such as `reward` or `attachs` can be null. A
 * plain list field in these types has no null.
 */
export interface PBGetItemList {
  items: PBGetItemInfo[];
}

/** An item that the player owns. */
export interface PBPlayerItemInfo {
  item_id: number;
  /**
   * The new total in PbCsPlayerItemsBroadMsg and the remaining total in PbCsGameBagZengSongResMsg,
   * so there it replaces the known count. The name differs from `item_count` in PBGetItemInfo,
   * which matters for code that handles both classes.
   */
  count: number;
  expire_time: number;
}

/**
 * Used for the player's items at login and also for the `drops` of hits and used items in a room.
 * The field that holds it can be null in each case.
 */
export interface PBPlayerItemList {
  items: PBPlayerItemInfo[];
}

/**
 * Sent with an exchange (110050) or alone (110052), and returned by 110053. In all three messages
 * the whole address can be null.
 */
export interface PBExchangeAddress {
  name: string;
  phone: string;
  address: string;
}

/**
 * Comes as a list at login, in `buy_info`, and singly with a purchase, in `buy_item_info` of
 * PbCsGamePlayerShopPurchaseMsg. `product_id` tells which entry of the list a single one belongs
 * to.
 */
export interface PBPlayerBuyItem {
  product_id: number;
  buy_time: number;
  buy_count: number;
  effect_end_time: number;
  reward_time: number;
  yaoyiyao_boxid: number;
  yaoyiyap_cnt: number;
  yaoyiyap_fresh_time: number;
}

export interface PBPlayerTask {
  /**
   * Request 110137 names the task by this number, in its field `task_id`.
   */
  id: number;
  /** Progress. */
  count: number;
  /** True if the player has claimed the reward. */
  reward: boolean;
}

/**
 * PBPlayerTaskInfo holds one for the day and one for the week. PBCsGameTaskCompleteMsg has the
 * same fields except `reward_points`, so an update from it must leave the opened boxes as they
 * are.
 */
export interface PBPlayerTypeTask {
  /** See `emTaskDurationType`. */
  dtype: number;
  update_time: number;
  task_arr: PBPlayerTask[];
  /** Points of the reward boxes that the player has opened. */
  reward_points: number[];
}

/**
 * The login delivers a list of these in `xjdb_rooms`, and PbCsGameEnterRoomResMsg a single one in
 * `xjdb_room`, which can be null. `room_type` tells the entries apart.
 */
export interface PBPlayerXjdbRoomItem {
  room_type: number;
  play_second: number;
  /** Can be negative. */
  total_gold_change: number;
}

/**
 * The player's progress towards the prize wheel in one type of room. It comes as a list on
 * entering a room and singly with shots, hits and draws; PBDrawConfigInfo has the matching
 * settings for the same `room_type`.
 */
export interface PBPlayerCollectRoomDrawItem {
  room_type: number;
  rewarded: boolean;
  draw_lv: number;
  draw_cost: number;
}

export interface PBShareVipLevel {
  vip_lv: number;
  reach_time: number;
}

/**
 * Because this is a class, `share_data` can be null, which is a different state from a
 * `reward_vip_level` of 0.
 */
export interface PBShareData {
  reward_vip_level: number;
}

/**
 * PbCsGamePlayerSendShareInfoMsg sends a list of these, PbCsGamePlayerSendShareNotifyMsg a single
 * one. Match them by `uid`; it can be a number or a string of digits, so a lookup has to use the
 * same form on both sides.
 */
export interface PBShareInfoItem {
  uid: UserId;
  nick_name: string;
  create_time: number;
  vip_level: number;
  vip_lv_info: PBShareVipLevel[];
  share_data: PBShareData | null;
}

/** The announcements that are requested over HTTP have the same fields. */
export interface PBSysAnnouncementItem {
  id: number;
  /** 1 if the announcement is withdrawn. */
  status: number;
  level: number;
  /**
   * Marked `n?` in `classes`, so a missing value is null and can be told from 0. The other numbers
   * here have no such mark.
   */
  atype: number | null;
  write_time: number;
  end_time: number;
  title: string;
  /** Lines are separated by "\r\n". */
  text: string;
}

/**
 * To see whether a level is claimed, look for its `money` in `reward_states`. With 600 in that
 * list, the level of 6 yuan is claimed; with `money` at 1000, a level of 1000 or less is reached.
 */
export interface PBPlayerActivityTotalRechargeData {
  /** Paid today, in fen (0.01 yuan). */
  money: number;
  /** Payments required for the rewards that the player has claimed, in fen. */
  reward_states: number[];
}

/**
 * The player's own part of an activity; the conditions and rewards are in PBActivityInfo. The two
 * come together in PBClientActivityInfo, and PBCsWorldActivityPlayerInfoChangedMsg sends this part
 * without the settings.
 */
export interface PBPlayerActivityInfo {
  total_recharge_data: PBPlayerActivityTotalRechargeData | null;
}

/**
 * Serves both as a row of a ranking and as the player's own entry in `self_rank_item`. Code that
 * sorts by `ranking` has to treat 0 apart, or such an entry would come first.
 */
export interface PBYundingZhengBaRankItem {
  uid: UserId;
  name: string;
  /** 0 if the player is not in the ranking. */
  ranking: number;
  reward: PBGetItemList | null;
  score: number;
  vip_level: number;
  headurl: string;
}

/** Message id 1, the heartbeat. Request and response are empty. */
export type PbCsPlayerHeartBeatResMsg = Record<never, never>;

/** Message id 100002. */
export interface PbCsPlayerLoginReqMsg {
  /** See `emLoginType`. */
  login_type: number;
  /**
   * LoginState keeps values with the same names as several fields here, such as `account`, `uid`,
   * `token` and `tp_data`; the nickname is `nick` there and `nick_name` here.
   */
  account: string;
  version: string;
  uid: UserId;
  token: string;
  /** See `emDeviceType`. */
  device: number;
  invite_uid: UserId;
  platform: string;
  fresh_token: string;
  nick_name: string;
  /** See `emSex`. */
  sex: number;
  login_head: PBLoginHead | null;
  tp_data: string;
}

/**
 * Describes the app and the device for the login. Each field is text, including the versions, so
 * compare versions by their parts: as text, "10.0" sorts before "9.0".
 */
export interface PBLoginHead {
  pkg: string;
  os_type: string;
  orign_app_version: string;
  app_version: string;
  os_version: string;
  carrier: string;
  device_type: string;
  device_brand: string;
  device_model: string;
  app_id: string;
}

/** Message id 110001. */
export interface PbCsGameEnterRoomReqMsg {
  room_type: number;
  enter: boolean;
  ready: boolean;
}

/** Message id 110003. */
export interface PbCsGameBagZengSongReqMsg {
  /**
   * A gift is one of the requests that block touches until a response comes. After a reconnect
   * TNetWorkWaitLogic does not send it again, since a second copy could give the items away twice.
   */
  item_id: number;
  count: number;
  /** Id of the player who gets the item. */
  zs_uid: UserId;
}

/** Message id 110008. */
export interface PbCsGamePlayerReadMailReqMsg {
  /**
   * The response contains only `ret`, so the client must remember this id itself to know which
   * mail was read.
   */
  mail_id: number;
}

/** Message id 110009. */
export interface PbCsGamePlayerAttachMailReqMsg {
  /** 0 for all mails. */
  mail_id: number;
}

/** Message id 110010. */
export interface PbCsGamePlayerDelMailReqMsg {
  /** 0 for all mails that are read and have no unclaimed attachments. */
  mail_id: number;
}

/** Message id 110011. */
export interface PbCsGameGetPlayerInfoReqMsg {
  /**
   * Kept as a string of digits above 9007199254740991, since a JavaScript number would round it:
   * 9007199254740993 becomes 9007199254740992.
   */
  uid: UserId;
}

/** Message id 110022. */
export type PbCsGameDoleLeftCountReqMsg = Record<never, never>;

/** Message id 110023. */
export type PbCsGameTakeDoleReqMsg = Record<never, never>;

/** Message id 110050. */
export interface PbCsGameExchangeByLotteryReqMsg {
  /**
   * Identifies the offer. The same number appears in PBExchangeConfigItem, which says how many
   * pieces are left, and in PBExchangeRecord for past exchanges.
   */
  exchange_id: number;
  quantity: number;
  address: PBExchangeAddress | null;
}

/** Message id 110051. */
export type PbCsGameExchangeRecordReqMsg = Record<never, never>;

/** Message id 110052. */
export interface PbCsGameExchangeAddInfoReqMsg {
  address: PBExchangeAddress | null;
}

/** Message id 110053. */
export type PbCsGameExchangeGetInfoReqMsg = Record<never, never>;

/** Message id 110069. */
export interface PbCsGamePlayerGetShareAwardsReqMsg {
  award_id: number;
  reward_uid: UserId;
}

/** Message id 110103. */
export interface PBCsGameYundingZhengBaGetRankReqMsg {
  /** See `emYundingZhengBaRankType`. */
  rtype: number;
  count: number;
}

/** Message id 110104. */
export interface PBCsGamePayGetOrderReqMsg {
  /**
   * The response returns the order in `order_info`, again with `product_id` and `pay_type`. The
   * purchase itself is reported by another message, 110061.
   */
  product_id: number;
  /** See `emPayType`. */
  pay_type: number;
  /** See `emPayReason`. */
  pay_reason: number;
  pay_seq: number;
}

/** Message id 110106. */
export type PBCsGameNoticeEnterMainSceneReqMsg = Record<never, never>;

/** Message id 110109. */
export type PBCsGameExchangeConfigReqMsg = Record<never, never>;

/** Message id 110115. */
export interface PBCsGameRealNameAuthMsg {
  /**
   * The answer comes under another id, 110116, as PBCsGameRealNameAuthRetMsg. Code that waits for
   * a response with the request's own id would wait in vain.
   */
  name: string;
  identity: string;
}

/** Message id 110129. */
export type PBCsGameStarPlayerRankInfoReqMsg = Record<never, never>;

/** Message id 110132. */
export interface PBCsGameUploadGuideDataReqMsg {
  /** Replaces the stored text. */
  guide_data: string;
}

/** Message id 110134. */
export interface PBCsGameShopExchangeDeliveryReqMsg {
  product_id: number;
}

/** Message id 110135. */
export interface PBCsGameAddInviteCodeReqMsg {
  /**
   * The `invite_code` of another player. The response has the same class as the one for 110069, so
   * both are checked for success in the same way, by their `items`.
   */
  code: string;
}

/** Message id 110136. */
export type PBCsGameDailySignReqMsg = Record<never, never>;

/** Message id 110137. */
export interface PBCsGameTaskPointReqMsg {
  /**
   * Tasks of the day and of the week are in separate lists, so the request names both the task and
   * its kind.
   */
  task_id: number;
  /** See `emTaskDurationType`. */
  task_d_type: number;
}

/** Message id 110138. */
export interface PBCsGameTaskRewardReqMsg {
  /** Points that the reward box requires. They identify the box. */
  points: number;
  /** See `emTaskDurationType`. */
  task_d_type: number;
}

/** Message id 110140. */
export interface PBCsGameMicroWechatAuthReqMsg {
  raw_data: string;
}

/** Message id 120003. */
export interface PBCsRoomPlayerChangePaoReqMsg {
  /** The bet itself, not its index. */
  pao: number;
}

/** Message id 120004. To refuse a shot, the server sends this message back with the same `bullet_id`. */
export interface PBCsRoomPlayerBulletReqMsg {
  /**
   * Links the messages about a shot: the hit in 120006 and the broadcasts 120005 and 120007 carry
   * this number too.
   */
  bullet_id: number;
  /** See `emBulletType`. */
  bullet_type: number;
  /** Only set while the rage skill is active. */
  client_bullet_type: number;
  rotation_angle: number;
  /**
   * A number here, while PBRoomFishInfo and the hit messages have `fish_id` as text. Convert
   * before a lookup: a map with the key '17' has no entry for 17.
   */
  fish_id: number;
}

/** Message id 120006. */
export interface PBCsRoomPlayerHitReqMsg {
  bullet_id: number;
  fish_id: string;
}

/** Message id 120009. */
export interface PBCsRoomPlayerUseItemReqMsg {
  item_id: number;
  /**
   * The two target fields differ in kind: `fish_id` is one number, `scene_fish_ids` is a list of
   * texts. `classes` describes them in the same way, so a change of one type has to be made in
   * both places.
   */
  fish_id: number;
  item_count: number;
  scene_fish_ids: string[];
}

/** Message id 120025. */
export type PBCsRoomPayPaoLevelUpReqMsg = Record<never, never>;

/** Message id 120027. */
export type PBCsRoomDrawRewardReqMsg = Record<never, never>;

/** Message id 120028. */
export type PBCsRoomSyncRoomInfoReqMsg = Record<never, never>;

/** Message id 130002. */
export interface PBCsWorldActivityTotalRechargeRewardReqMsg {
  /**
   * The `id` of PBActivityInfo. Together with `money`, which is the `money` of one level, it
   * identifies the reward, so both have to be copied from the settings exactly.
   */
  activity_id: number;
  /** Sum of payments that the reward requires, in fen (0.01 yuan). */
  money: number;
}

/** Message id 100002. The login is successful if `ret` is missing. */
export interface PbCsPlayerLoginResMsg {
  ret: PBResult | null;
  user_info: PBUserInfo | null;
  player_item_info: PBPlayerItemList | null;
  buy_info: PBPlayerBuyInfo | null;
  config_info: PBUserConfigInfo | null;
}

export interface PBPlayerBuyInfo {
  buy_items: PBPlayerBuyItem[];
}

export interface PBUserConfigInfo {
  shop_items: PBShopConfigItem[];
  ydzb_open_ranks: number[];
  room_items: PBRoomConfigItem[];
}

export interface PBShopConfigItem {
  product_id: number;
  open: boolean;
}

export interface PBRoomConfigItem {
  /**
   * Optional (`n?`), so null means that no room was given, and 0 stays usable as a room type.
   */
  room_type: number | null;
  vip_level: number;
  open_times: string;
  min_golds: number;
}

/**
 * The state of the player at login. Later messages change parts of it: 120005 and 120007 send
 * gold, 110061 sends VIP values, and 120025 sends the highest bet.
 */
export interface PBUserInfo {
  uid: UserId;
  nick_name: string;
  /** Address of the picture. Can be empty. */
  head_image: string;
  /**
   * Later values of gold in a room are complete amounts and not differences, so they replace this
   * one if their `uid` is this player's: 500 followed by a shot's broadcast with 480 leaves 480.
   */
  gold: number;
  diamond: number;
  vip_level: number;
  /** Sum of the player's payments, in yuan. */
  vip_exp: number;
  /** The highest unlocked bet. */
  pay_pao2: number;
  /** Numbers of the guides that the player has seen, separated by "|". */
  guide_data: string;
  b_first_login: boolean;
  /** Empty until the player has registered it. */
  real_name: string;
  /** Tickets that the player has won so far. */
  total_hit_liquan: number;
  draw_exchanged: boolean;
  xjdb_rooms: PBPlayerXjdbRoomItem[];
  daily_sign_time: number;
  daily_sign_day: number;
  task_info: PBPlayerTaskInfo | null;
  micro_wechat_auth: boolean;
  /** The code that this player gives to friends. */
  invite_code: string;
  /** The player who has invited this one, or 0. */
  invite_uid: UserId;
}

/**
 * Both parts can be null. Their `dtype` uses the numbers of `emTaskDurationType`, 1 for the day
 * and 2 for the week, which differ from those of the rankings.
 */
export interface PBPlayerTaskInfo {
  day_tasks: PBPlayerTypeTask | null;
  week_tasks: PBPlayerTypeTask | null;
}

/** Message id 100004. */
export interface PBCsPlayerKickMsg {
  /**
   * Null is possible, so a kick need not come with data about a ban. `close_end_time` has to be
   * checked as well, because 0 there also means no ban.
   */
  close_info: PBAccountCloseInfo | null;
}

export interface PBAccountCloseInfo {
  /** 0 for no ban, -1 for a permanent ban. */
  close_end_time: number;
  close_reason: string;
}

/** Message id 110001. `room_players` and the fields below it are only set if `enter` and `ready` are true. */
export interface PbCsGameEnterRoomResMsg {
  ret: PBResult | null;
  enter: boolean;
  ready: boolean;
  room_type: number;
  xjdb_room: PBPlayerXjdbRoomItem | null;
  room_players: PBRoomPlayerInfo[];
  /**
   * Optional (`n?`), so null can be told from a scene with the number 0. A check for truth would
   * confuse the two.
   */
  cur_scene_id: number | null;
  /** Frames since the wave began. */
  time_offset: number;
  /**
   * Despite the name, these are whole descriptions of the targets in the room and not only ids.
   * Together with `cur_scene_id` and `time_offset` they describe the wave that is already running.
   */
  fish_ids: PBRoomFishInfo[];
  draw_info: PBPlayerCollectRoomDrawItem[];
  draw_config_info: PBDrawConfigInfo[];
  /**
   * The hit broadcast 120007 has a field with the same name, so the value from entering is only a
   * starting point.
   */
  total_fire_gold: number;
  unlock_paobei_cfg: PBUnlockPaoBeiItem[];
}

/**
 * The amounts on entering. From then on the broadcasts for shots and hits give a player's gold,
 * matched by `uid`; they have no field for diamonds.
 */
export interface PBRoomPlayerInfo {
  uid: UserId;
  gold: number;
  diamond: number;
}

/**
 * One target in the room: `fish_type` is its kind and `fish_id` the single target, so several can
 * share a type, but hits refer to the id.
 */
export interface PBRoomFishInfo {
  fish_type: number;
  fish_id: string;
  /**
   * The path of the target. How far it has come follows from `left_offset`: on a track of 100
   * points, a value of 30 means that 70 points are already behind it.
   */
  track_id: number;
  /** Number of points on the track that the target has not reached yet. */
  left_offset: number;
}

/**
 * The costs in `draw_cost_arr` add up from the start. With 1000 and 3000, the first draw needs
 * 1000 gold and the second needs 2000 more, not 3000 more.
 */
export interface PBDrawConfigInfo {
  room_type: number;
  /** Total gold spent on shots until the first draw, the second draw and so on. */
  draw_cost_arr: number[];
  /** The six prizes of the prize wheel. */
  rand_item_arr: PBDrawConfigRandItem[];
}

/**
 * Has no id; a prize is known only by its position in `rand_item_arr`. A `reward_index` of 2 is
 * the third prize, so sorting or filtering the list would show the wrong one.
 */
export interface PBDrawConfigRandItem {
  item_count: number;
}

/**
 * A row ties one value of `paobei` to a VIP level and a cost. PBCsRoomPayPaoLevelUpReqMsg has no
 * fields, so the client cannot choose a row with it; the server's answer tells the new highest
 * bet.
 */
export interface PBUnlockPaoBeiItem {
  paobei: number;
  unlock_vip: number;
  unlock_cost: number;
}

/** Message id 110003. */
export interface PbCsGameBagZengSongResMsg {
  ret: PBResult | null;
  item_id: number;
  /** Number of items that the player has given away. */
  count: number;
  /** The item, with its remaining count. */
  items: PBPlayerItemInfo | null;
}

/** Message id 110004. */
export interface PbCsPlayerItemsBroadMsg {
  /** The new counts. */
  items: PBPlayerItemInfo[];
}

/** Message id 110007. */
export interface PbCsGamePlayerMailMsg {
  /** True if `mails` is the complete list. */
  login: boolean;
  /**
   * Replace the stored mails only if `login` is true. Otherwise merge these by `id`, because
   * replacing would lose the mails that are not in this message.
   */
  mails: PBPlayerMailInfo[];
}

export interface PBPlayerMailInfo {
  /**
   * Goes back to the server as `mail_id`, for reading, for claiming and for deleting. In the last
   * two cases 0 is not a single mail, so an unset id there affects more than intended.
   */
  id: number;
  title: string;
  expired_time: number;
  /** See `emMailState`. */
  state: number;
  sender_name: string;
  content: string;
  send_time: number;
  /**
   * These have the count in `count`, but the response to claiming them uses PBGetItemList with
   * `item_count`. Code that shows both has to map one onto the other.
   */
  attachs: PBPlayerItemInfo[];
  /**
   * A plain number (`n`) and not a user id (`u`), so it has no string form for large values as
   * `uid` does.
   */
  sender_id: number;
}

/** Message id 110008. */
export interface PbCsGamePlayerReadMailResMsg {
  ret: PBResult | null;
}

/** Message id 110009. */
export interface PbCsGamePlayerAttachMailResMsg {
  ret: PBResult | null;
  /** 0 for all mails. */
  mail_id: number;
  attachs: PBGetItemList | null;
}

/** Message id 110010. */
export interface PbCsGamePlayerDelMailResMsg {
  /**
   * As the response names no mail, the client must keep the `mail_id` of its request, where 0
   * means that several mails may go.
   */
  ret: PBResult | null;
}

/** Message id 110011. */
export interface PbCsGameGetPlayerInfoResMsg {
  ret: PBResult | null;
  info: PBPlayerShowInfo | null;
}

export interface PBPlayerShowInfo {
  uid: UserId;
  nick_name: string;
}

/** Message id 110022. */
export interface PbCsGameDoleLeftCountResMsg {
  ret: PBResult | null;
  left_count: number;
}

/** Message id 110023. */
export interface PbCsGameTakeDoleResMsg {
  ret: PBResult | null;
  item_id: number;
  item_count: number;
  /**
   * Sent along with the items, so the client needs no second request 110022 to show the count.
   */
  left_count: number;
}

/** Message id 110050. */
export interface PbCsGameExchangeByLotteryResMsg {
  ret: PBResult | null;
  exchange_id: number;
  /** The new counts. */
  update_items: PBGetItemInfo[];
  quantity: number;
}

/** Message id 110051. */
export interface PbCsGameExchangeRecordResMsg {
  ret: PBResult | null;
  record: PBExchangeRecord[];
}

/**
 * Keeps `item_id`, `quantity` and `need_items` itself, so a record can be shown even if the offer
 * with its `exchange_id` is no longer in the settings.
 */
export interface PBExchangeRecord {
  create_timestamp: number;
  exchange_id: number;
  item_id: number;
  quantity: number;
  need_items: PBGetItemInfo[];
}

/** Message id 110052. */
export interface PbCsGameExchangeAddInfoResMsg {
  ret: PBResult | null;
}

/** Message id 110053. */
export interface PbCsGameExchangeGetInfoResMsg {
  ret: PBResult | null;
  address: PBExchangeAddress | null;
}

/** Message id 110061. */
export interface PbCsGamePlayerShopPurchaseMsg {
  /**
   * No request here has the id 110061; the server sends this message on its own. `order_info` and
   * `buy_item_info` can each be null, so handle them separately.
   */
  ret: PBResult | null;
  order_info: PBShopOrderInfo | null;
  buy_item_info: PBPlayerBuyItem | null;
  /** 0 if unchanged. */
  pay_pao2: number;
}

/**
 * A `vip_exp` of 0 must not overwrite the player's sum in PBUserInfo: with 30 known and 0
 * received, 30 stays.
 */
export interface PBShopOrderInfo {
  buy_items: PBGetItemList | null;
  product_id: number;
  /** 0 if unchanged. */
  vip_exp: number;
  vip_lv: number;
  amount: number;
}

/** Message id 110068. */
export interface PbCsGamePlayerSendShareInfoMsg {
  share_item_arr: PBShareInfoItem[];
}

/** Message ids 110069 and 110135. The request has failed if `items` is empty. */
export interface PbCsGamePlayerGetShareAwardsResMsg {
  ret: PBResult | null;
  items: PBGetItemInfo[];
}

/** Message id 110070. */
export interface PbCsGamePlayerSendShareNotifyMsg {
  share_item: PBShareInfoItem | null;
}

/** Message id 110082. */
export interface PBCsGameNewAnnouncementBroadMsg {
  item: PBSysAnnouncementItem | null;
}

/** Message id 110094. */
export interface PBCsGameActivityStartBroadMsg {
  activities: PBClientActivityInfo[];
}

export interface PBClientActivityInfo {
  config_info: PBActivityInfo | null;
  player_info: PBPlayerActivityInfo | null;
}

export interface PBActivityInfo {
  /**
   * The key of an activity: 110095 ends it, 130001 updates the player's progress and 130002 claims
   * a reward, each with this number as `activity_id`. `atype` is only the kind.
   */
  id: number;
  /** See `emActivityType`. */
  atype: number;
  begin_time: number;
  end_time: number;
  /**
   * Belongs to the type `TotalRecharge` (5) and can be null. PBPlayerActivityInfo has a field with
   * the same name for the player's side, but with another class.
   */
  total_recharge_data: PBActivityTotalRechargeData | null;
}

export interface PBActivityTotalRechargeData {
  levels: PBActivityTotalRechargeDataItem[];
}

/**
 * A level is reached if the player's `money` is at least the one here. With 600 and 3000 as levels
 * and 1000 paid, only the first reward can be claimed.
 */
export interface PBActivityTotalRechargeDataItem {
  /** In fen. */
  money: number;
  reward_items: PBGetItemInfo[];
}

/** Message id 110095. */
export interface PBCsGameActivityEndBroadMsg {
  activity_id: number;
}

/** Message id 110103. */
export interface PBCsGameYundingZhengBaGetRankResMsg {
  ret: PBResult | null;
  rank_arr: PBYundingZhengBaRankInfo[];
}

/**
 * `rtype` and `last` together tell which ranking this is: 1 with `last` true is the previous week,
 * 1 with false the current one. Using `rtype` alone as a key would mix the two.
 */
export interface PBYundingZhengBaRankInfo {
  /** See `emYundingZhengBaRankType`. */
  rtype: number;
  /** True for the previous day, week or month. */
  last: boolean;
  arr: PBYundingZhengBaRankItem[];
  /**
   * The player's own entry can be missing altogether (null) or present with a `ranking` of 0; in
   * both cases there is no place to show.
   */
  self_rank_item: PBYundingZhengBaRankItem | null;
}

/** Message id 110104. */
export interface PBCsGamePayGetOrderResMsg {
  ret: PBResult | null;
  order_info: PBPlayerOrderInfo | null;
  pre_order_info: string;
}

/**
 * `info_id` holds bytes, but PendingOrders stores ids as strings, so the bytes have to be turned
 * into text first. For ASCII each byte is one character: 65 and 49 give "A1".
 */
export interface PBPlayerOrderInfo {
  /** The order's id as ASCII text. */
  info_id: Uint8Array;
  /** In fen. */
  amount: number;
  product_id: number;
  /** See `emPayType`. */
  pay_type: number;
}

/** Message id 110109. */
export interface PBCsGameExchangeConfigResMsg {
  ret: PBResult | null;
  /** JSON list of rows that replace rows of `exchange.json`. Can be empty. */
  exchange_json_data: string;
  items: PBExchangeConfigItem[];
}

/** How many pieces of a prize are left today: for all players together, and for this player. Negative if unlimited. */
export interface PBExchangeConfigItem {
  exchange_id: number;
  /**
   * Drop a negative value before taking the smaller of the two limits. With 5 and 2 the player can
   * get 2 more; with -1 and 2 also 2, whereas a plain minimum would give -1.
   */
  left_count: number;
  personal_left_count: number;
}

/** Message id 110116. */
export interface PBCsGameRealNameAuthRetMsg {
  ret: PBResult | null;
}

/** Message id 110129. */
export interface PBCsGameStarPlayerRankInfoResMsg {
  ret: PBResult | null;
  infos: PBStarPlayerRankInfo[];
}

export interface PBStarPlayerRankInfo {
  /** See `emStarPlayerType`. */
  rtype: number;
  players: PBStarPlayerInfo[];
}

export interface PBStarPlayerInfo {
  uid: UserId;
  nick_name: string;
  head_image: string;
  vip_level: number;
}

/** Message id 110133. */
export interface PBCsGamePmdBroadMsg {
  /** Text with markup. */
  content: string;
}

/** Message id 110136. */
export interface PBCsGameDailySignResMsg {
  ret: PBResult | null;
  items: PBGetItemInfo[];
}

/** Message id 110137. */
export interface PBCsGameTaskPointResMsg {
  ret: PBResult | null;
  /**
   * Together with `task_d_type` this names the task, so `reward` can be set on the right entry
   * without remembering the request.
   */
  task_id: number;
  /** See `emTaskDurationType`. */
  task_d_type: number;
  items: PBGetItemInfo[];
}

/** Message id 110138. */
export interface PBCsGameTaskRewardResMsg {
  ret: PBResult | null;
  /**
   * The response returns the `points` of the box, so they can be added to `reward_points` of the
   * day or the week.
   */
  points: number;
  /** See `emTaskDurationType`. */
  task_d_type: number;
  items: PBGetItemInfo[];
}

/** Message id 110139. */
export interface PBCsGameTaskCompleteMsg {
  /** See `emTaskDurationType`. */
  dtype: number;
  update_time: number;
  task_arr: PBPlayerTask[];
}

/** Message id 110140. */
export interface PBCsGameMicroWechatAuthResMsg {
  ret: PBResult | null;
  /** Can be empty. */
  items: PBGetItemInfo[];
}

/** Message id 120002. */
export interface PBCsRoomScenBroadMsg {
  scene_id: number;
  time_msec_offset: number;
}

/** Message id 120003. */
export interface PBCsRoomPlayerChangePaoBroadMsg {
  pao: number;
  /**
   * The message can concern another player, so compare this with the own id before changing the
   * own bet.
   */
  uid: UserId;
}

/** Message id 120005. */
export interface PBCsRoomPlayerBulletBroadMsg {
  uid: UserId;
  bullet_id: number;
  /** See `emBulletType`. */
  bullet_type: number;
  /** The bet that the player has paid for the shot. */
  count: number;
  rotation_angle: number;
  /** The player's gold after the shot. */
  gold: number;
  draw_info: PBPlayerCollectRoomDrawItem | null;
}

/** Message id 120007. */
export interface PBCsRoomPlayerHitBroadMsg {
  uid: UserId;
  bullet_id: number;
  /** The player's gold after the hit. */
  gold: number;
  fish_id: string;
  drops: PBPlayerItemList | null;
  draw_info: PBPlayerCollectRoomDrawItem | null;
  total_fire_gold: number;
}

/** Message id 120009. Only sent if the item could not be used. */
export interface PBCsRoomPlayerUseItemResMsg {
  /**
   * Success is reported by another message, 120010, so code that waits only for this one would
   * never learn of it.
   */
  item_id: number;
  item_count: number;
  fish_id: number;
}

/** Message id 120010. */
export interface PBCsRoomPlayerUseItemBroadMsg {
  item_info: PBRoomUseItemInfo | null;
}

export interface PBRoomUseItemInfo {
  item_id: number;
  item_count: number;
  drops: PBPlayerItemList | null;
  fixed_fishs: PBRoomFixedFish[];
  uid: UserId;
  fish_id: number;
  /** Time of use, in milliseconds since 1970 UTC. */
  use_msec: number;
}

/**
 * Wraps one id. The id is text, as in PBRoomFishInfo, but `fish_id` of PBRoomUseItemInfo is a
 * number, so the two cannot be compared directly.
 */
export interface PBRoomFixedFish {
  fish_id: string;
}

/** Message id 120011. */
export interface PBCsRoomOverTimePlayerKickMsg {
  /** See `emRoomKickType`. */
  kick_code: number;
}

/** Message id 120025. */
export interface PBCsRoomPayPaoLevelUpResMsg {
  ret: PBResult | null;
  /** The new highest bet. */
  pay_pao: number;
}

/** Message id 120027. */
export interface PBCsRoomDrawRewardResMsg {
  ret: PBResult | null;
  /** Index of the prize in `rand_item_arr`. */
  reward_index: number;
  draw_info: PBPlayerCollectRoomDrawItem | null;
}

/** Message id 120028. */
export interface PBCsRoomSyncRoomInfoResMsg {
  ret: PBResult | null;
  /** Frames since the wave began. */
  time_offset: number;
  /**
   * Not in the unit of `time_offset`, which counts frames; compare `play_second` in
   * PBPlayerXjdbRoomItem.
   */
  xjdb_play_second: number;
}

/** Message id 130001. */
export interface PBCsWorldActivityPlayerInfoChangedMsg {
  /**
   * Has no id of its own, so `activity_id` is needed to find the activity whose progress it
   * replaces.
   */
  player_info: PBPlayerActivityInfo | null;
  activity_id: number;
}

/** Message id 130002. */
export interface PBCsWorldActivityTotalRechargeRewardResMsg {
  ret: PBResult | null;
  reward_items: PBGetItemInfo[];
  activity_id: number;
  /**
   * The `money` of the claimed level. Adding it to the player's `reward_states` marks the reward
   * as claimed.
   */
  money: number;
}

/** All classes by name. */
export interface Messages {
  /**
   * `classes` is typed as a record over these keys, so a class that is added here without an entry
   * there, or the reverse, does not compile. The compiler does not compare the field lists,
   * though: names, kinds and optional marks in `classes` have to be kept equal to the interfaces
   * by other means.
   */
  PBResult: PBResult;
  PBGetItemInfo: PBGetItemInfo;
  PBGetItemList: PBGetItemList;
  PBPlayerItemInfo: PBPlayerItemInfo;
  PBPlayerItemList: PBPlayerItemList;
  PBExchangeAddress: PBExchangeAddress;
  PBPlayerBuyItem: PBPlayerBuyItem;
  PBPlayerTask: PBPlayerTask;
  PBPlayerTypeTask: PBPlayerTypeTask;
  PBPlayerXjdbRoomItem: PBPlayerXjdbRoomItem;
  PBPlayerCollectRoomDrawItem: PBPlayerCollectRoomDrawItem;
  PBShareVipLevel: PBShareVipLevel;
  PBShareData: PBShareData;
  PBShareInfoItem: PBShareInfoItem;
  PBSysAnnouncementItem: PBSysAnnouncementItem;
  PBPlayerActivityTotalRechargeData: PBPlayerActivityTotalRechargeData;
  PBPlayerActivityInfo: PBPlayerActivityInfo;
  PBYundingZhengBaRankItem: PBYundingZhengBaRankItem;
  PbCsPlayerHeartBeatResMsg: PbCsPlayerHeartBeatResMsg;
  PbCsPlayerLoginReqMsg: PbCsPlayerLoginReqMsg;
  PBLoginHead: PBLoginHead;
  PbCsGameEnterRoomReqMsg: PbCsGameEnterRoomReqMsg;
  PbCsGameBagZengSongReqMsg: PbCsGameBagZengSongReqMsg;
  PbCsGamePlayerReadMailReqMsg: PbCsGamePlayerReadMailReqMsg;
  PbCsGamePlayerAttachMailReqMsg: PbCsGamePlayerAttachMailReqMsg;
  PbCsGamePlayerDelMailReqMsg: PbCsGamePlayerDelMailReqMsg;
  PbCsGameGetPlayerInfoReqMsg: PbCsGameGetPlayerInfoReqMsg;
  PbCsGameDoleLeftCountReqMsg: PbCsGameDoleLeftCountReqMsg;
  PbCsGameTakeDoleReqMsg: PbCsGameTakeDoleReqMsg;
  PbCsGameExchangeByLotteryReqMsg: PbCsGameExchangeByLotteryReqMsg;
  PbCsGameExchangeRecordReqMsg: PbCsGameExchangeRecordReqMsg;
  PbCsGameExchangeAddInfoReqMsg: PbCsGameExchangeAddInfoReqMsg;
  PbCsGameExchangeGetInfoReqMsg: PbCsGameExchangeGetInfoReqMsg;
  PbCsGamePlayerGetShareAwardsReqMsg: PbCsGamePlayerGetShareAwardsReqMsg;
  PBCsGameYundingZhengBaGetRankReqMsg: PBCsGameYundingZhengBaGetRankReqMsg;
  PBCsGamePayGetOrderReqMsg: PBCsGamePayGetOrderReqMsg;
  PBCsGameNoticeEnterMainSceneReqMsg: PBCsGameNoticeEnterMainSceneReqMsg;
  PBCsGameExchangeConfigReqMsg: PBCsGameExchangeConfigReqMsg;
  PBCsGameRealNameAuthMsg: PBCsGameRealNameAuthMsg;
  PBCsGameStarPlayerRankInfoReqMsg: PBCsGameStarPlayerRankInfoReqMsg;
  PBCsGameUploadGuideDataReqMsg: PBCsGameUploadGuideDataReqMsg;
  PBCsGameShopExchangeDeliveryReqMsg: PBCsGameShopExchangeDeliveryReqMsg;
  PBCsGameAddInviteCodeReqMsg: PBCsGameAddInviteCodeReqMsg;
  PBCsGameDailySignReqMsg: PBCsGameDailySignReqMsg;
  PBCsGameTaskPointReqMsg: PBCsGameTaskPointReqMsg;
  PBCsGameTaskRewardReqMsg: PBCsGameTaskRewardReqMsg;
  PBCsGameMicroWechatAuthReqMsg: PBCsGameMicroWechatAuthReqMsg;
  PBCsRoomPlayerChangePaoReqMsg: PBCsRoomPlayerChangePaoReqMsg;
  PBCsRoomPlayerBulletReqMsg: PBCsRoomPlayerBulletReqMsg;
  PBCsRoomPlayerHitReqMsg: PBCsRoomPlayerHitReqMsg;
  PBCsRoomPlayerUseItemReqMsg: PBCsRoomPlayerUseItemReqMsg;
  PBCsRoomPayPaoLevelUpReqMsg: PBCsRoomPayPaoLevelUpReqMsg;
  PBCsRoomDrawRewardReqMsg: PBCsRoomDrawRewardReqMsg;
  PBCsRoomSyncRoomInfoReqMsg: PBCsRoomSyncRoomInfoReqMsg;
  PBCsWorldActivityTotalRechargeRewardReqMsg: PBCsWorldActivityTotalRechargeRewardReqMsg;
  PbCsPlayerLoginResMsg: PbCsPlayerLoginResMsg;
  PBPlayerBuyInfo: PBPlayerBuyInfo;
  PBUserConfigInfo: PBUserConfigInfo;
  PBShopConfigItem: PBShopConfigItem;
  PBRoomConfigItem: PBRoomConfigItem;
  PBUserInfo: PBUserInfo;
  PBPlayerTaskInfo: PBPlayerTaskInfo;
  PBCsPlayerKickMsg: PBCsPlayerKickMsg;
  PBAccountCloseInfo: PBAccountCloseInfo;
  PbCsGameEnterRoomResMsg: PbCsGameEnterRoomResMsg;
  PBRoomPlayerInfo: PBRoomPlayerInfo;
  PBRoomFishInfo: PBRoomFishInfo;
  PBDrawConfigInfo: PBDrawConfigInfo;
  PBDrawConfigRandItem: PBDrawConfigRandItem;
  PBUnlockPaoBeiItem: PBUnlockPaoBeiItem;
  PbCsGameBagZengSongResMsg: PbCsGameBagZengSongResMsg;
  PbCsPlayerItemsBroadMsg: PbCsPlayerItemsBroadMsg;
  PbCsGamePlayerMailMsg: PbCsGamePlayerMailMsg;
  PBPlayerMailInfo: PBPlayerMailInfo;
  PbCsGamePlayerReadMailResMsg: PbCsGamePlayerReadMailResMsg;
  PbCsGamePlayerAttachMailResMsg: PbCsGamePlayerAttachMailResMsg;
  PbCsGamePlayerDelMailResMsg: PbCsGamePlayerDelMailResMsg;
  PbCsGameGetPlayerInfoResMsg: PbCsGameGetPlayerInfoResMsg;
  PBPlayerShowInfo: PBPlayerShowInfo;
  PbCsGameDoleLeftCountResMsg: PbCsGameDoleLeftCountResMsg;
  PbCsGameTakeDoleResMsg: PbCsGameTakeDoleResMsg;
  PbCsGameExchangeByLotteryResMsg: PbCsGameExchangeByLotteryResMsg;
  PbCsGameExchangeRecordResMsg: PbCsGameExchangeRecordResMsg;
  PBExchangeRecord: PBExchangeRecord;
  PbCsGameExchangeAddInfoResMsg: PbCsGameExchangeAddInfoResMsg;
  PbCsGameExchangeGetInfoResMsg: PbCsGameExchangeGetInfoResMsg;
  PbCsGamePlayerShopPurchaseMsg: PbCsGamePlayerShopPurchaseMsg;
  PBShopOrderInfo: PBShopOrderInfo;
  PbCsGamePlayerSendShareInfoMsg: PbCsGamePlayerSendShareInfoMsg;
  PbCsGamePlayerGetShareAwardsResMsg: PbCsGamePlayerGetShareAwardsResMsg;
  PbCsGamePlayerSendShareNotifyMsg: PbCsGamePlayerSendShareNotifyMsg;
  PBCsGameNewAnnouncementBroadMsg: PBCsGameNewAnnouncementBroadMsg;
  PBCsGameActivityStartBroadMsg: PBCsGameActivityStartBroadMsg;
  PBClientActivityInfo: PBClientActivityInfo;
  PBActivityInfo: PBActivityInfo;
  PBActivityTotalRechargeData: PBActivityTotalRechargeData;
  PBActivityTotalRechargeDataItem: PBActivityTotalRechargeDataItem;
  PBCsGameActivityEndBroadMsg: PBCsGameActivityEndBroadMsg;
  PBCsGameYundingZhengBaGetRankResMsg: PBCsGameYundingZhengBaGetRankResMsg;
  PBYundingZhengBaRankInfo: PBYundingZhengBaRankInfo;
  PBCsGamePayGetOrderResMsg: PBCsGamePayGetOrderResMsg;
  PBPlayerOrderInfo: PBPlayerOrderInfo;
  PBCsGameExchangeConfigResMsg: PBCsGameExchangeConfigResMsg;
  PBExchangeConfigItem: PBExchangeConfigItem;
  PBCsGameRealNameAuthRetMsg: PBCsGameRealNameAuthRetMsg;
  PBCsGameStarPlayerRankInfoResMsg: PBCsGameStarPlayerRankInfoResMsg;
  PBStarPlayerRankInfo: PBStarPlayerRankInfo;
  PBStarPlayerInfo: PBStarPlayerInfo;
  PBCsGamePmdBroadMsg: PBCsGamePmdBroadMsg;
  PBCsGameDailySignResMsg: PBCsGameDailySignResMsg;
  PBCsGameTaskPointResMsg: PBCsGameTaskPointResMsg;
  PBCsGameTaskRewardResMsg: PBCsGameTaskRewardResMsg;
  PBCsGameTaskCompleteMsg: PBCsGameTaskCompleteMsg;
  PBCsGameMicroWechatAuthResMsg: PBCsGameMicroWechatAuthResMsg;
  PBCsRoomScenBroadMsg: PBCsRoomScenBroadMsg;
  PBCsRoomPlayerChangePaoBroadMsg: PBCsRoomPlayerChangePaoBroadMsg;
  PBCsRoomPlayerBulletBroadMsg: PBCsRoomPlayerBulletBroadMsg;
  PBCsRoomPlayerHitBroadMsg: PBCsRoomPlayerHitBroadMsg;
  PBCsRoomPlayerUseItemResMsg: PBCsRoomPlayerUseItemResMsg;
  PBCsRoomPlayerUseItemBroadMsg: PBCsRoomPlayerUseItemBroadMsg;
  PBRoomUseItemInfo: PBRoomUseItemInfo;
  PBRoomFixedFish: PBRoomFixedFish;
  PBCsRoomOverTimePlayerKickMsg: PBCsRoomOverTimePlayerKickMsg;
  PBCsRoomPayPaoLevelUpResMsg: PBCsRoomPayPaoLevelUpResMsg;
  PBCsRoomDrawRewardResMsg: PBCsRoomDrawRewardResMsg;
  PBCsRoomSyncRoomInfoResMsg: PBCsRoomSyncRoomInfoResMsg;
  PBCsWorldActivityPlayerInfoChangedMsg: PBCsWorldActivityPlayerInfoChangedMsg;
  PBCsWorldActivityTotalRechargeRewardResMsg: PBCsWorldActivityTotalRechargeRewardResMsg;
}

/**
 * The fields of each class: number, kind and name. Kinds are n (number), u (user id), t (text), f (flag), y (bytes)
 * and the names of other classes. * marks a list, ? an optional value.
 */
export const classes: Record<keyof Messages, string> = {
  PBResult: '1 n err_code,2 t err_msg',
  PBGetItemInfo: '1 n item_id,2 n item_count',
  PBGetItemList: '1 PBGetItemInfo* items',
  PBPlayerItemInfo: '1 n item_id,2 n count,3 n expire_time',
  PBPlayerItemList: '1 PBPlayerItemInfo* items',
  PBExchangeAddress: '1 t name,2 t phone,3 t address',
  PBPlayerBuyItem: '1 n product_id,2 n buy_time,3 n buy_count,4 n effect_end_time,5 n reward_time,6 n yaoyiyao_boxid,7 n yaoyiyap_cnt,8 n yaoyiyap_fresh_time',
  PBPlayerTask: '1 n id,2 n count,3 f reward',
  PBPlayerTypeTask: '1 n dtype,2 n update_time,3 PBPlayerTask* task_arr,4 n* reward_points',
  PBPlayerXjdbRoomItem: '1 n room_type,2 n play_second,3 n total_gold_change',
  PBPlayerCollectRoomDrawItem: '1 n room_type,2 f rewarded,3 n draw_lv,4 n draw_cost',
  PBShareVipLevel: '1 n vip_lv,2 n reach_time',
  PBShareData: '1 n reward_vip_level',
  PBShareInfoItem: '1 u uid,2 t nick_name,3 n create_time,4 n vip_level,5 PBShareVipLevel* vip_lv_info,6 PBShareData share_data',
  PBSysAnnouncementItem: '1 n id,2 n status,3 n level,4 n? atype,5 n write_time,6 n end_time,7 t title,8 t text',
  PBPlayerActivityTotalRechargeData: '1 n money,2 n* reward_states',
  PBPlayerActivityInfo: '1 PBPlayerActivityTotalRechargeData total_recharge_data',
  PBYundingZhengBaRankItem: '1 u uid,2 t name,3 n ranking,4 PBGetItemList reward,5 n score,6 n vip_level,7 t headurl',
  PbCsPlayerHeartBeatResMsg: '',
  PbCsPlayerLoginReqMsg: '1 n login_type,2 t account,3 t version,4 u uid,5 t token,6 n device,7 u invite_uid,8 t platform,9 t fresh_token,10 t nick_name,11 n sex,12 PBLoginHead login_head,13 t tp_data',
  PBLoginHead: '1 t pkg,2 t os_type,3 t orign_app_version,4 t app_version,5 t os_version,6 t carrier,7 t device_type,8 t device_brand,9 t device_model,10 t app_id',
  PbCsGameEnterRoomReqMsg: '1 n room_type,2 f enter,3 f ready',
  PbCsGameBagZengSongReqMsg: '1 n item_id,2 n count,3 u zs_uid',
  PbCsGamePlayerReadMailReqMsg: '1 n mail_id',
  PbCsGamePlayerAttachMailReqMsg: '1 n mail_id',
  PbCsGamePlayerDelMailReqMsg: '1 n mail_id',
  PbCsGameGetPlayerInfoReqMsg: '1 u uid',
  PbCsGameDoleLeftCountReqMsg: '',
  PbCsGameTakeDoleReqMsg: '',
  PbCsGameExchangeByLotteryReqMsg: '1 n exchange_id,2 n quantity,3 PBExchangeAddress address',
  PbCsGameExchangeRecordReqMsg: '',
  PbCsGameExchangeAddInfoReqMsg: '1 PBExchangeAddress address',
  PbCsGameExchangeGetInfoReqMsg: '',
  PbCsGamePlayerGetShareAwardsReqMsg: '1 n award_id,2 u reward_uid',
  PBCsGameYundingZhengBaGetRankReqMsg: '1 n rtype,2 n count',
  PBCsGamePayGetOrderReqMsg: '1 n product_id,2 n pay_type,3 n pay_reason,4 n pay_seq',
  PBCsGameNoticeEnterMainSceneReqMsg: '',
  PBCsGameExchangeConfigReqMsg: '',
  PBCsGameRealNameAuthMsg: '1 t name,2 t identity',
  PBCsGameStarPlayerRankInfoReqMsg: '',
  PBCsGameUploadGuideDataReqMsg: '1 t guide_data',
  PBCsGameShopExchangeDeliveryReqMsg: '1 n product_id',
  PBCsGameAddInviteCodeReqMsg: '1 t code',
  PBCsGameDailySignReqMsg: '',
  PBCsGameTaskPointReqMsg: '1 n task_id,2 n task_d_type',
  PBCsGameTaskRewardReqMsg: '1 n points,2 n task_d_type',
  PBCsGameMicroWechatAuthReqMsg: '1 t raw_data',
  PBCsRoomPlayerChangePaoReqMsg: '1 n pao',
  PBCsRoomPlayerBulletReqMsg: '1 n bullet_id,2 n bullet_type,3 n client_bullet_type,4 n rotation_angle,5 n fish_id',
  PBCsRoomPlayerHitReqMsg: '1 n bullet_id,2 t fish_id',
  PBCsRoomPlayerUseItemReqMsg: '1 n item_id,2 n fish_id,3 n item_count,4 t* scene_fish_ids',
  PBCsRoomPayPaoLevelUpReqMsg: '',
  PBCsRoomDrawRewardReqMsg: '',
  PBCsRoomSyncRoomInfoReqMsg: '',
  PBCsWorldActivityTotalRechargeRewardReqMsg: '1 n activity_id,2 n money',
  PbCsPlayerLoginResMsg: '1 PBResult ret,2 PBUserInfo user_info,3 PBPlayerItemList player_item_info,4 PBPlayerBuyInfo buy_info,5 PBUserConfigInfo config_info',
  PBPlayerBuyInfo: '1 PBPlayerBuyItem* buy_items',
  PBUserConfigInfo: '1 PBShopConfigItem* shop_items,2 n* ydzb_open_ranks,3 PBRoomConfigItem* room_items',
  PBShopConfigItem: '1 n product_id,2 f open',
  PBRoomConfigItem: '1 n? room_type,2 n vip_level,3 t open_times,4 n min_golds',
  PBUserInfo: '1 u uid,2 t nick_name,3 t head_image,4 n gold,5 n diamond,6 n vip_level,7 n vip_exp,8 n pay_pao2,9 t guide_data,10 f b_first_login,11 t real_name,12 n total_hit_liquan,13 f draw_exchanged,14 PBPlayerXjdbRoomItem* xjdb_rooms,15 n daily_sign_time,16 n daily_sign_day,17 PBPlayerTaskInfo task_info,18 f micro_wechat_auth,19 t invite_code,20 u invite_uid',
  PBPlayerTaskInfo: '1 PBPlayerTypeTask day_tasks,2 PBPlayerTypeTask week_tasks',
  PBCsPlayerKickMsg: '1 PBAccountCloseInfo close_info',
  PBAccountCloseInfo: '1 n close_end_time,2 t close_reason',
  PbCsGameEnterRoomResMsg: '1 PBResult ret,2 f enter,3 f ready,4 n room_type,5 PBPlayerXjdbRoomItem xjdb_room,6 PBRoomPlayerInfo* room_players,7 n? cur_scene_id,8 n time_offset,9 PBRoomFishInfo* fish_ids,10 PBPlayerCollectRoomDrawItem* draw_info,11 PBDrawConfigInfo* draw_config_info,12 n total_fire_gold,13 PBUnlockPaoBeiItem* unlock_paobei_cfg',
  PBRoomPlayerInfo: '1 u uid,2 n gold,3 n diamond',
  PBRoomFishInfo: '1 n fish_type,2 t fish_id,3 n track_id,4 n left_offset',
  PBDrawConfigInfo: '1 n room_type,2 n* draw_cost_arr,3 PBDrawConfigRandItem* rand_item_arr',
  PBDrawConfigRandItem: '1 n item_count',
  PBUnlockPaoBeiItem: '1 n paobei,2 n unlock_vip,3 n unlock_cost',
  PbCsGameBagZengSongResMsg: '1 PBResult ret,2 n item_id,3 n count,4 PBPlayerItemInfo items',
  PbCsPlayerItemsBroadMsg: '1 PBPlayerItemInfo* items',
  PbCsGamePlayerMailMsg: '1 f login,2 PBPlayerMailInfo* mails',
  PBPlayerMailInfo: '1 n id,2 t title,3 n expired_time,4 n state,5 t sender_name,6 t content,7 n send_time,8 PBPlayerItemInfo* attachs,9 n sender_id',
  PbCsGamePlayerReadMailResMsg: '1 PBResult ret',
  PbCsGamePlayerAttachMailResMsg: '1 PBResult ret,2 n mail_id,3 PBGetItemList attachs',
  PbCsGamePlayerDelMailResMsg: '1 PBResult ret',
  PbCsGameGetPlayerInfoResMsg: '1 PBResult ret,2 PBPlayerShowInfo info',
  PBPlayerShowInfo: '1 u uid,2 t nick_name',
  PbCsGameDoleLeftCountResMsg: '1 PBResult ret,2 n left_count',
  PbCsGameTakeDoleResMsg: '1 PBResult ret,2 n item_id,3 n item_count,4 n left_count',
  PbCsGameExchangeByLotteryResMsg: '1 PBResult ret,2 n exchange_id,3 PBGetItemInfo* update_items,4 n quantity',
  PbCsGameExchangeRecordResMsg: '1 PBResult ret,2 PBExchangeRecord* record',
  PBExchangeRecord: '1 n create_timestamp,2 n exchange_id,3 n item_id,4 n quantity,5 PBGetItemInfo* need_items',
  PbCsGameExchangeAddInfoResMsg: '1 PBResult ret',
  PbCsGameExchangeGetInfoResMsg: '1 PBResult ret,2 PBExchangeAddress address',
  PbCsGamePlayerShopPurchaseMsg: '1 PBResult ret,2 PBShopOrderInfo order_info,3 PBPlayerBuyItem buy_item_info,4 n pay_pao2',
  PBShopOrderInfo: '1 PBGetItemList buy_items,2 n product_id,3 n vip_exp,4 n vip_lv,5 n amount',
  PbCsGamePlayerSendShareInfoMsg: '1 PBShareInfoItem* share_item_arr',
  PbCsGamePlayerGetShareAwardsResMsg: '1 PBResult ret,2 PBGetItemInfo* items',
  PbCsGamePlayerSendShareNotifyMsg: '1 PBShareInfoItem share_item',
  PBCsGameNewAnnouncementBroadMsg: '1 PBSysAnnouncementItem item',
  PBCsGameActivityStartBroadMsg: '1 PBClientActivityInfo* activities',
  PBClientActivityInfo: '1 PBActivityInfo config_info,2 PBPlayerActivityInfo player_info',
  PBActivityInfo: '1 n id,2 n atype,3 n begin_time,4 n end_time,5 PBActivityTotalRechargeData total_recharge_data',
  PBActivityTotalRechargeData: '1 PBActivityTotalRechargeDataItem* levels',
  PBActivityTotalRechargeDataItem: '1 n money,2 PBGetItemInfo* reward_items',
  PBCsGameActivityEndBroadMsg: '1 n activity_id',
  PBCsGameYundingZhengBaGetRankResMsg: '1 PBResult ret,2 PBYundingZhengBaRankInfo* rank_arr',
  PBYundingZhengBaRankInfo: '1 n rtype,2 f last,3 PBYundingZhengBaRankItem* arr,4 PBYundingZhengBaRankItem self_rank_item',
  PBCsGamePayGetOrderResMsg: '1 PBResult ret,2 PBPlayerOrderInfo order_info,3 t pre_order_info',
  PBPlayerOrderInfo: '1 y info_id,2 n amount,3 n product_id,4 n pay_type',
  PBCsGameExchangeConfigResMsg: '1 PBResult ret,2 t exchange_json_data,3 PBExchangeConfigItem* items',
  PBExchangeConfigItem: '1 n exchange_id,2 n left_count,3 n personal_left_count',
  PBCsGameRealNameAuthRetMsg: '1 PBResult ret',
  PBCsGameStarPlayerRankInfoResMsg: '1 PBResult ret,2 PBStarPlayerRankInfo* infos',
  PBStarPlayerRankInfo: '1 n rtype,2 PBStarPlayerInfo* players',
  PBStarPlayerInfo: '1 u uid,2 t nick_name,3 t head_image,4 n vip_level',
  PBCsGamePmdBroadMsg: '1 t content',
  PBCsGameDailySignResMsg: '1 PBResult ret,2 PBGetItemInfo* items',
  PBCsGameTaskPointResMsg: '1 PBResult ret,2 n task_id,3 n task_d_type,4 PBGetItemInfo* items',
  PBCsGameTaskRewardResMsg: '1 PBResult ret,2 n points,3 n task_d_type,4 PBGetItemInfo* items',
  PBCsGameTaskCompleteMsg: '1 n dtype,2 n update_time,3 PBPlayerTask* task_arr',
  PBCsGameMicroWechatAuthResMsg: '1 PBResult ret,2 PBGetItemInfo* items',
  PBCsRoomScenBroadMsg: '1 n scene_id,2 n time_msec_offset',
  PBCsRoomPlayerChangePaoBroadMsg: '1 n pao,2 u uid',
  PBCsRoomPlayerBulletBroadMsg: '1 u uid,2 n bullet_id,3 n bullet_type,4 n count,5 n rotation_angle,6 n gold,7 PBPlayerCollectRoomDrawItem draw_info',
  PBCsRoomPlayerHitBroadMsg: '1 u uid,2 n bullet_id,3 n gold,4 t fish_id,5 PBPlayerItemList drops,6 PBPlayerCollectRoomDrawItem draw_info,7 n total_fire_gold',
  PBCsRoomPlayerUseItemResMsg: '1 n item_id,2 n item_count,3 n fish_id',
  PBCsRoomPlayerUseItemBroadMsg: '1 PBRoomUseItemInfo item_info',
  PBRoomUseItemInfo: '1 n item_id,2 n item_count,3 PBPlayerItemList drops,4 PBRoomFixedFish* fixed_fishs,5 u uid,6 n fish_id,7 n use_msec',
  PBRoomFixedFish: '1 t fish_id',
  PBCsRoomOverTimePlayerKickMsg: '1 n kick_code',
  PBCsRoomPayPaoLevelUpResMsg: '1 PBResult ret,2 n pay_pao',
  PBCsRoomDrawRewardResMsg: '1 PBResult ret,2 n reward_index,3 PBPlayerCollectRoomDrawItem draw_info',
  PBCsRoomSyncRoomInfoResMsg: '1 PBResult ret,2 n time_offset,3 n xjdb_play_second',
  PBCsWorldActivityPlayerInfoChangedMsg: '1 PBPlayerActivityInfo player_info,2 n activity_id',
  PBCsWorldActivityTotalRechargeRewardResMsg: '1 PBResult ret,2 PBGetItemInfo* reward_items,3 n activity_id,4 n money',
};

/**
 * These numbers go over the network, so an entry can be renamed but not renumbered. `as const`
 * gives each entry its own literal type instead of `number`. The numbering is not that of
 * `emPayType`: wechat is 4 here and 1 there, huawei is 16 here and 13 there.
 */
export const emLoginType = {
  Login_type_invalid: 0,
  Login_type_visitor: 1,
  Login_type_user: 2,
  Login_type_qq: 3,
  Login_type_wechat: 4,
  Login_type_alipay: 5,
  Login_type_bfh5: 6,
  Login_type_ymn: 7,
  Login_type_qtt: 8,
  Login_type_hjyh5: 9,
  Login_type_uc: 10,
  Login_type_wechat_mobile: 11,
  Login_type_tyy: 12,
  Login_type_sdw: 13,
  Login_type_dq: 14,
  Login_type_qh: 15,
  Login_type_huawei: 16,
} as const;

export const emDeviceType = {
  Device_type_invalid: 0,
  Device_type_android: 1,
  Device_type_ios: 2,
  Device_type_ipad: 3,
  Device_type_mac: 4,
  Device_type_windows: 5,
} as const;

export const emSex = {
  Sex_none: 0,
  Sex_male: 1,
  Sex_female: 2,
} as const;

/**
 * `TotalRecharge` (5) is the type for which the activity messages carry data; PBActivityInfo has
 * no fields for conditions or rewards of the others.
 */
export const emActivityType = {
  Invalid: 0,
  PhoneBill: 1,
  PublicNumer: 2,
  VipAuthentication: 3,
  AddQQGroup: 4,
  TotalRecharge: 5,
} as const;

/**
 * `midas` is 0, so 0 is a real choice here and not a missing value, unlike `Login_type_invalid`. A
 * check such as `if (payType)` would skip it.
 */
export const emPayType = {
  midas: 0,
  wechat: 1,
  bfh5: 2,
  ymn: 3,
  qtt: 4,
  hjyh5: 5,
  uc: 6,
  tyy: 7,
  sdw: 8,
  alipay: 9,
  dq: 10,
  qh: 11,
  wechat_public: 12,
  huawei: 13,
} as const;

export const emPayReason = {
  normal: 0,
  first_pay_liquan: 1,
} as const;

/**
 * To find new mails, test for 0. Testing for 1 to find the others would miss mails in state 2.
 */
export const emMailState = {
  mail_state_new: 0,
  mail_state_read: 1,
  mail_state_attached: 2,
} as const;

/**
 * Starts with 0 for the day, whereas `emTaskDurationType` starts with 1, so the two cannot be
 * exchanged: 1 is the week here and the day there.
 */
export const emYundingZhengBaRankType = {
  day: 0,
  week: 1,
  month: 2,
} as const;

/**
 * `over_time` is 0, so a kick for that reason cannot be found by a check for truth of `kick_code`.
 */
export const emRoomKickType = {
  over_time: 0,
  vip_room_time_out: 1,
  score_room_time_out: 2,
  xjdb_room_time_out: 3,
} as const;

export const emStarPlayerType = {
  sp_rich: 0,
  sp_active: 1,
  sp_fisher: 2,
} as const;

/**
 * 0 is reserved as invalid, so an unset value is not taken for the day.
 */
export const emTaskDurationType = {
  task_d_type_invalid: 0,
  task_d_type_day: 1,
  task_d_type_week: 2,
} as const;

export const emBulletType = {
  bullet_type_normal: 0,
  bullet_type_zuantou: 1,
  bullet_type_hongyuan: 2,
  bullet_type_missile: 3,
  bullet_type_qinglongpao: 4,
  bullet_type_yinlongpao: 5,
  bullet_type_jinlongpao: 6,
} as const;

/**
 * The numbers have gaps, for example no 195 and nothing between 10006 and 10009, so they cannot be
 * derived from the position in the list. The names with `WEB_` start at 10000, well above those
 * without it, which end at 231.
 */
export const emResponseCode = {
  CODE_SUCCESS: 0,
  CODE_SYSTEM_1: 1,
  CODE_SYSTEM_2: 2,
  CODE_SYSTEM_3: 3,
  CODE_SYSTEM_4: 4,
  CODE_SYSTEM_5: 5,
  CODE_SYSTEM_6: 6,
  CODE_SYSTEM_7: 7,
  CODE_SYSTEM_8: 8,
  CODE_SYSTEM_9: 9,
  CODE_SYSTEM_10: 10,
  CODE_SYSTEM_11: 11,
  CODE_LOGIN_TOKEN_EXPIRED: 100,
  CODE_ENTER_ROOM_GOLD_NOT_ENOUGH: 101,
  CODE_GOLD_NOT_ENOUGH: 102,
  CODE_DIAMOND_NOT_ENOUGH: 103,
  CODE_LIQUAN_NOT_ENOUGH: 104,
  CODE_CANNOT_ZENGSONG: 105,
  CODE_ITEM_NOT_ENOUGH: 106,
  CODE_ITEM_INVALID: 107,
  CODE_VIP_NOT_ENOUGH: 108,
  CODE_PLAYER_INVALID: 109,
  CODE_NO_ROUND_PLATE_CHANCE: 120,
  CODE_NO_ROUND_PLATE_CONF_ERR: 121,
  CODE_ALREADY_TAKE_REWARD: 130,
  CODE_NO_DOLE_COUNT: 131,
  CODE_ALREADY_TAKE_LOTTERY: 132,
  CODE_GAME_TODAY_GOLD_LIMIT: 133,
  CODE_NOT_ENOUGH_LOTTERY: 150,
  CODE_NON_EXISTENT_ITEM: 151,
  CODE_ILLEGAL_RANKING_TYPE: 180,
  CODE_PURCHASE_FAIL: 181,
  CODE_SHARE_AWARDS_HAVE_TAKED: 182,
  CODE_SHARE_AWARDS_TAKE_INVLID: 183,
  CODE_PAY_GET_ORDER_WAIT_TIME: 184,
  CODE_EXCHANGE_COUNT_NOT_ENOUGH: 185,
  CODE_ENTER_ROOM_TIME_LIMIT: 186,
  CODE_ENTER_ROOM_VIP_LIMIT: 187,
  CODE_CHANGE_NAME_EMPTY: 188,
  CODE_CHANGE_NAME_SAME: 189,
  CODE_CHANGE_NAME_FORBIDDEN: 190,
  CODE_CHANGE_REAL_NAME_EMPTY: 191,
  CODE_CHANGE_REAL_NAME_FORBIDDEN: 192,
  CODE_CHANGE_REAL_NAME_ID_INVALIDE: 193,
  CODE_CHANGE_TELEPHONE_EMPTY: 194,
  CODE_CHANGE_TELEPHONE_INVALID: 196,
  CODE_CHANGE_NAME_NO_ENOUGH_DIAMOND_TO_CHANGE_NAME: 197,
  CODE_CHANGE_NAME_ALREADY_REGISTERED: 198,
  CODE_CHANGE_ID_CARD_INVAILD: 199,
  CODE_CHANGE_PHONE_INVALID: 200,
  CODE_CHANGE_REAL_NAME_LESS_CAHRACTER: 201,
  CODE_CHANGE_REAL_NAME_SPECIAL_CAHRACTER: 202,
  CODE_CHANGE_REAL_NAME_LINE_FEED: 203,
  CODE_SET_PHONE_NUM_CODE_INVALID: 204,
  CODE_CHANGE_PASSWORD_NICKNAME_NOT_CORRECT: 205,
  CODE_CHANGE_PASSWORD_NICKNAME_INVALID: 206,
  CODE_CHANGE_PASSWORD_PHONE_CODE_INVALID: 207,
  CODE_CHANGE_NAME_NO_ENOUGH_GOLD_TO_CHANGE_NAME: 208,
  CODE_SET_REAL_NAME_ALREADY: 209,
  CODE_REQUEST_CHANGE_PASSWD_PHONE_INVALID: 210,
  CODE_REQUEST_CHANGE_PASSWD_NICKNAME_INVALID: 211,
  CODE_REQUEST_CHANGE_PASSWD_NICKNAME_NOT_MATCH_PHONE: 212,
  CODE_REQUEST_CHANGE_PASSWD_CODE_INVALID: 213,
  CODE_PRE_GET_ORDER_ERROR: 214,
  CODE_CHANGE_REAL_NAME_CONTAINS_MORE_CAHRACTER: 215,
  CODE_PASSWD_NO_NUM_AND_LETTER: 216,
  CODE_CHANGE_PASSWD_PHONE_IS_ERROR: 217,
  CODE_CHANGE_PASSWD_ACCOUNT_IS_ERROR: 218,
  CODE_PHONE_SEND_SMS_CODE_NUM: 219,
  CODE_CANCEL_PHONE_IS_NOT_THE_RIGHT_PHONE: 220,
  CODE_PAY_PAO_LEVEL_UP_MAX: 221,
  CODE_ENTER_ROOM_PAY_PAO_LIMIT: 222,
  CODE_ENTER_ROOM_SCORE_TIME_LIMIT: 223,
  CODE_SMS_CODE_ERROR: 224,
  CODE_DB_OPR_ERROR: 225,
  CODE_DB_LOCK: 226,
  CODE_CLOSE_ACCOUNT: 227,
  CODE_INVALID_INVITE_CODE: 228,
  CODE_ENTER_ROOM_NEED_NOT_ENOUGH: 229,
  CODE_USE_SKILL_CD: 230,
  CODE_PAYMENT_CLOSED: 231,
  WEB_CODE_LOGIN_TYPE_ERROR: 10000,
  WEB_CODE_LOGIN_TYPE_INVALID: 10001,
  WEB_CODE_LOGIN_SYSTEM_1: 10002,
  WEB_CODE_LOGIN_SYSTEM_2: 10003,
  WEB_CODE_LOGIN_SYSTEM_3: 10004,
  WEB_CODE_LOGIN_SYSTEM_4: 10005,
  WEB_CODE_LOGIN_SYSTEM_5: 10006,
  WEB_CODE_LOGIN_IP_COUNT_MAX: 10009,
  WEB_CODE_LOGIN_DEVICE_COUNT_MAX: 10010,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_1: 10100,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_2: 10101,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_3: 10102,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_4: 10103,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_5: 10104,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_6: 10105,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_7: 10106,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_8: 10107,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_9: 10108,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_10: 10109,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_11: 10110,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_12: 10111,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_13: 10112,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_14: 10113,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_15: 10114,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_16: 10115,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_17: 10116,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_18: 10117,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_19: 10118,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_20: 10119,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_21: 10120,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_22: 10121,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_23: 10122,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_24: 10123,
  WEB_CODE_LOGIN_CONTENT_SYSTEM_25: 10124,
  WEB_CODE_LOGIN_ACCOUNT_NAME_PWD_INVALID: 10200,
  WEB_CODE_LOGIN_ACCOUNT_NAME_PWD_ERROR: 10201,
  WEB_CODE_LOGIN_ACCOUNT_NAME_EMPTY: 10202,
  WEB_CODE_LOGIN_ACCOUNT_PASSWD_EMPTY: 10203,
  WEB_CODE_LOGIN_ACCOUNT_NAME_USED: 10204,
  WEB_CODE_LOGIN_ACCOUNT_NOT_REGISTERED: 10205,
  WEB_CODE_LOGIN_ACCOUNT_REGISTERED: 10206,
  WEB_CODE_VERSION_OLD: 10207,
  WEB_CODE_LOGIN_WECHAT_TOKEN_INVALID: 10300,
  WEB_CODE_LOGIN_WECHAT_SIGNATURE_INVALID: 10301,
  WEB_CODE_PAY_ORDER_DAY_LIMIT: 10401,
  WEB_CODE_PAY_ORDER_MONTH_LIMIT: 10402,
  WEB_CODE_LOGIN_ACCOUNT_GET_ERROR_1: 20301,
  WEB_CODE_LOGIN_ACCOUNT_GET_ERROR_2: 20302,
  WEB_CODE_LOGIN_ACCOUNT_GET_ERROR_3: 20303,
  WEB_CODE_LOGIN_ACCOUNT_GET_ERROR_4: 20304,
  WEB_CODE_LOGIN_ACCOUNT_GET_ERROR_5: 20305,
  WEB_CODE_LOGIN_ACCOUNT_GET_ERROR_6: 20306,
  WEB_CODE_WECHAT_LOGIN: 40029,
  WEB_CODE_WECHAT_LOGIN_OBTAIN_USERDATA: 40030,
  WEB_CODE_WECHAT_GEN_REFRESH_CODE: 40031,
} as const;
