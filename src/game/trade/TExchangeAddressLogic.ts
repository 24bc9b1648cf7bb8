/*
 * Reads the delivery address from three text boxes, checks it and passes it on to the confirmation
 * panel. That panel sends the address, not this form, but both listen for the server's response.
 * An invalid field leaves the form open with a message, so that the player can correct it.
 */
import type { TextBox } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBExchangeAddress } from '../../network/schema/World.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { isMobileNumber, isRealName } from '../data/deliveryRules.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Returns a message about the first invalid field, or null if all fields are valid. */
function faultOf({ name, phone, address }: PBExchangeAddress) {
  // The empty check comes before the format check, so that a missing value gets its own message.
  // Because the first fault ends the search, an empty name together with a wrong phone number
  // reports only the name.
  if (!name) return '姓名不能为空';
  if (!isRealName(name)) return '请输入正确的姓名！';
  if (!phone) return '手机号不能为空';
  if (!isMobileNumber(phone)) return '请输入正确的手机号';
  // The address has no format rule and only has to be non-empty.
  return address ? null : '地址不能为空';
}

/** The form for the delivery address. */
export class TExchangeAddressLogic extends KyUILogic {
  static override readonly className: string = 'TExchangeAddressLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_ADDRESS;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  nameEditBox!: TextBox;
  phoneEditBox!: TextBox;
  addressEditBox!: TextBox;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_ADD_INFO, this.onAddressResponder);
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'ok') this.#confirm();
    else this.close();
  }

  #confirm() {
    // The boxes must be in the same order as the names on the left. Trimming makes a box with only
    // spaces count as empty and keeps outer spaces out of the saved address.
    const [name, phone, address] = [this.nameEditBox, this.phoneEditBox, this.addressEditBox].map(
      ({ text }) => text.trim(),
    );
    const details = { name, phone, address };
    const fault = faultOf(details);
    const { FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSCONFIRM: CONFIRM } = KyUIIDDefine;
    // The form stays open behind the confirmation, so the typed values are still there if the
    // player goes back to change them.
    if (fault) toast(fault);
    else sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, CONFIRM, details);
  }

  /** Called when the server has saved the address. Requests the address, so that the exchange panel gets it, too. */
  onAddressResponder() {
    KyNetFishingSender.sendGameExchangeGetInfoReg();
    this.close();
  }
}
