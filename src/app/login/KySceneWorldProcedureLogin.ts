import { escapeMarkup } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { PlainPanel } from '../../framework/panels/ShownPanel.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { enterLoadingView } from './enterLoadingView.ts';

const { FISHING_UITYPE_DEBUG_NET, FISHING_WORLD_AUTHORIZE_VIEW, FISHING_UITYPE_LOGIN } = KyUIIDDefine;

/** Opens the panel where players log in. In the mini-game, which has no such panel, starts the login at the host. */
export class KySceneWorldProcedureLogin extends KyProcedure {
  /** Reason why the last login failed, or null once a new login has begun. */
  static strLoginFailure: string | null = null;

  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureLogin OnEnter!');
    if (KyAppDefine.bDebugChooseNet) this.#open(FISHING_UITYPE_DEBUG_NET);
    // with this game type, messages from the server wait in a queue until the game can handle them
    KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
    if (KyAppDefine.GameSys === EnumGameSys.Native) this.#openPhoneLogin();
    else if (KyPlatformUtils.IsPlatform) this.#logInAtHost();
    else this.#open(FISHING_UITYPE_LOGIN);
  }

  /** Starts the login at the host. If the last login failed, shows the reason first and waits for a tap. */
  #logInAtHost() {
    const logIn = () => {
      // sets the game type again, because it may have changed while the message box was open
      KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
      enterLoadingView();
      KyPlatformUtils.Login();
    };
    const { strLoginFailure } = KySceneWorldProcedureLogin;
    if (strLoginFailure) KyPlatformUtils.ShowLoginFailure(strLoginFailure, logIn);
    else logIn();
  }

  #openPhoneLogin() {
    const { EVENT_UI_DATA_LOGIN_FAIL } = KyEventType;
    Ky.KyGameWorld.GetEventComponent().AddListener(
      this.#phoneLoginFailed,
      EVENT_UI_DATA_LOGIN_FAIL,
      'KySceneWorldProcedureLogin',
      this,
    );
    this.#open(FISHING_WORLD_AUTHORIZE_VIEW);
  }

  /** Shows why the login failed, then opens the authorization panel again. */
  #phoneLoginFailed(_event: number, reason: string | number) {
    if (this.owner.procedureStateMachine?.CurrentState() !== this) return;
    Ky.KyGameWorld.GetNetWorkComponent().GetChannel().Rest();
    Ky.KyUIWorldShowCommonPopBox(escapeMarkup(String(reason)), () =>
      this.#open(FISHING_WORLD_AUTHORIZE_VIEW),
    );
  }

  #open(panel: PlainPanel) {
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureLogin OnExit!');
  }
}
