import { SHOP_TYPE } from './TDicShopVo.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

/** The first payment brings more than any other, and only once. Undefined when the server has no such offer. */
export function canPayFirst() {
  const player = TPlayerInfo.getInstance();
  const [offer] = player.getShopItemsByType(SHOP_TYPE.FIRST_RECHARGE);
  return offer && (player.getPlayerBuyItemById(offer.id)?.buy_count ?? 0) < offer.limit_count;
}
