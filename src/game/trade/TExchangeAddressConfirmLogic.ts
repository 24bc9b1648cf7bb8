/*
 * Shows the typed name, phone number and address once more and sends them to the server when the
 * player agrees. The original values are kept in details for the request, while the labels get an
 * escaped copy. The panel stays open after the request and closes with a message when the server
 * responds.
 */
import { bold, escapeMarkup, type RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBExchangeAddress } from '../../network/schema/World.ts';
import { toast } from '../core/shortcuts.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Asks the player to check the delivery address, which can't be changed later. */
export class TExchangeAddressConfirmLogic extends KyUILogic {
  static override readonly className: string = 'TExchangeAddressConfirmLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSCONFIRM;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  nameLabel!: RichText;
  phoneLabel!: RichText;
  addressLabel!: RichText;

  details!: PBExchangeAddress;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO, this.onAddressResponder);
    // A lost connection closes the panel without the success message, because nothing here can
    // tell whether the address was saved.
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(details: PBExchangeAddress) {
    this.details = details;
    // The player typed these values, and a "<" in them could be read as markup in rich text.
    // Escaping has to come before bold, or it would also change the markup that bold adds.
    this.nameLabel.text = bold(escapeMarkup(details.name));
    this.phoneLabel.text = bold(escapeMarkup(details.phone));
    this.addressLabel.text = bold(escapeMarkup(details.address));
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    const { name, phone, address } = this.details;
    // Sends the values as typed, not the label texts, so that no escaped characters are saved.
    if (data === 'send') KyNetFishingSender.sendGameExchangeAddInfoReg(name, phone, address);
    else this.close();
  }

  onAddressResponder() {
    this.close();
    toast('地址提交成功！');
  }
}
