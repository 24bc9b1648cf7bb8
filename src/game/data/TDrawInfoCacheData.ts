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
  /** Shots are still needed for the next draw. */
  ON_GOING = 1,
  /** A draw is ready. */
  ON_REWARD,
  /** This room has no more draws. */
  ON_NOW_END,
  /** No room has. */
  ON_ALL_END,
}
const { ON_GOING, ON_REWARD, ON_NOW_END, ON_ALL_END } = DRWA_INFO_STAGE;

/** Nothing has been worked out yet. */
const UNKNOWN = -1;
/** The first rows of the rooms' table. */
const DRAW_ROOMS = 4;

/**
 * How near the player is to his next draw for phone credit. It hears every message before the room's panels do, so
 * that these can read what they show from here.
 */
export class TDrawInfoCacheData {
  static #instance: TDrawInfoCacheData | null = null;

  static getInstance() {
    TDrawInfoCacheData.#instance ??= new TDrawInfoCacheData();
    return TDrawInfoCacheData.#instance;
  }

  /** Off in the hall, and in rooms without draws. */
  bModuleEnable = false;
  /** One for each of the rooms, in the order of their table. */
  draw_info: PBPlayerCollectRoomDrawItem[] = [];
  draw_config_info: PBDrawConfigInfo[] | null = null;
  /** Of the room in which the player is. */
  m_DicRoomVo: PBDrawConfigInfo | null = null;
  currentRoomDrawInfo: PBPlayerCollectRoomDrawItem | null = null;
  /** A `DRWA_INFO_STAGE`. */
  state = UNKNOWN;
  /** Gold that the present tier takes. */
  totalCount = UNKNOWN;
  /** Draws left in this room, a ready one included. */
  shengyuCount = UNKNOWN;
  /** Shots at the present bet until the next draw. */
  shengyuGunCount = UNKNOWN;
  /** Draws left in the other rooms. */
  otherRoomDrawInfoCount = UNKNOWN;
  /** Tiers of all rooms. */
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

  /** The player is on his way into a room that has draws. */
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

  /** Who has had every draw and exchanged his credit needs no more of it, nor does anybody without a ladder. */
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

  /** Draws left in a room. */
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

  /** Only the first answer of a visit counts. */
  onGameEnterRoomResponder(_event: number, message: PbCsGameEnterRoomResMsg) {
    const { enter, ready, room_type } = message;
    if (!this.bModuleEnable || !(enter || ready) || this.m_DicRoomVo) return;
    this.draw_config_info = message.draw_config_info;
    for (let place = 0; place < DRAW_ROOMS; place++) {
      const type = TDicDatdaManager.getInstance().getTDicRoomVoByIndex(place)?.ROOM_TYPE ?? UNKNOWN;
      const known = message.draw_info.find((item) => item.room_type === type);
      this.draw_info.push({ room_type: type, draw_cost: 0, rewarded: true, draw_lv: 1, ...known });
    }
    // without its ladder a room has no draws to show, and this visit none at all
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

  /** Works out the figures of this room. */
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
    // there is no bet yet when the player comes in; its notice brings the count
    const bet = mainPlayer()?.CurrentBetValue();
    if (bet) this.shengyuGunCount = Math.ceil((this.totalCount - draw_cost) / bet);
  }

  /** A shot has changed the record of its room. */
  onGameBroadResponder(_event: number, { draw_info }: { draw_info: PBPlayerCollectRoomDrawItem | null }) {
    if (draw_info && this.bModuleEnable && this.state !== ON_NOW_END && this.state !== ON_ALL_END) {
      this.#take(draw_info);
    }
  }

  /** Whatever the stage was: a draw can be the last one. */
  onRoomDrawRewardResponder(_event: number, { draw_info }: PBCsRoomDrawRewardResMsg) {
    if (!draw_info || !this.bModuleEnable || !this.m_DicRoomVo) return;
    this.state = UNKNOWN;
    this.#take(draw_info);
  }

  /** An answer from the last room can come when the player is in the next one. */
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
