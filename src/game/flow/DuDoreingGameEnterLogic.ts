import { enterLoadingView } from '../../app/login/enterLoadingView.ts';
import { KySceneWorldProcedureInit } from '../../app/login/KySceneWorldProcedureInit.ts';
import { Ky } from '../../framework/Ky.ts';
import { GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { loadDuringLogin } from '../hall/loadDuringLogin.ts';
import { KyNetFishingReceiver } from '../messages/KyNetFishingReceiver.ts';
import { DuDoreingScene } from './DuDoreingScene.ts';

/** The ways from the login into the game and back. */
export const DuDoreingGameEnterLogic = {
  /** Once a run: begins with the login. */
  StartFishGame() {
    KySceneWorldProcedureInit.areTablesRead = () => TDicDatdaManager.getInstance().bLoaded;
    Ky.KyGameWorld.GetResourceComponent().InitResourceComponent();
    // no panel would do it there
    if (KyPlatformUtils.IsPlatform) loadDuringLogin();
    const scenes = Ky.KyGameWorld.GetSceneComponent();
    scenes.AddScene('SCENE_WORLD_LOGIN');
    scenes.AddGameScene(new DuDoreingScene('SCENE_FISHING_GAME', scenes));
    scenes.SwitchScene('SCENE_WORLD_LOGIN');
  },

  /** When a login has begun: the hall loads meanwhile. */
  StartWorldLoading: enterLoadingView,

  /** When the login was answered: the messages that were held back arrive within this call. */
  EnterGame() {
    KyAppDefine.SetGameType(GameType.enumGameTypeFishingOnline);
    const receiver = Ky.KyGameWorld.GetNetWorkComponent().GetNetReceiver();
    receiver.SetFishNetReciver(new KyNetFishingReceiver());
    receiver.GetMsgQueue().Unlock();
    Fish.GetCurrentGameRoot().GetFishingNetManager().StartFishingGameListenEvent();
  },

  ExitFishGame() {
    KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
    Ky.KyGameWorld.GetSceneComponent().SwitchScene('SCENE_WORLD_LOGIN');
    const panels = Ky.KyGameWorld.GetUIComponent();
    if (panels.GetUIViewSize() > 0) {
      KyGameUtils.FishError('Ky', 'ExitFishGame: panels are left');
      panels.DebugInfo();
    }
    const network = Ky.KyGameWorld.GetNetWorkComponent();
    // a login that was refused would be tried again, with nobody there to take it; so would one that the host still owes
    KyPlatformUtils.EndLogins();
    network.GetChannel().Rest();
    network.GetNetReceiver().SetFishNetReciver(null);
  },
};
