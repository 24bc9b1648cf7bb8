/** Lets every n-th call pass. If `nFrames` is 0 or less, every call passes. */
export class KyFrameInterval {
  nTempFramesCnt = 0;

  constructor(readonly nFrames: number) {}

  TestPass() {
    if (this.nFrames <= 0) return true;
    this.nTempFramesCnt++;
    return this.nTempFramesCnt % this.nFrames === 0;
  }
}
