/*
 * Walks a target along a shared track, one point per step. `InitFishTrackInfo` looks the track up
 * by its id, and the index then selects the current point. An unknown id is logged and leaves a
 * track of size 0, which has no current point.
 */
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { scriptsData } from './DuDoreScriptsDataModule.ts';
import type { TrackInfo, TrackItem } from './WaveTables.ts';

/** The position of a target on its track. */
export class DuDoreTrack {
  nTrackID = 0;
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

  /** Moves to the next point of the track. */
  UpdateToNextStep() {
    this._nCurTrackUpdateIndex++;
    // With 3 points the index runs 0, 1, 2, 0, so the track never reports its own end. Without a
    // track the index returns to 0.
    if (this._nCurTrackUpdateIndex >= this.GetTrackPointSize()) this._nCurTrackUpdateIndex = 0;
  }

  GetCurrentTrackPoint(): TrackItem | undefined {
    return this._trackInfo?.trackInfoArr[this._nCurTrackUpdateIndex];
  }

  GetTrackPointSize() {
    return this._trackInfo?.trackInfoArr.length ?? 0;
  }
}
