import type { Label, RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { CLOSED } from '../core/openPanel.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { SHOP_TYPE, type TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { TextButton } from '../widgets/frames/index.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import { orderProduct } from './orderProduct.ts';
import { yuanOf } from './yuanOf.ts';

const diamondsIn = ({ items }: TDicShopVo) => items[0].item_count;
const bright = (text: string) => `<color=#fff600>${text}</color>`;

/** Returns the smallest pack with at least `gap` diamonds, or the largest pack if none has enough. */
function findTopUp(gap: number) {
  const packs = TPlayerInfo.getInstance()
    .getShopItemsByType(SHOP_TYPE.DIAMONDS)
    .sort((one, other) => diamondsIn(one) - diamondsIn(other));
  return packs.find((pack) => diamondsIn(pack) >= gap) ?? packs.at(-1);
}

/** Sells diamonds to a player who has too few for a product. The product is then bought automatically. */
export class TShopDiamonNotEnoughAlertLogic extends PlacePanel {
  static override readonly className: string = 'TShopDiamonNotEnoughAlertLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP_NOTENOUGH;
  override nZOrder = KyUIZOrder.FISHING_WORLDUIPOP_ZORDER;

  // set by the template
  coin1Label!: Label;
  diamon1Label!: Label;
  diamon2Label!: Label;
  tipLabel1!: RichText;
  tipLabel2!: RichText;
  buyButton!: TextButton;

  m_shopItemData!: TDicShopVo;
  /** Diamond pack that the panel offers. */
  m_shopDicVo: TDicShopVo | undefined;
  #gap = 0;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.gamePlayerShopPurchaseResponder);
    // Closes if the connection is lost. Otherwise, players could pay again while the response to their payment is
    // missing.
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(shopItemData: TDicShopVo) {
    const { diamond } = TPlayerInfo.getInstance().getPlayerVo();
    const price = shopItemData.needItems[0].item_count;
    const gap = price - diamond;
    const offer = findTopUp(gap);
    this.m_shopItemData = shopItemData;
    this.m_shopDicVo = offer;
    this.#gap = gap;
    if (!offer) {
      toast(CLOSED);
      this.sendRemove();
      return;
    }
    const yuan = yuanOf(offer.needItems[0].item_count);
    this.coin1Label.text = shopItemData.items[0].item_count;
    this.diamon1Label.text = price;
    this.diamon2Label.text = diamond;
    this.tipLabel1.text = `<b>钻石不足,还需要${gap}钻</b>`;
    const [gained, spent] = [`${diamondsIn(offer)}钻`, `${gap}钻`].map(bright);
    this.tipLabel2.text = `<b>充值${yuan}元获得${gained},此处消耗${spent}</b>`;
    this.buyButton.caption.text = `<b>￥${yuan}补钻</b>`;
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'buy') this.#buy();
    else this.close();
    if (data !== 'more') return;
    const { FISHING_UITYPE_COMMON_SHOP } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_COMMON_SHOP, true);
  }

  /** Orders the diamond pack. If the player then has enough diamonds, also buys the product that they wanted. */
  #buy() {
    if (!this.m_shopDicVo) return;
    const isEnough = diamondsIn(this.m_shopDicVo) >= this.#gap;
    orderProduct(this.m_shopDicVo, isEnough ? this.m_shopItemData.id : 0);
  }

  gamePlayerShopPurchaseResponder() {
    this.close();
  }
}
