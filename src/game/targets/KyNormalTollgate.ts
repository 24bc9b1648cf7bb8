import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { Fish } from '../core/Fish.ts';
import { DuDoreLineup } from './DuDoreLineup.ts';
import { DuDoreRandSwatch } from './DuDoreRandSwatch.ts';
import { FISH_GROUP, type RandSwatchItem, type ScriptInLineupInfo } from './WaveTables.ts';

export const TOLLGATE_STATUS = {
  TOLL_STATUS_UNSTART: 0,
  /** A skill has frozen the wave. No skill does this yet. */
  TOLL_STATUS_SUSPEND: 1,
  /** The server has paused the wave. */
  TOLL_STATUS_REST: 2,
  TOLL_STATUS_RUNNING: 3,
} as const;

const { TOLL_STATUS_UNSTART, TOLL_STATUS_RUNNING } = TOLLGATE_STATUS;
const FRAMES_PER_SECOND = 20;

/** Plays a wave: each target and formation appears at the frame given in the tables, exactly as on the server. */
export class KyNormalTollgate {
  nCurTollgateID = 0;
  /** The last frame that was played. */
  nCurRunningFrameIndex = 0;
  nTollgateStatus: number = TOLL_STATUS_UNSTART;
  /** True while a developer pauses the wave. */
  stopUpdate = false;
  /** Number of the wave's frames that are played in each step of the game. Only developers change it. */
  nSpeed = 1;

  readonly randSwatch = new DuDoreRandSwatch();
  readonly fishLineup = new DuDoreLineup();
  // items that appear in the current frame; the arrays are reused to save memory
  readonly curFrameNeedCreateFishInfo: RandSwatchItem[] = [];
  readonly curFrameNeedCreateLineupInfo: ScriptInLineupInfo[] = [];

  /** Starts a wave at a given frame. Doesn't create the targets of earlier frames, because the server sends them. */
  InitTollgateInfo(nTollgateID: number, nRandSwatchID: number, nLineupID: number | null, nFrame: number) {
    this.ResetTollgateInfo();
    if (!(nTollgateID > 0)) {
      KyGameUtils.FishLog('Ky', `InitTollgateInfo: no wave ${nTollgateID}`);
      return;
    }
    this.nCurTollgateID = nTollgateID;
    this.nCurRunningFrameIndex = nFrame;
    this.randSwatch.InitRandSwatch(nRandSwatchID);
    this.fishLineup.InitFishLineupInfo(nLineupID);
  }

  ResetTollgateInfo() {
    this.nCurTollgateID = 0;
    this.nCurRunningFrameIndex = 0;
    this.stopUpdate = false;
    this.randSwatch.ResetRandSwatch();
    this.fishLineup.ResetFishLineupInfo();
    this.nTollgateStatus = TOLL_STATUS_UNSTART;
  }

  /** Plays one step of the game. */
  FishUpdate() {
    if (this.nTollgateStatus !== TOLL_STATUS_RUNNING || this.stopUpdate) return;
    for (let count = 0; count < this.nSpeed; count++) this.UpdateNormalTollgate();
  }

  /** Plays one frame of the wave. */
  UpdateNormalTollgate() {
    const frame = ++this.nCurRunningFrameIndex;
    if (frame % FRAMES_PER_SECOND === 0) this.randSwatch.GetFrameWouldCreateFishInfo(frame);
    this.curFrameNeedCreateLineupInfo.length = 0;
    if (this.fishLineup.GetCurFrameCreateLineupInfo(frame, this.curFrameNeedCreateLineupInfo)) {
      for (const script of this.curFrameNeedCreateLineupInfo) this.#createGroup(script);
      return;
    }
    this.curFrameNeedCreateFishInfo.length = 0;
    this.randSwatch.GetFrameNeedCreateFishInfo(frame, this.curFrameNeedCreateFishInfo);
    for (const item of this.curFrameNeedCreateFishInfo) {
      if (item.nFishType === FISH_GROUP) this.#createGroup(item);
      else this.#createSingle(item);
    }
  }

  #createGroup({ nFishMainID, nScriptID, nAppearFrame }: ScriptInLineupInfo) {
    const nRandSwatchID = this.randSwatch.nCurRandSwatchID;
    const formation = { nRandSwatchID, nFishMainID, nScriptID, nAppearFrame };
    Fish.GetCurrentGameRoot().GetFishManager().CreateFishGroup(formation);
  }

  #createSingle({ nFishMainID, nFishType, nTrackID, nAppearFrame }: RandSwatchItem) {
    const nRandSwatchID = this.randSwatch.nCurRandSwatchID;
    const target = { nRandSwatchID, nFishMainID, nFishSubID: 0, nFishType, nTrackID, nAppearFrame };
    const fishManager = Fish.GetCurrentGameRoot().GetFishManager();
    if (!fishManager.CheckFishIsAlreadyDead(target)) fishManager.CreateSingleTrackFish(target);
  }

  SetCurrentTollgateStatus(nStatus: number) {
    this.nTollgateStatus = nStatus;
  }

  GetCurrentTollgateStatus() {
    return this.nTollgateStatus;
  }

  GetCurrentRunningFrames() {
    return this.nCurRunningFrameIndex;
  }

  // for developers

  ChangeStopUpdate() {
    this.stopUpdate = !this.stopUpdate;
  }

  IsStopUpdate() {
    return this.stopUpdate;
  }

  SetSpeed(nSpeed: number) {
    this.nSpeed = Number(nSpeed) || 1;
  }

  GetSpeed() {
    return this.nSpeed;
  }
}
