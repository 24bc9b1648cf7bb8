import type { Hear } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type {
  PBCsRoomDrawRewardResMsg,
  PBDrawConfigInfo,
  PBPlayerCollectRoomDrawItem,
  PbCsGameEnterRoomResMsg,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { TDicDatdaManager } from './TDicDatdaManager.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

export enum DRWA_INFO_STAGE {
  /** The player must fire more shots before the next draw on the prize wheel. */
  ON_GOING = 1,
  /** The player can draw a prize now. */
  ON_REWARD,
  /** The player has used all prize draws of this room. */
  ON_NOW_END,
  /** The player has used all prize draws of all rooms. */
  ON_ALL_END,
}
const { ON_GOING, ON_REWARD, ON_NOW_END, ON_ALL_END } = DRWA_INFO_STAGE;

const UNKNOWN = -1;
/** Number of rooms with a prize wheel. They are the first ones in the room table. */
const DRAW_ROOMS = 4;

/** The player's progress towards the next draw on the prize wheel. */
export class TDrawInfoCacheData {
  static #instance: TDrawInfoCacheData | null = null;

  static getInstance() {
    TDrawInfoCacheData.#instance ??= new TDrawInfoCacheData();
    return TDrawInfoCacheData.#instance;
  }

  /** False in the hall and in rooms without draws. */
  bModuleEnable = false;
  /** Progress towards the next draw in each room, in the order of the room table. */
  draw_info: PBPlayerCollectRoomDrawItem[] = [];
  draw_config_info: PBDrawConfigInfo[] | null = null;
  /** Costs and prizes of the draws in the player's room. */
  m_DicRoomVo: PBDrawConfigInfo | null = null;
  currentRoomDrawInfo: PBPlayerCollectRoomDrawItem | null = null;
  /** A value of `DRWA_INFO_STAGE`, or `UNKNOWN`. */
  state = UNKNOWN;
  /** Gold that the player must spend on shots to earn the next draw. */
  totalCount = UNKNOWN;
  /** Number of draws that are left in this room, including one that is ready. */
  shengyuCount = UNKNOWN;
  /** Number of shots until the next draw, at the current bet. */
  shengyuGunCount = UNKNOWN;
  /** Number of draws that are left in the other rooms. */
  otherRoomDrawInfoCount = UNKNOWN;
  /** Number of draws in all rooms, used or not. Despite the name, this includes the current room. */
  OtherRoomTotalCount = UNKNOWN;

  private constructor() {
    const hear: Hear = (event, handler) =>
      Ky.KyGameWorld.GetEventComponent().AddListener(
        handler,
        event,
        `TDrawInfoCacheData:${handler.name}`,
        this,
      );
    hear(ZbNetCommond.CS_MSG_GAME_ENTER_ROOM, this.onGameEnterRoomResponder);
    hear(ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET, this.onGameBroadResponder);
    hear(ZbNetCommond.CS_MSG_ROOM_BROAD_HIT, this.onGameBroadResponder);
    hear(ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD, this.onRoomDrawRewardResponder);
    hear(DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE, this.gunIndexExchangeHandler);
    hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
  }

  /** Called when the player is about to enter a room with a prize wheel. */
  resetData() {
    this.bModuleEnable = true;
    this.draw_info = [];
    this.m_DicRoomVo = null;
    this.currentRoomDrawInfo = null;
    this.state = UNKNOWN;
    this.totalCount = UNKNOWN;
    this.shengyuCount = UNKNOWN;
    this.shengyuGunCount = UNKNOWN;
    this.otherRoomDrawInfoCount = UNKNOWN;
  }

  /** False if the room has no draws. */
  hasDrawsToShow() {
    const isDone = this.state === ON_ALL_END && TPlayerInfo.getInstance().getPlayerVo().draw_exchanged;
    return !isDone && this.state >= ON_GOING;
  }

  getRoomDrawConfig(room_type: number) {
    return this.draw_config_info?.find((config) => config.room_type === room_type) ?? null;
  }

  getDrawInfoByRoomType(roomType: number) {
    return this.draw_info.find(({ room_type }) => room_type === roomType) ?? null;
  }

  /** Returns the number of draws that are left in a room. */
  getDrawFireCostIndex({ draw_lv, rewarded }: PBPlayerCollectRoomDrawItem, room_type: number) {
    const tiers = this.getRoomDrawConfig(room_type)?.draw_cost_arr.length ?? 0;
    return Math.max(tiers - draw_lv + (rewarded ? 1 : 2), 0);
  }

  getOtherRoomTotalCount() {
    return this.draw_info.reduce(
      (sum, { room_type }) => sum + (this.getRoomDrawConfig(room_type)?.draw_cost_arr.length ?? 0),
      0,
    );
  }

  /** Called when the server lets the player enter a room. */
  onGameEnterRoomResponder(_event: number, message: PbCsGameEnterRoomResMsg) {
    const { enter, ready, room_type } = message;
    if (!this.bModuleEnable || !(enter || ready) || this.m_DicRoomVo) return;
    this.draw_config_info = message.draw_config_info;
    for (let place = 0; place < DRAW_ROOMS; place++) {
      const type = TDicDatdaManager.getInstance().getTDicRoomVoByIndex(place)?.ROOM_TYPE ?? UNKNOWN;
      const known = message.draw_info.find((item) => item.room_type === type);
      this.draw_info.push({ room_type: type, draw_cost: 0, rewarded: true, draw_lv: 1, ...known });
    }
    // shows no draws in any room if the settings of even one room are missing
    if (this.draw_info.some((item) => !this.getRoomDrawConfig(item.room_type))) {
      this.bModuleEnable = false;
      return;
    }
    this.m_DicRoomVo = this.getRoomDrawConfig(room_type);
    this.currentRoomDrawInfo = this.getDrawInfoByRoomType(room_type);
    this.otherRoomDrawInfoCount = this.draw_info
      .filter((item) => item !== this.currentRoomDrawInfo)
      .reduce((sum, item) => sum + this.getDrawFireCostIndex(item, item.room_type), 0);
    this.OtherRoomTotalCount = this.getOtherRoomTotalCount();
    this.initRoomInfo();
  }

  /** Calculates how many draws are left in the player's room, and how many shots until the next one. */
  initRoomInfo() {
    const { m_DicRoomVo: config, currentRoomDrawInfo: item, state } = this;
    if (!config || !item || state === ON_NOW_END || state === ON_ALL_END) return;
    const { draw_cost_arr: tiers, room_type } = config;
    const { draw_lv, draw_cost, rewarded } = item;
    this.totalCount = draw_lv > tiers.length ? 0 : tiers[draw_lv - 1] - (tiers[draw_lv - 2] ?? 0);
    this.shengyuCount = this.getDrawFireCostIndex(item, room_type);
    if (draw_lv > tiers.length && rewarded) {
      this.state = this.otherRoomDrawInfoCount === 0 ? ON_ALL_END : ON_NOW_END;
      return;
    }
    this.state = rewarded ? ON_GOING : ON_REWARD;
    // the bet is still unknown when the player has just entered the room
    const bet = mainPlayer()?.CurrentBetValue();
    if (bet) this.shengyuGunCount = Math.ceil((this.totalCount - draw_cost) / bet);
  }

  /** Called after each shot and hit. */
  onGameBroadResponder(_event: number, { draw_info }: { draw_info: PBPlayerCollectRoomDrawItem | null }) {
    if (draw_info && this.bModuleEnable && this.state !== ON_NOW_END && this.state !== ON_ALL_END) {
      this.#take(draw_info);
    }
  }

  /** Called after a draw. */
  onRoomDrawRewardResponder(_event: number, { draw_info }: PBCsRoomDrawRewardResMsg) {
    if (!draw_info || !this.bModuleEnable || !this.m_DicRoomVo) return;
    this.state = UNKNOWN;
    this.#take(draw_info);
  }

  /** Updates the progress in the room to which `item` belongs. */
  #take(item: PBPlayerCollectRoomDrawItem) {
    const known = this.getDrawInfoByRoomType(item.room_type);
    if (known) Object.assign(known, item);
    this.initRoomInfo();
  }

  gunIndexExchangeHandler() {
    if (this.bModuleEnable) this.initRoomInfo();
  }

  HandleMainPlayerLeaveRoom() {
    this.bModuleEnable = false;
  }
}
