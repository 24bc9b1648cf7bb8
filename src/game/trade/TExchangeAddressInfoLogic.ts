/*
 * Fills three labels with an address that the opener hands over and offers a button to close. It
 * sends no request and registers no responder, so it shows the address as it was when the panel
 * was opened.
 */
import type { Label } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PBExchangeAddress } from '../../network/schema/World.ts';

/** Shows the player's delivery address. */
export class TExchangeAddressInfoLogic extends KyUILogic {
  static override readonly className: string = 'TExchangeAddressInfoLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSINFO;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  nameLabel!: Label;
  phoneLabel!: Label;
  addressLabel!: Label;

  override InitUIData({ name, phone, address }: PBExchangeAddress) {
    // The labels are of type Label, not RichText, so the values are set without the escaping that
    // the confirmation panel uses.
    this.nameLabel.text = name;
    this.phoneLabel.text = phone;
    this.addressLabel.text = address;
  }

  onCloseHandler() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
