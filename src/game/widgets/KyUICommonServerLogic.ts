import type { Label } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { TsBridgeLogic } from '../../platform/TsBridgeLogic.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** Shows how players can reach the customer service. */
export class KyUICommonServerLogic extends KyUILogic {
  static override readonly className: string = 'KyUICommonServerLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_SERVER;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_COMMONREWARD;

  // set by the template
  labelPhoneNum!: Label;

  override onLoad() {
    super.onLoad();
    this.labelPhoneNum.text = KyAppDefine.serviceHotline;
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }

  OnClickCopyQQ() {
    this.PlayBtnClickEffect();
    KyPlatformUtils.SetClipboard(KyAppDefine.vip_group_account);
  }

  /** Opens the chat with the customer service, which only the Android app has. */
  OnClickGotoServer() {
    this.PlayBtnClickEffect();
    TsBridgeLogic.openCustomerService(TPlayerInfo.getInstance().getPlayerVo().uid);
  }
}
