/** `TestPass` returns true at every n-th call, or at every call if `nFrames` is 0 or less. */
export class KyFrameInterval {
  nTempFramesCnt = 0;

  constructor(readonly nFrames: number) {}

  TestPass() {
    if (this.nFrames <= 0) return true;
    this.nTempFramesCnt++;
    return this.nTempFramesCnt % this.nFrames === 0;
  }
}
