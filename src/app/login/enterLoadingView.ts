import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

/** True in the login scene. */
export const isAtLogin = () =>
  Ky.KyGameWorld.GetSceneComponent().CurrentScene()?.Name() === 'SCENE_WORLD_LOGIN';

/** Switches from the login scene to the game scene. */
export function enterLoadingView() {
  if (!isAtLogin()) return;
  const app = Ky.KyGameWorld;
  app
    .GetEventComponent()
    .SendEvent(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, KySceneWorldProcedureDefine.PROCEDURE_LEAVE);
  const marks = app.GetDataComponent().GetDataModule(KyModNamS.LocalStorageData);
  marks?.SetGlobalLocalData('IS_ENTERFISH_FROMLOGIN', true);
  app.GetSceneComponent().SwitchScene('SCENE_FISHING_GAME');
}
