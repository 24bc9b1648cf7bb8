import { KyEventType } from '../../../framework/events/KyEventType.ts';
import { Ky } from '../../../framework/Ky.ts';
import { KyUIIDDefine } from '../../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingResPath } from '../../../framework/sound/DuDoreingResPath.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import type { KyScene } from '../../../framework/states/KyScene.ts';
import { DuDoreingEvent } from '../../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';
import { sendEvent } from '../../core/sendEvent.ts';
import { tableLogic } from '../../core/shortcuts.ts';
import { loadWhenIdle } from '../../widgets/loadWhenIdle.ts';

const { Sound_ButtonPress, Sound_Shot, Sound_Get_Coin, Sound_Fish_Bomb } = DuDoreingResPath;
const FIRST_SOUNDS = [Sound_ButtonPress, Sound_Shot, Sound_Get_Coin, Sound_Fish_Bomb];

/** The procedure while the player is in the hall. Opens the hall. */
export class KySceneFishingProcedureWorldMain extends KyProcedure {
  constructor(strName: string, owner: KyScene) {
    super(strName, owner);
    Ky.KyGameWorld.GetEventComponent().AddListener(
      this.HandleEnterRoomResult,
      DuDoreingEvent.EVENT_WORLD_LOGIC_ENTERROOMRESULT,
      'KySceneFishingProcedureWorldMain_HandleEnterRoomResult',
      this,
    );
  }

  override OnEnter() {
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_BG);
    sendEvent(DuDoreingEvent.EVENT_UI_ENTER_LOBBY);
    const table = tableLogic();
    table.SetCurrentRoomType(DuDoreingRoomType.ROOM_UNKNOW);
    table.SetIsWorldResourceLoading(false);
    this.#loadWhatComesNext();
  }

  /** Loads files for the rooms in advance, the most urgent ones first. */
  #loadWhatComesNext() {
    const audio = Ky.KyGameWorld.GetAudioComponent();
    const resources = Ky.KyGameWorld.GetResourceComponent();
    for (const sound of FIRST_SOUNDS) audio.LoadEffects([sound]);
    resources.PrefetchSharedAtlases(['room1', 'room2', 'room3', 'room4']);
    resources.LoadDeferredAtlases();
    audio.PrefetchOtherEffects();
    loadWhenIdle(() => this.#isHere());
  }

  #isHere() {
    return this.owner.procedureStateMachine?.CurrentState() === this;
  }

  /**
   * Called when the server lets the player enter a room. If the player comes from another room,
   * `KySceneFishingProcedureRoomMain` handles this instead.
   */
  HandleEnterRoomResult(_event: number, nRoomType: number, nResult: number) {
    if (nResult !== 0 || !this.#isHere()) return;
    tableLogic().SetCurrentRoomType(nRoomType);
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_WORLDREADYENTERROOM);
  }
}
