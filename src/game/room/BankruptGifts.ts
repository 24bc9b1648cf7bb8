import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { SHOP_TYPE } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

const { FISHING_UITYPE_WORLD_FIRSTCHARGE, FISHING_UITYPE_WORLD_GIFT } = KyUIIDDefine;

const productsOf = (type: SHOP_TYPE) => TPlayerInfo.getInstance().getShopItemsByType(type);
const firstCharge = () => productsOf(SHOP_TYPE.FIRST_RECHARGE)[0];
const dailyGift = (id: number) => productsOf(SHOP_TYPE.PREFERENTIAL).find((product) => product.id === id);

/** Returns ids of gift packs. A list in the server's settings replaces the one in the game's tables. */
function listOf(key: 'skint_package_order' | 'skint_package_index'): number[] {
  const switched = KyAppDefine[key];
  return switched?.length ? switched : (TDicDatdaManager.getInstance().GetInformJsonByKey(key) ?? []);
}

/** Offers gift packs to players who run out of gold. */
export class BankruptGifts {
  /** Index in the list of gift packs. Rises each time the player runs out of gold. */
  bankruptTimes = -1;

  /** Offers the next gift pack. Returns false if there is none. */
  CheckPopUpGiftView() {
    if (TGameData.getInstance().isIos()) return false;
    this.bankruptTimes++;
    const order = listOf('skint_package_order');
    const index = listOf('skint_package_index');
    if (this.bankruptTimes >= order.length) return false;
    let id = order[this.bankruptTimes];
    if (this.bankruptTimes < index.length && this.CheckGiftHasBought(id)) {
      const others = index.slice(Math.max(index.indexOf(id), 0) + 1);
      const next = others.find((other) => !this.CheckGiftHasBought(other));
      if (next === undefined) return false;
      id = next;
    }
    return this.ShowGiftWithGiftType(id);
  }

  CheckGiftHasBought(id: number) {
    const record = TPlayerInfo.getInstance().getPlayerBuyItemById(id);
    if (!record?.buy_time) return false;
    const first = firstCharge();
    if (first?.id === id) return record.buy_count >= first.limit_count;
    const gift = dailyGift(id);
    return (
      gift !== undefined && KyTimeUtil.IsToday(record.buy_time * 1000) && record.buy_count >= gift.limit_count
    );
  }

  /** Opens the window of a gift pack. */
  ShowGiftWithGiftType(id: number) {
    let panel: KyUIIDDefine;
    if (firstCharge()?.id === id) panel = FISHING_UITYPE_WORLD_FIRSTCHARGE;
    else if (dailyGift(id)) panel = FISHING_UITYPE_WORLD_GIFT;
    else return false;
    if (!Ky.KyGameWorld.GetUIComponent().CanShowUI(panel)) return false;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel, true);
    return true;
  }
}
