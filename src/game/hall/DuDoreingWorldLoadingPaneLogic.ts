import { KySceneWorldProcedureLogin } from '../../app/login/KySceneWorldProcedureLogin.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure, tableLogic } from '../core/shortcuts.ts';
import { DuDoreingRoomAniResource } from '../effects/DuDoreingRoomAniResource.ts';
import { DuDoreingRoomPrefabClassify } from '../room/DuDoreingRoomPrefabClassify.ts';
import { HALL_ATLASES, releaseRoom } from '../room/releaseResources.ts';
import { LoadingPanel } from '../widgets/LoadingPanel.ts';
import { loadDuringLogin, ROOM_CARDS } from './loadDuringLogin.ts';

const FROZEN_SPHERES = [
  'FightPlane_Ele/FightPlane_Ele_Plane/Plane_Ele',
  'FightPlane_Ele/FightPlane_Ele_Sphere/FightPlane_Ele_Sphere',
  'FightPlane_Ele/FightPlane_Ele_Sphere/Sphere_Ele02',
];

/**
 * Loading screen before the hall. The hall opens when its atlases, its templates, the fonts and the server's first
 * messages have arrived.
 */
export class DuDoreingWorldLoadingPaneLogic extends LoadingPanel {
  static override readonly className: string = 'DuDoreingWorldLoadingPaneLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLDLOADING;
  override nZOrder = KyUIZOrder.FISHING_WORLDLOADINGPANEL_ZORDER;

  override strCurrentLoadRes = HALL_ATLASES;
  bWorldResLoaded = false;
  bTriggerShowWorldMain = false;
  #hasFonts = true;

  override start() {
    const resources = Ky.KyGameWorld.GetResourceComponent();
    resources.LoadPrefabByPrefabArr(DuDoreingRoomPrefabClassify.AllWorldPrefabRes);
    resources.LoadPlistModuleByModuleName(this.strCurrentLoadRes, [ROOM_CARDS]);
    const lastRoom = tableLogic().GetLastRoomType();
    tableLogic().SetLastRoomType();
    // After a visit to a room, releases its resources, except those that the hall has requested above.
    if (Fish.GetLocalData().GetGlobalLocalData('IS_ENTERFISH_FROMLOGIN')) this.#awaitFonts();
    else this.#releaseLastRoom(lastRoom);
    resources.StartLoadLoadingViewRes();
    tableLogic().SetIsWorldResourceLoading(true);

    this.hear(KyEventType.EVENT_RESOURCE_LOADRESFINISHED, this.HandleLoadFinished);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
    this.hear(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, this.HandleLoginFail);

    // the login may have failed before this panel opened
    if (KySceneWorldProcedureLogin.strLoginFailure) this.HandleLoginFail();
  }

  async #awaitFonts() {
    this.#hasFonts = false;
    await loadDuringLogin();
    this.#hasFonts = true;
  }

  #releaseLastRoom(room: number) {
    DuDoreingRoomAniResource.ReleaseRoomAnim();
    releaseRoom(room);
    Ky.KyGameWorld.GetResourceComponent().ReleaseResByPath(FROZEN_SPHERES);
    KyGameUtils.GC();
  }

  HandleLoadFinished(_event: number, name: string) {
    if (name !== this.strCurrentLoadRes) return;
    this.bWorldResLoaded = true;
    DuDoreingRoomAniResource.InitWorldAnim();
  }

  override KyOnUpdate() {
    if (!this.bWorldResLoaded || !this.#hasFonts || this.bTriggerShowWorldMain) return;
    if (!Fish.GetServerData().IsReceiveLobbyData()) return;
    this.bTriggerShowWorldMain = true;
    this.ShowWorldMain();
  }

  /** Opens the hall, unless a reconnect has already done so. */
  ShowWorldMain() {
    if (!tableLogic().GetIsWorldResourceLoading()) return;
    changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDMAIN);
    if (tableLogic().GetIsShowReconnect()) this.#removeReconnect();
  }

  HandleLoginFail() {
    this.#removeReconnect();
    this.sendRemove();
    changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING);
  }

  HandleExitWorld() {
    this.sendRemove();
  }

  #removeReconnect() {
    const { FISHING_UITYPE_COMMON_RECONNECT } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, FISHING_UITYPE_COMMON_RECONNECT);
  }
}
