/** `TestPass` returns true once in `nFrames` calls. */
export class KyFrameInterval {
  nTempFramesCnt = 0;

  constructor(readonly nFrames: number) {}

  TestPass() {
    if (this.nFrames <= 0) return true;
    this.nTempFramesCnt++;
    return this.nTempFramesCnt % this.nFrames === 0;
  }
}
