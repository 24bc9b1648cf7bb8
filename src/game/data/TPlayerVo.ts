import type { PBPlayerXjdbRoomItem, PBUserInfo, UserId } from '../../network/schema/World.ts';
import { TAllMissionManager } from './TAllMissionManager.ts';

/** The player's data. Each login updates this object. */
export class TPlayerVo {
  uid: UserId = 0;
  nick_name = '';
  /** Address of the player's picture. */
  head_image = '';
  gold = 0;
  diamond = 0;
  vip_level = 0;
  /** Sum of all payments, in yuan. */
  vip_exp = 0;
  /** Highest unlocked bet. */
  pay_pao2 = 0;
  /** Numbers of the guides that the player has finished, each preceded by "|". */
  guide_data = '';
  b_first_login = false;
  /** Empty until the player has registered a real name. */
  real_name = '';
  /** Total tickets won. */
  total_hit_liquan = 0;
  /** True if the player has ever paid with phone credit in the exchange. */
  draw_exchanged = false;
  /** The player's last round in the timed room. Empty if there was none. */
  xjdb_room_info_arr: PBPlayerXjdbRoomItem[] = [];
  /** Server time of the last sign-in, in seconds. */
  daily_sign_time = 0;
  daily_sign_day = 0;
  bWechatAuthored = false;

  initData(userInfo: PBUserInfo) {
    const { xjdb_rooms, micro_wechat_auth, task_info, invite_code, invite_uid, ...same } = userInfo;
    Object.assign(this, same);
    this.xjdb_room_info_arr = xjdb_rooms;
    this.bWechatAuthored = micro_wechat_auth;
    const missions = TAllMissionManager.getInstance();
    if (task_info?.day_tasks) missions.SetMissionServerInfo(task_info.day_tasks);
    if (task_info?.week_tasks) missions.SetMissionServerInfo(task_info.week_tasks);
  }

  getGuideData() {
    return this.guide_data;
  }

  getGuideDataByType(nGuideType: number) {
    return this.guide_data.split('|').includes(String(nGuideType));
  }

  addGuideDataByClient(nGuideType: number) {
    this.guide_data += `|${nGuideType}`;
  }

  getHistoryTotalLiquan() {
    return this.total_hit_liquan;
  }

  addHistoryTotalLiquan(nNum: number) {
    if (nNum > 0) this.total_hit_liquan += nNum;
  }

  ResetXjdbRoomInfo(xjdbRoomInfo: PBPlayerXjdbRoomItem) {
    const rooms = this.xjdb_room_info_arr;
    const place = rooms.findIndex(({ room_type }) => room_type === xjdbRoomInfo.room_type);
    if (place < 0) rooms.push(xjdbRoomInfo);
    else rooms[place] = xjdbRoomInfo;
  }

  getPlayerWechatAuthored() {
    return this.bWechatAuthored;
  }

  setPlayerWechatAuthored(bAuthor: boolean) {
    this.bWechatAuthored = bAuthor;
  }
}
