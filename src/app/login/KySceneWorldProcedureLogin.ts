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

/** Starts the login in the way of the platform. */
export class KySceneWorldProcedureLogin extends KyProcedure {
  /** Why the last login came to nothing, until one begins or succeeds. No panel outlives the way back to it. */
  static strLoginFailure: string | null = null;

  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureLogin OnEnter!');
    if (KyAppDefine.bDebugChooseNet) this.#open(FISHING_UITYPE_DEBUG_NET);
    // messages wait until the game takes them over
    KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
    if (KyAppDefine.GameSys === EnumGameSys.Native) this.#openPhoneLogin();
    else if (KyPlatformUtils.IsPlatform) this.#logInAtHost();
    else this.#open(FISHING_UITYPE_LOGIN);
  }

  /** Without a panel of its own a refused player would go round for ever, and never learn why. */
  #logInAtHost() {
    const logIn = () => {
      // a late answer of the host can have logged him in behind the box
      KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
      // in this order: a host can refuse at once, and entering forgets what was before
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

  /** The view is gone by then: it goes with the first half of the login. */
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
