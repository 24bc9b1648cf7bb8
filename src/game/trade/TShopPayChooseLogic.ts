import type { Label, SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { emPayType } from '../../network/schema/World.ts';
import type { TDicShopVo } from '../data/TDicShopVo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { TextButton } from '../widgets/frames/index.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import { yuanOf } from './yuanOf.ts';

export const MARK_Y = { aliPay: -25, wxPay: -110 };
const payTypes = { aliPay: emPayType.alipay, wxPay: emPayType.wechat };

/** Lets players of the phone app choose a payment service. */
export class TShopPayChooseLogic extends PlacePanel {
  static override readonly className: string = 'TShopPayChooseLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_SHOP_PAY;
  override nZOrder = KyUIZOrder.FISHING_WORLDUIPOP_ZORDER;

  // set by the template
  priceLabel!: Label;
  nameLabel!: Label;
  payButton!: TextButton;
  chooseSpr!: SceneNode;

  shopItemData!: TDicShopVo;
  payType: number = payTypes.aliPay;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER, this.onGamePayGetOrderResponder);
    // closes when the connection is lost; a product that is already paid for still arrives after the next login
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(itemData: TDicShopVo) {
    this.shopItemData = itemData;
    const price = yuanOf(itemData.needItems[0].item_count);
    this.priceLabel.text = `¥${price}`;
    this.nameLabel.text = `${price}元`;
    this.payButton.caption.text = `确认支付 ${this.priceLabel.text}`;
  }

  onChooseClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    const choice = data === 'wxPay' ? 'wxPay' : 'aliPay';
    this.payType = payTypes[choice];
    this.chooseSpr.y = MARK_Y[choice];
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'pay') KyNetFishingSender.sendGamePayGetOrderReqMsg(this.shopItemData.id, this.payType);
    else this.close();
  }

  /** Closes the panel when the server has accepted the order. */
  onGamePayGetOrderResponder() {
    this.close();
  }
}
