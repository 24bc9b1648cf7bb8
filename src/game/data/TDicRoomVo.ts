import type { TableNumber } from './tableValues.ts';

/** A prize on the prize wheel. */
export interface DrawPrize {
  item_id: number;
  /** Amount of the item. For phone credit, in 1/10,000 yuan. */
  value: number;
  /** Probability in 1/10,000. */
  rate: number;
}

export interface RoomRow {
  ROOM_TYPE: TableNumber;
  ROOM_NAME: string;
  Guns: TableNumber[];
  GunsSkinIndex: number[];
  mingolds: TableNumber;
  FIshList: TableNumber[];
  FishLoad: number[];
  boss_desc: string[];
  draw_fire_cost: number[];
  draw: DrawPrize[];
  newplayer_lottery_limit: TableNumber;
  PLAYER_NUM: TableNumber;
  settingId: TableNumber;
  need_item_id?: TableNumber;
  need_item_num?: TableNumber;
  time_limit?: TableNumber;
}

const numberOrNull = (value: TableNumber | undefined) => (value === undefined ? null : Number(value));

export class TDicRoomVo {
  /** Position of the room in the table, from 0 on. */
  index = 0;
  ROOM_TYPE = 0;
  ROOM_NAME = '';
  /** The room's bets, lowest first. `GunsSkinIndex` lists the skins of the bullets for these bets. */
  Guns: number[] = [];
  GunsSkinIndex: number[] = [];
  /** Gold that players need to enter. */
  mingolds = 0;
  /** Target types in the room's target book. */
  FIshList: number[] = [];
  /** All target types that fly in the room. */
  FishLoad: number[] = [];
  /** Descriptions of the bosses in the target book, in the order of `FIshList`. */
  boss_desc: string[] = [];
  /** Total gold that a player must spend on shots in this room to get the first draw, the second draw and so on. */
  draw_fire_cost: number[] = [];
  draw: DrawPrize[] = [];
  /** No code uses this yet. */
  newplayer_lottery_limit = -1;
  /** Number of seats. */
  PLAYER_NUM = 0;
  settingId = 0;
  /** Item that a treasure run costs. Null in all rooms except the timed room. */
  needItemId: number | null = null;
  /** Number of items that a treasure run costs. */
  needItemNum: number | null = null;
  /** Time limit of a treasure run, in seconds. */
  timeLimite: number | null = null;

  initData(row: RoomRow, index: number) {
    this.index = index;
    this.ROOM_TYPE = Number(row.ROOM_TYPE);
    this.ROOM_NAME = row.ROOM_NAME;
    this.Guns = row.Guns.map(Number);
    this.GunsSkinIndex = row.GunsSkinIndex;
    this.mingolds = Number(row.mingolds);
    this.FIshList = row.FIshList.map(Number);
    this.FishLoad = row.FishLoad;
    this.boss_desc = row.boss_desc;
    this.draw_fire_cost = row.draw_fire_cost;
    this.draw = row.draw;
    this.newplayer_lottery_limit = Number(row.newplayer_lottery_limit);
    this.PLAYER_NUM = Number(row.PLAYER_NUM);
    this.settingId = Number(row.settingId);
    this.needItemId = numberOrNull(row.need_item_id);
    this.needItemNum = numberOrNull(row.need_item_num);
    this.timeLimite = numberOrNull(row.time_limit);
  }
}
