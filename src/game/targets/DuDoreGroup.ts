import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { Fish } from '../core/Fish.ts';
import { DuDoreScript } from './DuDoreScript.ts';
import type { ScriptItem } from './WaveTables.ts';

const MOST_MEMBERS = 30;

export interface GroupPlacement {
  nRandSwatchID: number;
  nFishMainID: number;
  nScriptID: number;
  /** Frame of the wave at which the formation appears. */
  nAppearFrame: number;
}

/** Creates the members of a formation, each at its own frame, and knows which of them are still flying. */
export class DuDoreGroup {
  nRandSwatchID = 0;
  nGroupMainID = 0;
  nScriptID = 0;
  nAppearFrame = 0;
  nNeedUpdateFrames = 0;
  /** Sub id of the latest member. Members are numbered from 1, in the order in which they appear. */
  nNowSubFishID = 0;
  bAllFishCreated = false;
  /** True for each member that is flying; member 1 is at index 0. */
  readonly nSubLiveFlagArr: boolean[] = Array(MOST_MEMBERS).fill(false);
  readonly duDoreScript = new DuDoreScript();
  /** Members that appear in the current frame. Reused to save memory. */
  readonly #due: ScriptItem[] = [];

  /**
   * Starts a formation that should have started `nNeedUpdateFrames` frames ago. `nGroupFlag` has one bit per member: 1
   * if the member appears.
   */
  InitFishGroupInfo(group: GroupPlacement, nNeedUpdateFrames = 0, nGroupFlag?: number) {
    this.ResetFishGroupInfo();
    this.nRandSwatchID = group.nRandSwatchID;
    this.nGroupMainID = group.nFishMainID;
    this.nScriptID = group.nScriptID;
    this.nAppearFrame = group.nAppearFrame;
    this.nNeedUpdateFrames = nNeedUpdateFrames;
    this.duDoreScript.InitFishScriptInfo(group.nScriptID, 0);
    this.bAllFishCreated = this.duDoreScript.GetFishNumInScript() === 0;
    for (let count = 0; count < nNeedUpdateFrames; count++) this.FishUpdate(nGroupFlag);
  }

  ResetFishGroupInfo() {
    this.nGroupMainID = 0;
    this.nScriptID = 0;
    this.nAppearFrame = 0;
    this.nNowSubFishID = 0;
    this.bAllFishCreated = false;
    this.nSubLiveFlagArr.fill(false);
    this.duDoreScript.ResetScriptInfo();
  }

  /** Plays one frame of the formation. */
  FishUpdate(nGroupFlag?: number) {
    if (this.bAllFishCreated) return;
    this.duDoreScript.UpdateScript();
    this.#due.length = 0;
    this.duDoreScript.GetCurFrameCreateScriptInfo(this.#due);
    for (const member of this.#due) {
      this.nNowSubFishID++;
      const place = this.nNowSubFishID - 1;
      if (nGroupFlag === undefined) this.#create(member, 0);
      else if (nGroupFlag & (1 << place)) {
        this.#create(member, Math.max(this.nNeedUpdateFrames - this.duDoreScript.GetCurSpriteFrame(), 0));
      }
      this.bAllFishCreated = this.nNowSubFishID === this.duDoreScript.GetFishNumInScript();
    }
  }

  #create({ nFishType, nTrackID, nX, nY }: ScriptItem, nNeedUpdateFrames: number) {
    const { nRandSwatchID, nGroupMainID: nFishMainID, nNowSubFishID: nFishSubID } = this;
    const { nScriptID, nAppearFrame } = this;
    const numbers = { nRandSwatchID, nFishMainID, nFishSubID };
    const place = { nFishType, nTrackID, nScriptID, nAppearFrame, nOffsetX: nX, nOffsetY: nY };
    const fishManager = Fish.GetCurrentGameRoot().GetFishManager();
    const isThere = fishManager.CreateSingleTrackGroupFish({ ...numbers, ...place }, nNeedUpdateFrames);
    if (nFishSubID <= MOST_MEMBERS) this.nSubLiveFlagArr[nFishSubID - 1] = isThere;
    else KyGameUtils.FishError('Ky', `SubId Error! FishScriptID:${nScriptID} GroupID:${nFishMainID}`);
  }

  /** Called when a member was shot down or has reached the end of its track. */
  GroupFishDead(nSubID: number) {
    if (nSubID >= 1 && nSubID <= MOST_MEMBERS) this.nSubLiveFlagArr[nSubID - 1] = false;
    else KyGameUtils.FishError('Ky', `GroupFishDead SubID Error! SubID:${nSubID}`);
  }

  /** True if all members have appeared and none of them is flying any more. */
  CheckCanEraseFishGroup() {
    return this.bAllFishCreated && !this.nSubLiveFlagArr.includes(true);
  }
}
