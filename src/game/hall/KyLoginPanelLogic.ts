import { enterLoadingView, isAtLogin } from '../../app/login/enterLoadingView.ts';
import { KySceneWorldProcedureLogin } from '../../app/login/KySceneWorldProcedureLogin.ts';
import type { Button, Label, SceneNode, Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PlainPanel } from '../../framework/panels/ShownPanel.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { loadDuringLogin } from './loadDuringLogin.ts';

/** Seconds from a successful login until this panel is removed. */
const REMOVE_SECONDS = 0.5;

/** First panel of the web page. Shows which account will log in, and starts the login. */
export class KyLoginPanelLogic extends KyUILogic {
  static override readonly className: string = 'KyLoginPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_LOGIN;
  override nZOrder = KyUIZOrder.FISHING_LOGINPANEL_ZORDER;

  // set by the template
  nickNameText!: Label;
  btnLogin!: Button;
  chooseBtn!: Button;
  btnServer!: Button;
  labelLoginTips!: Label;
  sprTipsBg!: Sprite;
  nodeTop!: SceneNode;

  /** Nickname of the last login on this device. */
  nickName = '';
  accountCode: string | null = null;

  override onLoad() {
    super.onLoad();
    const { EVENT_UI_DATA_LOGIN_SUCCESS, EVENT_UI_DATA_LOGIN_FAIL, EVENT_UI_DATA_LOGIN_STATUS } = KyEventType;
    this.hear(EVENT_UI_DATA_LOGIN_SUCCESS, this.HandleLoginSuccess);
    this.hear(EVENT_UI_DATA_LOGIN_FAIL, this.HandleLoginFail);
    this.hear(EVENT_UI_DATA_LOGIN_STATUS, this.HandleLoginStatus);

    const last = TGameData.getInstance().GetLoginDataHistory().at(-1);
    if (last) {
      this.nickName = last.nickName;
      this.accountCode = last.randomCode;
      this.nickNameText.text = last.nickName;
    }
    this.sprTipsBg.node.active = false;
    this.labelLoginTips.node.active = false;
    const { strLoginFailure } = KySceneWorldProcedureLogin;
    if (strLoginFailure) this.#showFailure(strLoginFailure);
  }

  override start() {
    loadDuringLogin();
    Ky.KyGameWorld.GetAudioComponent().LoadEffects([DuDoreingResPath.Sound_ButtonPress]);
  }

  override fixSceneSizeHandler() {
    const { fixResolutionSize, designResolutionSize, bangsTopValue } = KyAppDefine;
    const { height } = fixResolutionSize;
    this.nodeTop.y += (height - designResolutionSize.height - bangsTopValue) / 2 - bangsTopValue;
    this.node.height = height;
  }

  // buttons

  /** Starts the login. Further taps are ignored. */
  OnClickLoginBtn() {
    if (!isAtLogin()) return;
    this.PlayBtnClickEffect();
    if (this.accountCode) TGameData.getInstance().randomCode(this.accountCode);
    Ky.KyGameWorld.GetGameComponent().GetLoginManager().StartLogin();
    if (this.accountCode) this.#showStatus('登录游戏中...');
    enterLoadingView();
  }

  OnClickChooseBtn() {
    this.#open(KyUIIDDefine.UITYPE_GAMEWORLD_LOGIN_CHOOSE);
  }

  OnClickOpenAppServer() {
    this.#open(KyUIIDDefine.FISHING_UITYPE_COMMON_SERVER);
  }

  #open(panel: PlainPanel) {
    if (!isAtLogin()) return;
    this.PlayBtnClickEffect();
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
  }

  // the login

  HandleLoginSuccess() {
    this.scheduleOnce(() => this.sendRemove(), REMOVE_SECONDS);
  }

  HandleLoginFail(_event: number, reason: string | number) {
    this.node.forEach((node) => {
      node.stopAllActions();
    });
    // the panel can be half transparent if it was still fading in
    this.node.opacity = 255;
    this.#showFailure(String(reason));
  }

  HandleLoginStatus(_event: number, status: string) {
    this.#showStatus(status);
  }

  #showStatus(status: string) {
    this.sprTipsBg.node.active = true;
    this.#showText(status, 'light');
  }

  #showFailure(reason: string) {
    this.sprTipsBg.node.active = false;
    this.#showText(reason, 'accent');
  }

  #showText(text: string, style: 'light' | 'accent') {
    this.labelLoginTips.node.active = true;
    this.labelLoginTips.set({ style });
    this.labelLoginTips.text = text;
  }
}
