import { Label } from '../../engine/index.ts';

/** A label that can be bold. It has its new weight in the call that sets `bold`. */
export class BoldLabel extends Label {
  static override readonly className: string = 'BoldLabel';
}
