import { host } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { emPayType } from '../../network/schema/World.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { shopOrder } from '../data/shopOrder.ts';
import type { TDicShopVo } from '../data/TDicShopVo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { checkBuyTimeCD } from './checkBuyTimeCD.ts';

/**
 * Orders a product for money. If the player needs diamonds for another product, pass that product's id as `wantedId`.
 * The game buys it when the diamonds have arrived.
 */
export function orderProduct(product: TDicShopVo, wantedId = 0) {
  if (!checkBuyTimeCD(product.id)) return;
  shopOrder.buyProductId = wantedId;
  shopOrder.topUpId = wantedId && product.id;
  if (KyAppDefine.IsHWApk()) KyNetFishingSender.sendGamePayGetOrderReqMsg(product.id, emPayType.huawei);
  else if (host.kind !== 'app') KyNetFishingSender.sendGamePayGetOrderReqMsg(product.id, emPayType.midas);
  else {
    const { FISHING_UITYPE_SHOP_PAY } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_SHOP_PAY, product);
  }
}
