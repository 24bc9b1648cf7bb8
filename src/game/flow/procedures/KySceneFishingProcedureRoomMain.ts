import { after } from '../../../engine/index.ts';
import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { Ky } from '../../../framework/Ky.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import type { PlainPanel } from '../../../framework/panels/ShownPanel.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { DuDoreingLocalDataKey } from '../../core/DuDoreingLocalDataKey.ts';
import { DuDoreingRoomType } from '../../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../../core/Fish.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { currentRoom, tableLogic } from '../../core/shortcuts.ts';
import { loadWhenIdle } from '../../widgets/loadWhenIdle.ts';

const LISTENER = 'KySceneFishingProcedureRoomMain_HandleEnterRoomResult';
const { FISHING_LOCAL_DATA_KEY_XJDB_EXPLANE: RULES_SEEN } = DuDoreingLocalDataKey;

/** Seconds from the start of a room until the game begins to load less urgent files. */
const FIRST_SHOTS_SECONDS = 5;

/** The procedure while the player is in a room. Opens the panels of the room. */
export class KySceneFishingProcedureRoomMain extends KyProcedure {
  override OnEnter() {
    const events = Ky.KyGameWorld.GetEventComponent();
    const root = Fish.GetCurrentGameRoot();
    for (const panel of this.#panels()) events.SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
    events.SendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC);
    events.SendEvent(DuDoreingEvent.EVENT_FISH_SEND_ROOMREADY);
    root.ReSetSysAdjustInfo();
    Ky.KyGameWorld.GetResourceComponent().LoadDeferredAtlases();
    after(FIRST_SHOTS_SECONDS, () =>
      loadWhenIdle(() => this.owner.procedureStateMachine?.CurrentState() === this),
    );
    events.AddListener(
      this.HandleEnterRoomResult,
      DuDoreingEvent.EVENT_WORLD_LOGIC_ENTERROOMRESULT,
      LISTENER,
      this,
    );
  }

  /** The panels of the room, from the lowest to the highest. */
  #panels(): readonly PlainPanel[] {
    const panels: PlainPanel[] = [
      KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE,
      KyUIIDDefine.FISHING_UITYPE_ROOM_MAINUI,
      KyUIIDDefine.FISHING_UITYPE_ROOM_MAINUI_CENTER_DOWN,
      KyUIIDDefine.FISHING_UITYPE_ROOM_DROPSTAGE,
      KyUIIDDefine.FISHING_UITYPE_ROOM_EFF_OVER_UI,
    ];
    if (KyAppDefine.bFrameUseFTP) panels.push(KyUIIDDefine.FISHING_UITYPE_ROOM_DEBUG_FRAME);
    const room = currentRoom();
    if (room !== DuDoreingRoomType.ROOM_STAR_TREASURE) return panels;
    const hasSeenRules = Fish.GetLocalData().GetGlobalLocalData(RULES_SEEN, true, true);
    if (!hasSeenRules) panels.push(KyUIIDDefine.FISHING_UITYPE_XJDB_EXPLANE);
    return [...panels, KyUIIDDefine.FISHING_UITYPE_XJDB_ROOM_TIME];
  }

  /** Called when the server lets the player change from this room directly to another one. */
  HandleEnterRoomResult(_event: number, nRoomType: number) {
    const table = tableLogic();
    if (table.GetNextEnterRoomType() === DuDoreingRoomType.ROOM_UNKNOW) return;
    table.SetCurrentRoomType(nRoomType);
    sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMINIT);
  }

  /** Removes the listener in the next frame. It can't be removed now if its event is being sent. */
  override OnExit() {
    Ky.KyGameWorld.GetEventComponent().DelayRemoveListener(
      DuDoreingEvent.EVENT_WORLD_LOGIC_ENTERROOMRESULT,
      LISTENER,
      this,
    );
  }
}
