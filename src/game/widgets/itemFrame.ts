import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';

/** The picture of an item. One that the tables don't know has none. */
export function itemFrame(itemId: number) {
  const item = TDicDatdaManager.getInstance().getDicItemById(itemId);
  if (item) return KyAtlasCached.GetSpriteFrame(`zaderuve_item_icon_${item.iconResName}`) ?? null;
  KyGameUtils.FishLog('Ky', `No item has the number ${itemId}`);
  return null;
}
