import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import type { WaveStart } from '../messages/roomResults.ts';
import { KyNormalTollgate, TOLLGATE_STATUS } from './KyNormalTollgate.ts';

const { TOLL_STATUS_SUSPEND, TOLL_STATUS_REST, TOLL_STATUS_RUNNING } = TOLLGATE_STATUS;

const WAVE_RESTS = 1;
/** Values that `EVENT_ROOM_LOGIC_SKILL_EFFECT_FREEZE` sends when a wave freezes, and when it continues. */
const [FREEZE_BEGINS, FREEZE_ENDS] = [1, 2];

/** Plays the wave that the server has started, until the server starts the next one. */
export class DuDoreScriptManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreScriptManager';
  override moduleName = DuDoreScriptManager.className;

  readonly curTollgate = new KyNormalTollgate();
  /** Steps until the frozen wave continues. */
  nFreezeStatusLastTime = 0;
  /** True while the player's plane flies into the room. No targets appear during that time. */
  bInEnterRoomAnimationStatus = false;

  constructor() {
    super();
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, this.HandleStartRoomLogic);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_INIT_TOLLGATE, this.HandleInitTollgateInfo);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_ENTER_LOBBY, this.HandleMainPlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_SKILL_EFFECT_FREEZE, this.HandleSkillFreezeTollgate);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, this.HandleEnterRoomAnimationBegin);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, this.HandleEnterRoomAnimationEnd);
  }

  HandleStartRoomLogic() {
    this.SetModuleEnable(true);
  }

  /** Stops the wave, so that it doesn't continue in the next room. */
  HandleMainPlayerLeaveRoom() {
    this.SetModuleEnable(false);
    this.ResetFishScriptManager();
  }

  ResetFishScriptManager() {
    this.curTollgate.ResetTollgateInfo();
    this.nFreezeStatusLastTime = 0;
    this.bInEnterRoomAnimationStatus = false;
  }

  HandleEnterRoomAnimationBegin() {
    this.bInEnterRoomAnimationStatus = true;
  }

  HandleEnterRoomAnimationEnd() {
    this.bInEnterRoomAnimationStatus = false;
  }

  HandleInitTollgateInfo(_event: number, wave: WaveStart) {
    const { nTollgateID, nRandSwatchID, nLineupID, nRunningFrame, nStatus } = wave;
    KyGameUtils.FishLog('Ky', `HandleInitTollgateInfo wave:${nRandSwatchID} frame:${nRunningFrame}`);
    this.curTollgate.InitTollgateInfo(nTollgateID, nRandSwatchID, nLineupID, nRunningFrame);
    const status = nStatus === WAVE_RESTS ? TOLL_STATUS_REST : TOLL_STATUS_RUNNING;
    this.curTollgate.SetCurrentTollgateStatus(status);
    this.nFreezeStatusLastTime = 0;
  }

  override OnUpdate(fDelta: number) {
    if (!super.OnUpdate(fDelta)) return false;
    if (Fish.IsInFishingLobby() || this.bInEnterRoomAnimationStatus) return true;
    this.curTollgate.FishUpdate();
    if (this.nFreezeStatusLastTime > 0 && --this.nFreezeStatusLastTime === 0) {
      sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_SKILL_EFFECT_FREEZE, 0, FREEZE_ENDS, 0);
    }
    return true;
  }

  /** Freezes the wave for some steps, or lets it continue. No code calls this yet. */
  HandleSkillFreezeTollgate(_event: number, _nSeatID: number, nAppearType: number, nSteps: number) {
    if (nAppearType === FREEZE_BEGINS) {
      this.nFreezeStatusLastTime = nSteps;
      this.curTollgate.SetCurrentTollgateStatus(TOLL_STATUS_SUSPEND);
      return;
    }
    this.nFreezeStatusLastTime = 0;
    if (this.curTollgate.GetCurrentTollgateStatus() !== TOLL_STATUS_SUSPEND) return;
    this.curTollgate.SetCurrentTollgateStatus(TOLL_STATUS_RUNNING);
  }

  CurrentRunningFrames() {
    return this.curTollgate.GetCurrentRunningFrames();
  }
}
