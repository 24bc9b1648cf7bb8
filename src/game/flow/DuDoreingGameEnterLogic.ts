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

/** Opens the login, enters the game after a login, and returns to the login when the player leaves the game. */
export const DuDoreingGameEnterLogic = {
  /** Called once, when the application has started. Opens the login. */
  StartFishGame() {
    KySceneWorldProcedureInit.areTablesRead = () => TDicDatdaManager.getInstance().bLoaded;
    Ky.KyGameWorld.GetResourceComponent().InitResourceComponent();
    // only in the mini-game and the phone app: on the web page, the login panel calls `loadDuringLogin`
    if (KyPlatformUtils.IsPlatform) loadDuringLogin();
    const scenes = Ky.KyGameWorld.GetSceneComponent();
    scenes.AddScene('SCENE_WORLD_LOGIN');
    scenes.AddGameScene(new DuDoreingScene('SCENE_FISHING_GAME', scenes));
    scenes.SwitchScene('SCENE_WORLD_LOGIN');
  },

  /** Starts loading the hall. */
  StartWorldLoading: enterLoadingView,

  /** Called when a login has succeeded. */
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
      KyGameUtils.FishError('Ky', 'ExitFishGame: some panels are still open');
      panels.DebugInfo();
    }
    const network = Ky.KyGameWorld.GetNetWorkComponent();
    // otherwise, a login in progress could log the player in again
    KyPlatformUtils.EndLogins();
    network.GetChannel().Rest();
    network.GetNetReceiver().SetFishNetReciver(null);
  },
};
