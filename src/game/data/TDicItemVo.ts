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

/** Returns the number of the item's picture. All phone credits share one picture, and all gift cards another. */
function iconOf(itemID: number) {
  if ((itemID >= 350 && itemID <= 354) || (itemID >= 10000 && itemID <= 10999)) return '351';
  return itemID >= 300 && itemID <= 349 ? '300' : String(itemID);
}

/** An item that players can own. */
export class TDicItemVo {
  itemID = 0;
  name = '';
  describe = '';
  /** Position in the bag. */
  sortID = 0;
  /** 1 if players can give the item away. For this, they need the VIP level `zengSongVip`. */
  zengSong = 0;
  zengSongVip = -1;
  /** 1 if the bag doesn't show the item. */
  noShow = 0;
  /** Skill that starts when a player uses the item; 0 if none. */
  skillId = 0;
  /** The picture's name without "zaderuve_item_icon_". */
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
