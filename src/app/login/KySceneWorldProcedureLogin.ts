import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyProcedure } from '../../framework/states/KyProcedure.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { enterLoadingView } from './enterLoadingView.ts';

/** Starts the login in the way of the platform. */
export class KySceneWorldProcedureLogin extends KyProcedure {
  override OnEnter() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureLogin OnEnter!');
    if (KyAppDefine.bDebugChooseNet) this.#open(KyUIIDDefine.FISHING_UITYPE_DEBUG_NET);
    // messages wait until the game takes them over
    KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
    if (KyAppDefine.GameSys === EnumGameSys.Native) this.#open(KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW);
    else if (KyPlatformUtils.IsPlatform) {
      KyPlatformUtils.Login();
      enterLoadingView();
    } else this.#open(KyUIIDDefine.FISHING_UITYPE_LOGIN);
  }

  #open(panel: KyUIIDDefine) {
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
  }

  override OnExit() {
    KyGameUtils.FishLog('Ky', 'KySceneWorldProcedureLogin OnExit!');
  }
}
