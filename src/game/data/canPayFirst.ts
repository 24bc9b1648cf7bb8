import { SHOP_TYPE } from './TDicShopVo.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

/** True if the player can still buy the gift pack for a first payment. Undefined if the server doesn't sell it. */
export function canPayFirst() {
  const player = TPlayerInfo.getInstance();
  const [offer] = player.getShopItemsByType(SHOP_TYPE.FIRST_RECHARGE);
  return offer && (player.getPlayerBuyItemById(offer.id)?.buy_count ?? 0) < offer.limit_count;
}
