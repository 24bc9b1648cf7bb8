import { DuDore } from './DuDore.ts';

const NOSE_DOWN = 180;

/** A big target. Its nose always points down: if the picture were turned, its light would come from the wrong side. */
export class KyStandFish extends DuDore {
  static override readonly className: string = 'KyStandFish';

  override HeadingAt() {
    return NOSE_DOWN;
  }
}
