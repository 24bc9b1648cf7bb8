import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { scriptsData } from './DuDoreScriptsDataModule.ts';
import type { ScriptInfo, ScriptItem } from './WaveTables.ts';

/** Finds the members of a formation that appear at the current frame. The first frame is 1. */
export class DuDoreScript {
  nScriptID = 0;
  _nCurScriptUpdateIndex = 0;
  _scriptInfo: ScriptInfo | undefined;

  InitFishScriptInfo(nScriptID: number, nNowFrameIndex: number) {
    this.nScriptID = nScriptID;
    this._nCurScriptUpdateIndex = nNowFrameIndex;
    this._scriptInfo = scriptsData().GetOneScriptByScriptID(nScriptID);
    if (!this._scriptInfo) KyGameUtils.FishError('Ky', `InitFishScriptInfo Error ScriptID:${nScriptID}`);
  }

  ResetScriptInfo() {
    this.nScriptID = 0;
    this._nCurScriptUpdateIndex = 0;
    this._scriptInfo = undefined;
  }

  UpdateScript() {
    this._nCurScriptUpdateIndex++;
  }

  GetCurSpriteFrame() {
    return this._nCurScriptUpdateIndex;
  }

  GetFishNumInScript() {
    return this._scriptInfo?.scriptArr.length ?? 0;
  }

  /** Adds the members that appear at the current frame to `list`. */
  GetCurFrameCreateScriptInfo(list: ScriptItem[]) {
    for (const member of this._scriptInfo?.scriptArr ?? []) {
      if (member.nAppearFrame === this._nCurScriptUpdateIndex) list.push(member);
    }
  }
}
