import { DuDore } from './DuDore.ts';

const NOSE_DOWN = 180;

/** A big target. Its nose always points down, because its picture is lit for that direction. */
export class KyStandFish extends DuDore {
  static override readonly className: string = 'KyStandFish';

  override HeadingAt() {
    return NOSE_DOWN;
  }
}
