import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { sendEvent } from '../core/sendEvent.ts';
import type { TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Buys a product for diamonds. If the player has too few, opens a panel that sells diamonds, and returns false. */
export function buyForDiamonds(product: TDicShopVo) {
  const hasEnough = TPlayerInfo.getInstance().getPlayerVo().diamond >= product.needItems[0].item_count;
  if (hasEnough) KyNetFishingSender.sendGameShopExchangeDeliveryReg(product.id);
  else {
    const { FISHING_UITYPE_COMMON_SHOP_NOTENOUGH } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_COMMON_SHOP_NOTENOUGH, product);
  }
  return hasEnough;
}
