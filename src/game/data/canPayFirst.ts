import { SHOP_TYPE } from './TDicShopVo.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

/** Returns true if the player can still buy the pack for first payments. Undefined if the server doesn't sell it. */
export function canPayFirst() {
  const player = TPlayerInfo.getInstance();
  const [offer] = player.getShopItemsByType(SHOP_TYPE.FIRST_RECHARGE);
  return offer && (player.getPlayerBuyItemById(offer.id)?.buy_count ?? 0) < offer.limit_count;
}
