import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';

const moneys: number[] = [
  DuDoreingItem.nPropFishGoldID,
  DuDoreingItem.nPropFishDiamondID,
  DuDoreingItem.nThirdMoneyID,
];
const skins: number[] = [
  DuDoreingItem.nGunSkinSpringFestivalID,
  DuDoreingItem.nGunSkinRegalID,
  DuDoreingItem.nGunSkinPow1,
  DuDoreingItem.nGunSkinPow2,
];
const expiring: number[] = [
  DuDoreingItem.nGunSkinSpringFestivalID,
  DuDoreingItem.nGunSkinRegalID,
  DuDoreingItem.nJinChanBufferID,
  DuDoreingItem.nMermaidBufferID,
  DuDoreingItem.nNeZhaBuffID,
];

/** Skins end on the client this many seconds before they end on the server. */
const SKIN_MARGIN = 180;

/** Counts of a player's items, and the times at which skins and buffs end. */
export class PlayerItemInfo {
  readonly mapFishItemMap = new Map<number, number>();

  SetFishItem(nItemType: number, nItemCount: number) {
    const count = skins.includes(nItemType) && nItemCount > 0 ? nItemCount - SKIN_MARGIN : nItemCount;
    if (nItemType <= 0 || (count < 0 && !moneys.includes(nItemType))) this.#refuse(nItemType, count);
    else this.mapFishItemMap.set(nItemType, count);
  }

  AddFishItem(nItemType: number, nItemCount: number) {
    if (nItemType <= 0) {
      this.#refuse(nItemType, nItemCount);
      return;
    }
    let count = this.GetFishItemCount(nItemType) + nItemCount;
    if (count < 0 && !moneys.includes(nItemType)) {
      KyGameUtils.FishLog('Ky', `AddFishItem Error! ItemType:${nItemType} ItemCount:${nItemCount}`);
      count = 0;
    }
    this.mapFishItemMap.set(nItemType, count);
  }

  #refuse(nItemType: number, nItemCount: number) {
    KyGameUtils.FishLog(
      'Ky',
      `KyPlayerData SetFishItem Error! ItemType:${nItemType} ItemCount:${nItemCount}`,
    );
  }

  GetFishItemCount(nItemType: number) {
    return this.mapFishItemMap.get(nItemType) ?? 0;
  }

  /** Removes expired skins and buffs. */
  SetSpecialGunTime() {
    const now = KyTimeUtil.GetServerDateSeconds();
    for (const item of expiring) if (this.GetFishItemCount(item) <= now) this.mapFishItemMap.delete(item);
  }

  /** Returns the seconds until a skin or buff expires. Its "count" is the server time at which it expires. */
  GetLeaveTime(nItemType: number) {
    return this.GetFishItemCount(nItemType) - KyTimeUtil.GetServerDateSeconds();
  }

  ResetInfo() {
    this.mapFishItemMap.clear();
  }
}
