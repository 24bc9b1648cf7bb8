import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KySceneWorldProcedureDefine } from './KySceneWorldProcedureDefine.ts';

/** The panels of the login outlive its scene by a moment, and so do their buttons. */
export const isAtLogin = () =>
  Ky.KyGameWorld.GetSceneComponent().CurrentScene()?.Name() === 'SCENE_WORLD_LOGIN';

/** Leaves the login scene for the game, where the hall begins to load while the login may still go on. */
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
