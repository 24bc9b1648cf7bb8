import type { Button, TextBox } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { isChineseName, isIdentityNumber } from '../data/realNameRules.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/**
 * Asks players for their real name and identity number. Both are sent to the server, and never logged or saved on the
 * device.
 */
export class KyUIWorldRealNameLogic extends KyUILogic {
  static override readonly className: string = 'KyUIWorldRealNameLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_REALNAME;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_DAILY_SIGN_ZORDER;

  // set by the template
  nameEditBox!: TextBox;
  IDEditbox!: TextBox;
  closeBtn!: Button;

  /** True if this window is one of the welcome windows. When it closes, the next one opens. */
  needBackToPopUI = false;
  /** The name that was sent to the server. The player can change the text field before the response arrives. */
  #sentName = '';

  override onLoad() {
    super.onLoad();
    this.closeBtn.node.active = KyAppDefine.authenticaState !== 0;
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET, this.HandleSuccess);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleReconnect);
  }

  override InitUIData(needBackToPopUI = false) {
    this.needBackToPopUI = needBackToPopUI;
  }

  CheckPersonNameLegal() {
    const [name, identity] = [this.nameEditBox.text, this.IDEditbox.text];
    const fault = this.#faultOf(name, identity);
    if (fault) {
      toast(fault);
      return;
    }
    this.#sentName = name;
    KyNetFishingSender.SendRealNameCheckReq(name, identity);
  }

  #faultOf(name: string, identity: string) {
    if (!name) return '请填写姓名';
    if (!isChineseName(name)) return '姓名必须是中文汉字';
    if (!identity) return '请填写身份证号';
    return this.CheckIDLegal(identity) ? '' : '请填写正确的身份证号';
  }

  CheckIDLegal(identity: string) {
    return isIdentityNumber(identity);
  }

  HandleSuccess() {
    TPlayerInfo.getInstance().getPlayerVo().real_name = this.#sentName;
    this.#finish();
  }

  /** Closes the window if the server has received the name, but the response was lost with the connection. */
  HandleReconnect() {
    if (TPlayerInfo.getInstance().getPlayerVo().real_name) this.#finish();
  }

  #finish() {
    this.#close();
    toast('认证成功！');
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.#close();
  }

  #close() {
    this.DelayHideView(() => {
      this.sendRemove();
      if (this.needBackToPopUI) sendEvent(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    });
  }
}
