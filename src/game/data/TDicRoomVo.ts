import type { TableNumber } from './tableValues.ts';

/** A prize of the phone-bill draw. */
export interface DrawPrize {
  item_id: number;
  /** In the item's unit: ten-thousandths of a yuan. */
  value: number;
  /** Chance in ten-thousandths. */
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
  /** Its place in the table. */
  index = 0;
  ROOM_TYPE = 0;
  ROOM_NAME = '';
  /** The bets, smallest first, and the skin of the bullets at each. */
  Guns: number[] = [];
  GunsSkinIndex: number[] = [];
  /** Gold that a player must have to enter. */
  mingolds = 0;
  /** Types of the targets that the room's book lists. */
  FIshList: number[] = [];
  /** Types of all targets that fly here. */
  FishLoad: number[] = [];
  /** Of the bosses in the book, in the order of the list. */
  boss_desc: string[] = [];
  /** Gold shot altogether that earns the first draw, the second and so on. */
  draw_fire_cost: number[] = [];
  draw: DrawPrize[] = [];
  /** Who has won fewer tickets altogether meets the ticket targets for newcomers; -1 where there are none. */
  newplayer_lottery_limit = -1;
  /** Seats. */
  PLAYER_NUM = 0;
  settingId = 0;
  /** What an entry costs, and the seconds that it lasts. */
  needItemId: number | null = null;
  needItemNum: number | null = null;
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
