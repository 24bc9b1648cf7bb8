import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';

/** Returns the picture of an item, or null if the item isn't in the tables. */
export function itemFrame(itemId: number) {
  const item = TDicDatdaManager.getInstance().getDicItemById(itemId);
  if (item) return KyAtlasCached.GetSpriteFrame(`zaderuve_item_icon_${item.iconResName}`) ?? null;
  KyGameUtils.FishLog('Ky', `item ${itemId} is not in the tables`);
  return null;
}
