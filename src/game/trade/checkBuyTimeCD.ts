import { DOUBLE_TAP_SECONDS } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { toast } from '../core/shortcuts.ts';
import { ORDER_PAUSE, shopOrder } from '../data/shopOrder.ts';

/** Returns true if the player can order a product now. If not, shows how long to wait. */
export function checkBuyTimeCD(productId: number) {
  if (productId !== shopOrder.m_cdId) return true;
  shopOrder.m_cdTimes = ORDER_PAUSE - (KyTimeUtil.GetSteadySeconds() - shopOrder.m_recordTimes);
  if (shopOrder.m_cdTimes <= 0) return true;
  // no toast for the second tap of a double tap
  if (shopOrder.m_cdTimes <= ORDER_PAUSE - DOUBLE_TAP_SECONDS)
    toast(`${Math.floor(shopOrder.m_cdTimes)}秒后可再次下单`);
  return false;
}
