import type { SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import type { ShownPanel } from '../../framework/panels/ShownPanel.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { TsBridgeLogic } from '../../platform/TsBridgeLogic.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';

const MINOR = 'wcn';
const SHORTEST_CODE = 6;
/** Values of `step`. While the panel waits for a login code, `step` counts the seconds from `BEGIN` to `TIMEOUT`. */
const IDLE = -1;
const BEGIN = 1;
const TIMEOUT = 10;

const loginManager = () => Ky.KyGameWorld.GetGameComponent().GetLoginManager();
const show = (...panel: ShownPanel) => sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, ...panel);
const refuseMinor = () => Ky.KyUIWorldShowCommonPopBox('抱歉本游戏暂不支持未成年人游玩');

/** First panel of the phone app. The player signs in with a Huawei or WeChat account. */
export class DuDoreingAuthorizedLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingAuthorizedLogic';

  override UIID = KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW;
  override nZOrder = 1000;

  // set by the template
  touchStartNode!: SceneNode;
  nativeStartNode!: SceneNode;
  authorizedNode!: SceneNode;
  agreeMark!: SceneNode;
  serviceBtn!: SceneNode;

  step = IDLE;
  wxCode = '';
  agreeMarkSttaus = true;

  override onLoad() {
    this.#showMark();
    super.onLoad();
    const isHuawei = KyAppDefine.IsHWApk();
    this.touchStartNode.active = isHuawei;
    this.authorizedNode.active = !isHuawei;
    this.nativeStartNode.active = !isHuawei;
    this.serviceBtn.active = !isHuawei;

    const { EVENT_START_NATIVE_LOGIN, EVENT_NET_GET_LOGININFO_SUCCESS } = KyEventType;
    this.hear(EVENT_START_NATIVE_LOGIN, this.#waitForCode);
    this.hear(EVENT_NET_GET_LOGININFO_SUCCESS, this.sendRemove);
    this.hear(KyEventType.EVENT_SHOW_ANTHORIZED_BTN, this.#showMark);
  }

  #showMark() {
    this.agreeMark.active = this.agreeMarkSttaus;
  }

  // the login code

  #waitForCode() {
    if (this.wxCode === MINOR) return;
    this.step = BEGIN;
    this.wxCode = '';
  }

  override update(dt: number) {
    if (this.step === IDLE || this.wxCode.length >= SHORTEST_CODE) return;
    if (this.step > TIMEOUT) {
      toast('登录失败请重试！');
      this.step = IDLE;
      if (KyAppDefine.IsHWApk()) this.#waitForCode();
      return;
    }
    this.step += dt;
    this.wxCode = KyAppDefine.IsHWApk() ? TsBridgeLogic.getHWPlayerInfo() : this.#newWechatCode();
    if (this.wxCode === MINOR) {
      refuseMinor();
      this.step = IDLE;
    } else if (this.wxCode.length >= SHORTEST_CODE) {
      TGameData.getInstance().wxCode = this.wxCode;
      loginManager().StartLogin();
    }
  }

  /** Returns the new login code, or an empty text if the phone still has the old one. */
  #newWechatCode() {
    const code = TsBridgeLogic.getWXLoginCode();
    return code === TGameData.getInstance().wxCode ? '' : code;
  }

  // buttons

  HandleClickEvent(_button: unknown, text: string) {
    this.PlayBtnClickEffect();
    if (text === 'author') this.#signInAtHuawei();
    else this.#showAgreement(text === 'userServer' ? 0 : 1);
  }

  #signInAtHuawei() {
    if (!this.#hasAgreed() || !KyAppDefine.IsHWApk()) return;
    if (this.wxCode === MINOR) refuseMinor();
    else loginManager().NativeLogin();
  }

  onNativeLoginClick() {
    this.PlayBtnClickEffect();
    if (!this.#hasAgreed()) return;
    this.step = BEGIN;
    this.wxCode = '';
    loginManager().NativeLogin();
  }

  #hasAgreed() {
    if (!this.agreeMarkSttaus) toast('请先同意用户服务协议和游戏隐私政策！');
    return this.agreeMarkSttaus;
  }

  HandleAgreeClick() {
    this.PlayBtnClickEffect();
    this.agreeMarkSttaus = !this.agreeMarkSttaus;
    this.#showMark();
  }

  #showAgreement(place: number) {
    const agreement = TDicDatdaManager.getInstance().GetUserAgreeNoticeDicObject()?.[place];
    if (agreement) show(KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE, [agreement, false]);
  }

  onNativeService() {
    this.PlayBtnClickEffect();
    show(KyUIIDDefine.FISHING_UITYPE_COMMON_SERVER);
  }
}
