import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { scriptsData } from './DuDoreScriptsDataModule.ts';
import type { TrackInfo, TrackItem } from './WaveTables.ts';

/** Where on its track a target is. */
export class DuDoreTrack {
  nTrackID = 0;
  /** The current point, from 0 on. */
  _nCurTrackUpdateIndex = 0;
  _trackInfo: TrackInfo | undefined;

  InitFishTrackInfo(nTrackID: number, nTrackIndex: number) {
    this.nTrackID = nTrackID;
    this._nCurTrackUpdateIndex = nTrackIndex;
    this._trackInfo = scriptsData().GetOneTrackByTrackID(nTrackID);
    if (!this._trackInfo) KyGameUtils.FishError('Ky', `InitFishTrackInfo Error! TrackID:${nTrackID}`);
  }

  ResetTrackInfo() {
    this.nTrackID = 0;
    this._nCurTrackUpdateIndex = 0;
    this._trackInfo = undefined;
  }

  getTrackIndex() {
    return this._nCurTrackUpdateIndex;
  }

  /** From the last point back to the first. */
  UpdateToNextStep() {
    this._nCurTrackUpdateIndex++;
    if (this._nCurTrackUpdateIndex >= this.GetTrackPointSize()) this._nCurTrackUpdateIndex = 0;
  }

  GetCurrentTrackPoint(): TrackItem | undefined {
    return this._trackInfo?.trackInfoArr[this._nCurTrackUpdateIndex];
  }

  GetTrackPointSize() {
    return this._trackInfo?.trackInfoArr.length ?? 0;
  }
}
