import { DuDore } from './DuDore.ts';

const NOSE_DOWN = 180;

/** A big target: it is lit for one heading and keeps it wherever it goes. */
export class KyStandFish extends DuDore {
  static override readonly className: string = 'KyStandFish';

  override HeadingAt() {
    return NOSE_DOWN;
  }
}
