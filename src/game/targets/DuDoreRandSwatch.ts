import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { FishTypeFunction } from '../core/FishTypeFunction.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { scriptsData } from './DuDoreScriptsDataModule.ts';
import type { RandSwatchInfo, RandSwatchItem } from './WaveTables.ts';
import { findWaveTarget } from './waveTargets.ts';

/** Bosses and special targets (see `IsMysteriousFish`) are announced this many frames in advance: one minute. */
const ANNOUNCED_FRAMES = 1200;
const FRAMES_PER_SECOND = 20;

/** Finds the targets and formations that appear at each frame of a wave. Frames must be passed in ascending order. */
export class DuDoreRandSwatch {
  nCurRandSwatchID = 0;
  randSwatchInfo: RandSwatchInfo | undefined;
  /** Index in `randSwatchItemArr` of the latest target or formation. */
  nIndexInSwatch = 0;

  InitRandSwatch(nRandSwatchID: number) {
    this.nCurRandSwatchID = nRandSwatchID;
    this.randSwatchInfo = scriptsData().GetOneRandSwatch(nRandSwatchID);
    if (!this.randSwatchInfo) {
      KyGameUtils.FishError('Ky', `InitRandSwatchError!!!! RandSwatchID:${nRandSwatchID}`);
    }
  }

  ResetRandSwatch() {
    this.nCurRandSwatchID = 0;
    this.randSwatchInfo = undefined;
    this.nIndexInSwatch = 0;
  }

  /** Adds the items that appear at this frame to `list`. */
  GetFrameNeedCreateFishInfo(nFrame: number, list: RandSwatchItem[]) {
    const items = this.randSwatchInfo?.randSwatchItemArr ?? [];
    for (let place = this.nIndexInSwatch; place < items.length; place++) {
      const item = items[place];
      if (item.nAppearFrame > nFrame) return;
      if (item.nAppearFrame < nFrame) continue;
      list.push(item);
      this.nIndexInSwatch = place;
    }
  }

  /** Sends an event with the type of the next boss or special target, and the seconds until it appears. */
  GetFrameWouldCreateFishInfo(nFrame: number) {
    if (!this.randSwatchInfo) return;
    const next = this.randSwatchInfo.randSwatchItemArr.find(
      ({ nAppearFrame, nFishType }) =>
        nAppearFrame > nFrame &&
        nAppearFrame < nFrame + ANNOUNCED_FRAMES &&
        FishTypeFunction.IsMysteriousFish(nFishType),
    );
    sendEvent(
      DuDoreingEvent.EVENT_WOULD_APPEAR_MYSTERIOUS_FISH,
      next?.nFishType ?? null,
      next ? Math.floor((next.nAppearFrame - nFrame) / FRAMES_PER_SECOND) : -1,
    );
  }

  /** Returns the type of a target, or 0 if the wave doesn't contain it. No code calls this yet. */
  FindOneFishOnRandSwatchByMainIdAndSubId(nFishMainID: number, nFishSubID = 0) {
    if (!this.randSwatchInfo) return 0;
    const numbers = { nRandSwatchID: this.nCurRandSwatchID, nFishMainID, nFishSubID };
    const target = findWaveTarget(scriptsData(), numbers);
    if (!target) {
      KyGameUtils.FishError(
        'Ky',
        `FindOneFishOnRandSwatchByMainIdAndSubId : nFishMainId${nFishMainID} nFishSubId${nFishSubID}`,
      );
    }
    return target?.nFishType ?? 0;
  }
}
