import { DOUBLE_TAP_SECONDS } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { toast } from '../core/shortcuts.ts';
import { ORDER_PAUSE, shopOrder } from '../data/shopOrder.ts';

/** Whether the player may order a product now. If not, he reads when. */
export function checkBuyTimeCD(productId: number) {
  if (productId !== shopOrder.m_cdId) return true;
  shopOrder.m_cdTimes = ORDER_PAUSE - (KyTimeUtil.GetSteadySeconds() - shopOrder.m_recordTimes);
  if (shopOrder.m_cdTimes <= 0) return true;
  // the second half of a double tap asks for nothing
  if (shopOrder.m_cdTimes <= ORDER_PAUSE - DOUBLE_TAP_SECONDS)
    toast(`${Math.floor(shopOrder.m_cdTimes)}秒后可再次下单`);
  return false;
}
