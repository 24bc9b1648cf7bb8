import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure, tableLogic } from '../core/shortcuts.ts';
import { DuDoreingRoomAniResource } from '../effects/DuDoreingRoomAniResource.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { LoadingPanel } from '../widgets/LoadingPanel.ts';
import { DuDoreingRoomPrefabClassify } from './DuDoreingRoomPrefabClassify.ts';
import { releaseHall, releaseRoom } from './releaseResources.ts';

const { ROOM_UNKNOW, ROOM_STAR_TREASURE } = DuDoreingRoomType;

/** Returns the atlas with the room's boss. It is loaded after the room has opened. The timed room has none. */
const bossOf = (room: number) => (room === ROOM_STAR_TREASURE ? [] : [`ZbImage/zaderuve_boss_40${room}`]);

/** Loading screen before a room. It closes when the room has loaded and the server has let the player in. */
export class DuDoreingRoomLoadingLogic extends LoadingPanel {
  static override readonly className: string = 'DuDoreingRoomLoadingLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOM_LOADING;

  bRoomResLoaded = false;
  bTriggerShowRoomMain = false;

  override onLoad() {
    tableLogic().SetIsRoomResourceLoading(true);
    this.StartLoadResource();
    super.onLoad();
    this.hear(KyEventType.EVENT_RESOURCE_LOADRESFINISHED, this.HandleResourceLoadSucc);
    this.hear(DuDoreingEvent.EVENT_FISH_SEND_ROOMREADY, this.HandleSendEnterRoomReady);
    // the server may send the player back to the hall while the room is loading
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.sendRemove);
  }

  /**
   * Loads the room's resources, then releases those of the place that the player has left. This keeps the resources
   * that both places use.
   */
  StartLoadResource() {
    KyGameUtils.GC();
    const resources = Ky.KyGameWorld.GetResourceComponent();
    const room = tableLogic().GetCurrentRoomType();
    this.strCurrentLoadRes = `room${room}`;
    resources.LoadFishTrackJson();
    resources.LoadPrefabByPrefabArr(DuDoreingRoomPrefabClassify.GetPrefabArrayByRoomType(room));
    resources.LoadPlistModuleByModuleName(this.strCurrentLoadRes, bossOf(room));
    const isFromRoom = tableLogic().GetNextEnterRoomType() !== ROOM_UNKNOW;
    tableLogic().RemoveNextRoomType();
    if (isFromRoom) releaseRoom(tableLogic().GetLastRoomType());
    else releaseHall();
    tableLogic().SetLastRoomType(room);
    resources.StartLoadLoadingViewRes();
  }

  /** Starts the room, which this panel still covers. */
  HandleResourceLoadSucc(_event: number, name: string) {
    if (name !== this.strCurrentLoadRes) return;
    this.bRoomResLoaded = true;
    DuDoreingRoomAniResource.LoadAnimation();
    const { PROCEDURE_ROOMREADY } = DuDoreingSceneProcedureDefine;
    changeProcedure(PROCEDURE_ROOMREADY);
    tableLogic().SetbIsSenderRoomReady(true);
    Fish.GetCurrentGameRoot().ReSetSysAdjustInfo();
  }

  HandleSendEnterRoomReady() {
    KyNetFishingSender.SendClientEnterGameReadyReq();
  }

  override KyOnUpdate() {
    if (!this.bRoomResLoaded || this.bTriggerShowRoomMain) return;
    if (!Fish.GetServerData().IsReceiveServerRoomLogicInitOver()) return;
    this.bTriggerShowRoomMain = true;
    this.ShowWorldMain();
  }

  ShowWorldMain() {
    this.sendRemove();
    sendEvent(DuDoreingEvent.EVENT_BEGAN_TO_SHOW_ROOM_UI);
    tableLogic().PlayRoomBgMusic();
  }

  override onDestroy() {
    Ky.KyGameWorld.GetResourceComponent().ReleaseFishTrackJson();
    tableLogic().SetIsRoomResourceLoading(false);
    tableLogic().SetbIsSenderRoomReady(false);
    super.onDestroy();
  }
}
