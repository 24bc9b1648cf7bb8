import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { FishTypeFunction } from '../core/FishTypeFunction.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { scriptsData } from './DuDoreScriptsDataModule.ts';
import type { RandSwatchInfo, RandSwatchItem } from './WaveTables.ts';
import { findWaveTarget } from './waveTargets.ts';

/** Frames for which a mysterious target is announced ahead: a minute. */
const ANNOUNCED_FRAMES = 1200;
const FRAMES_PER_SECOND = 20;

/** Which items of a wave are due. It is asked for one frame after another. */
export class DuDoreRandSwatch {
  nCurRandSwatchID = 0;
  randSwatchInfo: RandSwatchInfo | undefined;
  /** All items before it are over. */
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

  /** Adds to the list what is due at the frame. What was due before the first frame asked for never comes. */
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

  /** Announces the next mysterious target, or that there is none. */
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

  /** The type of a target that need not have appeared yet; 0 when the wave has none of these ids. */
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
