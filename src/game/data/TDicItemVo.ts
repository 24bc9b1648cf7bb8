import type { TableNumber } from './tableValues.ts';

export interface ItemRow {
  itemID: TableNumber;
  name: string;
  describe: string;
  sortID: TableNumber;
  zengSong: TableNumber;
  zengSongVip: TableNumber;
  noShow: TableNumber;
  skill_id?: TableNumber;
}

/** Phone credit and shopping cards of every value share one picture each. */
function iconOf(itemID: number) {
  if ((itemID >= 350 && itemID <= 354) || (itemID >= 10000 && itemID <= 10999)) return '351';
  return itemID >= 300 && itemID <= 349 ? '300' : String(itemID);
}

/** Something that a player can own. */
export class TDicItemVo {
  itemID = 0;
  name = '';
  describe = '';
  /** The order in the bag. */
  sortID = 0;
  /** 1: can be given to another player, from the VIP level `zengSongVip` on. */
  zengSong = 0;
  zengSongVip = -1;
  /** 1: not in the bag. */
  noShow = 0;
  /** The skill that its use starts; 0 for none. */
  skillId = 0;
  /** The picture is "zaderuve_item_icon_" and this. */
  iconResName = '';

  initData(row: ItemRow) {
    this.itemID = Number(row.itemID);
    this.name = row.name;
    this.describe = row.describe;
    this.sortID = Number(row.sortID);
    this.zengSong = Number(row.zengSong);
    this.zengSongVip = Number(row.zengSongVip);
    this.noShow = Number(row.noShow);
    this.skillId = Number(row.skill_id ?? 0);
    this.iconResName = iconOf(this.itemID);
  }
}
